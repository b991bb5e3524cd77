/*
 * Draws the last week of exercise: a ring for the total against the weekly goal, and beside it
 * seven bars, one for each calendar day. Both come from one call of exerciseWeek, but over
 * different spans, so the bars needn't add up to the number in the ring. It keeps no state; the
 * caller's `now` decides which week it is.
 */
import { StyleSheet, View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ProgressRing } from '@/ui/kit/progress-ring';
import { useTheme } from '@/ui/theme/theme-context';

import { exerciseWeek, WEEKLY_GOAL_MINUTES, type Workout } from './exercise';

const RING = 112;
/**
 * A day without exercise still shows a stub, `lowest` high and in the surface colour.
 */
const BAR = { lowest: 4, highest: 44, gap: 6, row: 64 };
/** A short walk alone doesn't fill a bar. */
const LEAST_SCALE = 30;

export function ExerciseWeekCard({ workouts, now }: { workouts: readonly Workout[]; now: Date }) {
  const { t, language } = useTranslation();
  const { colors, radius, space } = useTheme();
  const palette = colors.activity.pregnancy;
  const { total, days } = exerciseWeek(workouts, now);
  // The longest day sets the scale, but never below LEAST_SCALE, which also rules out a division
  // by zero. With 20 minutes at most, the scale is 30 and that bar is 29 high; with 60, the
  // longest fills all 44 and a day of 20 gets 15.
  const scale = Math.max(LEAST_SCALE, ...days.map(({ minutes }) => minutes));

  // The ring gets a share of the goal, 75 minutes being 0.5, and nothing caps it here. Each day is
  // a single image to a screen reader, labelled with its date and minutes.
  return (
    <Card background={palette.soft} style={[styles.card, { gap: space.md, paddingHorizontal: space.md }]}>
      <ProgressRing
        progress={total / WEEKLY_GOAL_MINUTES}
        color={palette.base}
        track={colors.surface}
        size={RING}
      >
        <AppText variant="title" color={palette.on} maxFontSizeMultiplier={1}>
          {total}
        </AppText>
        <AppText variant="tag" color={palette.onMuted} maxFontSizeMultiplier={1}>
          {t('pregnancy.exercise.ofGoal', { goal: WEEKLY_GOAL_MINUTES })}
        </AppText>
      </ProgressRing>
      <View style={[styles.week, { gap: space.sm }]}>
        <AppText variant="label" color={palette.on}>
          {t('pregnancy.exercise.thisWeek')}
        </AppText>
        <View style={styles.bars}>
          {days.map(({ day, minutes }) => (
            <View
              key={day.getTime()}
              accessible
              role="img"
              aria-label={`${calendarText(day, 'weekdayAndDay', language)}: ${minutes} min`}
              style={styles.day}
            >
              <View
                style={{
                  height: Math.max(BAR.lowest, Math.round((minutes / scale) * BAR.highest)),
                  borderRadius: radius.xs,
                  backgroundColor: minutes > 0 ? palette.base : colors.surface,
                }}
              />
              <AppText variant="tag" color={palette.onMuted} maxFontSizeMultiplier={1} style={styles.weekday}>
                {calendarText(day, 'weekday', language).replace('.', '')}
              </AppText>
            </View>
          ))}
        </View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  week: { flex: 1 },
  bars: { flexDirection: 'row', alignItems: 'flex-end', minHeight: BAR.row, gap: BAR.gap },
  day: { flex: 1, gap: 2 },
  // Two letters, as in Catalan, are wider than a bar.
  weekday: { textAlign: 'center', marginHorizontal: -BAR.gap },
});
