/*
 * Sums up the brushings of the last seven days, today's last, as a row of bars and a line of text.
 * `weekUpTo` gives the days and `brushingsOfDay` sorts the entries into the slots of each; bars
 * and total are both drawn from those counts, so they can't disagree.
 */
import { StyleSheet, View } from 'react-native';

import type { Entry } from '@/data/entry/entry';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { BRUSH_SLOTS, brushingsOfDay, weekUpTo } from './brushing';

/** A bar for each day, full with both brushings. */
export function BrushingWeek({ entries, now }: { entries: readonly Entry[]; now: Date }) {
  const { t, language } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();

  // The count is of slots filled, not of brushings: three in one morning count as 1, and a day
  // never goes above 2.
  const days = weekUpTo(now).map((day) => ({ day, count: Object.keys(brushingsOfDay(entries, day)).length }));
  const done = days.reduce((sum, { count }) => sum + count, 0);
  const bar = {
    width: space.lg,
    height: minTouch,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  };
  // One brushing of two fills 50% of the bar, and none leaves it empty. The bars are hidden from
  // screen readers; the text below gives the sum, out of 7 × 2 = 14.
  return (
    <Card style={{ gap: space.md }}>
      <AppText role="heading" variant="title">
        {t('dental.week')}
      </AppText>
      <View aria-hidden style={styles.days}>
        {days.map(({ day, count }) => (
          <View key={day.getTime()} style={[styles.day, { gap: space.xs }]}>
            <View style={[styles.bar, bar]}>
              <View
                style={{
                  height: `${(100 * count) / BRUSH_SLOTS.length}%`,
                  backgroundColor: colors.activity.routine.base,
                }}
              />
            </View>
            <AppText variant="caption" muted>
              {calendarText(day, 'weekday', language)}
            </AppText>
          </View>
        ))}
      </View>
      <AppText variant="caption" muted>
        {t('dental.weekCount', { done, total: days.length * BRUSH_SLOTS.length })}
      </AppText>
    </Card>
  );
}

/**
 * `flex-end` makes a bar fill from the bottom, and `overflow` cuts the fill to the rounded ends.
 */
const styles = StyleSheet.create({
  days: { flexDirection: 'row', justifyContent: 'space-between' },
  day: { alignItems: 'center' },
  bar: { justifyContent: 'flex-end', overflow: 'hidden' },
});
