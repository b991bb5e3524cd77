import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/data-context';
import type { Entry } from '@/data/entry';
import { useOneTapLog } from '@/editor/use-one-tap-log';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { calendarText } from '@/ui/form/calendar-text';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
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
  const { colors, minTouch, space } = useTheme();
  const { readOnly } = useData();
  const tap = useOneTapLog(babyId, entry);

  const title = textOfCode(t, 'milestones.items', milestone);
  const palette = colors.activity.firsts;
  const circle = entry
    ? { backgroundColor: palette.base, borderColor: palette.on }
    : { borderColor: colors.textMuted };
  return (
    <Pressable
      role="checkbox"
      aria-checked={entry !== undefined}
      accessibilityHint={entry ? undefined : t('milestones.mark', { milestone: title })}
      disabled={!entry && readOnly}
      onPress={() => tap({ kind: 'firsts', data: { title, milestone } }, t('milestones.saved'))}
      style={({ pressed }) => [
        styles.row,
        { gap: space.md, minHeight: minTouch, paddingVertical: space.sm },
        pressed && styles.pressed,
      ]}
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
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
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
