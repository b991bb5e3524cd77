/*
 * Adds the minutes in the form to the stored tummy time of the same day and shows the sum against
 * the daily goal, as text and as a bar. The stored part is a live query, so it follows changes to
 * the diary.
 */
import { View } from 'react-native';

import { useLiveQuery } from '@/data/diary/live-query';
import { TUMMY_GOAL_MINUTES, tummyMinutes } from '@/data/entry/timer-measures';
import type { Baby } from '@/data/records/baby';
import { listEntriesBetween } from '@/data/records/entries';
import { addDays, DAY, startOfDay } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { FillBar } from '@/ui/kit/progress-bar';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * A fixed 365 days from the birth, not the calendar birthday.
 */
const FIRST_YEAR = 365 * DAY;
const BAR = 8;

interface TummyGoalProps {
  baby: Baby;
  /** When the tummy time in the form was. */
  time: Date;
  minutes: number;
  /** The entry that the form writes again. */
  entryId?: string;
}

/** How much of the day's tummy time is done, during the first year. */
export function TummyGoal({ baby, time, minutes, entryId }: TummyGoalProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // The day comes from the form's time, so an entry moved to yesterday counts towards yesterday's
  // goal.
  const day = startOfDay(time);
  const others = useLiveQuery(
    async (db) => {
      const routines = await listEntriesBetween(db, baby.id, day, addDays(day, 1), ['routine']);
      // The edited entry is left out because its minutes are added from the form below; otherwise
      // they would count twice.
      return tummyMinutes(routines.filter(({ id }) => id !== entryId));
    },
    [baby.id, day.getTime(), entryId],
  );
  // Nothing is shown until the query has answered, or from exactly 365 days after the birth.
  if (others === undefined || time.getTime() - baby.birthDate.getTime() >= FIRST_YEAR) return null;

  const done = others + Math.round(minutes);
  const palette = colors.activity.routine;
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="caption" muted>
        {t('routine.tummyGoalShort', { done, goal: TUMMY_GOAL_MINUTES })}
      </AppText>
      <FillBar
        share={done / TUMMY_GOAL_MINUTES}
        color={palette.onMuted}
        trackColor={palette.soft}
        height={BAR}
      />
    </View>
  );
}
