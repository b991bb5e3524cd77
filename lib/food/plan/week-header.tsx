/*
 * Header of the weekly plan, with the dates of the shown week between two arrows. It holds no week
 * of its own: an arrow hands the parent the neighbouring offset, and the parent passes back the
 * matching `week` and `offset`.
 */
import { StyleSheet, View } from 'react-native';

import { parseDay } from '@/data/time/calendar-day';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { LiveView } from '@/platform/screen/live-view';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import type { Week } from './week';

/**
 * Keyed by offset, so -1 is last week. Any other offset, such as 2, finds nothing, and the header
 * then shows the dates without a caption.
 */
const NEAR_WEEKS: Partial<Record<number, TextKey>> = {
  [-1]: 'plan.weekPrev',
  0: 'plan.weekThis',
  1: 'plan.weekNext',
};

interface WeekHeaderProps {
  week: Week;
  /** In weeks from this one. */
  offset: number;
  onChange: (offset: number) => void;
}

export function WeekHeader({ week, offset, onChange }: WeekHeaderProps) {
  const { t, language } = useTranslation();
  const { colors, minTouch, shadow, space } = useTheme();
  const caption = NEAR_WEEKS[offset];
  // A week runs from Monday at index 0 to Sunday at index 6, so these two are its first and last
  // day.
  const ends = [week[0], week[6]].map((day) => calendarText(parseDay(day), 'dayAndMonth', language));
  // Shared by both arrows. `as const` keeps 'md' a literal type, which would otherwise widen to
  // string.
  const button = {
    iconSize: 'md',
    size: minTouch,
    color: colors.text,
    background: colors.surface,
    style: { boxShadow: shadow },
  } as const;

  return (
    <View style={[styles.row, { gap: space.xs }]}>
      <IconButton
        {...button}
        icon="chevronLeft"
        label={t('plan.prevWeek')}
        onPress={() => onChange(offset - 1)}
      />
      <LiveView style={styles.middle}>
        {caption && (
          <AppText variant="caption" muted style={styles.text}>
            {t(caption)}
          </AppText>
        )}
        <AppText variant="bodyBold" style={styles.text}>
          {ends.join(' – ')}
        </AppText>
      </LiveView>
      <IconButton
        {...button}
        icon="chevronRight"
        label={t('plan.nextWeek')}
        onPress={() => onChange(offset + 1)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  middle: { flex: 1 },
  text: { textAlign: 'center' },
});
