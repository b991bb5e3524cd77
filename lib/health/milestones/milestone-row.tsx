/*
 * Draws one milestone as a checkbox row, and a press logs it as a first. Whether it is ticked
 * follows from `entry` alone, which the caller looks up, so the row keeps no state of its own and
 * changes once it is given another entry.
 */
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { Entry } from '@/data/entry/entry';
import { calendarText } from '@/data/time/calendar-text';
import { useOneTapLog } from '@/editor/use-one-tap-log';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press-row';
import { useTheme } from '@/ui/theme/theme-context';

const CIRCLE = 28;

interface MilestoneRowProps {
  babyId: string;
  milestone: string;
  /** The entry by which it was reached. */
  entry: Entry<'firsts'> | undefined;
}

export function MilestoneRow({ babyId, milestone, entry }: MilestoneRowProps) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  const { readOnly } = useData();
  // The hook gets the entry as well, so one `onPress` serves the row both with a tick and without.
  const tap = useOneTapLog(babyId, entry);

  // The title is in the language of the moment and is stored beside the key. The key is the same
  // in every language, so it is what can tell later which milestone was meant.
  const title = textOfCode(t, 'milestones.items', milestone);
  const palette = colors.activity.firsts;
  const circle = entry
    ? { backgroundColor: palette.base, borderColor: palette.on }
    : { borderColor: colors.textMuted };
  // In a read-only diary only a row without an entry is disabled; one that has been reached can
  // still be pressed.
  return (
    <PressRow
      role="checkbox"
      aria-checked={entry !== undefined}
      accessibilityHint={entry ? undefined : t('milestones.mark', { milestone: title })}
      disabled={!entry && readOnly}
      onPress={() => tap({ kind: 'firsts', data: { title, milestone } }, t('milestones.saved'))}
      style={{ paddingVertical: space.sm }}
    >
      <View style={[styles.circle, circle]}>
        {entry && <Icon name="check" size="sm" color={palette.on} />}
      </View>
      <View style={styles.texts}>
        <AppText>{title}</AppText>
        {entry && (
          <AppText variant="caption" color={palette.on}>
            {t('milestones.done', { date: calendarText(entry.startedAt, 'dayMonthYear', language) })}
          </AppText>
        )}
      </View>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1 },
});
