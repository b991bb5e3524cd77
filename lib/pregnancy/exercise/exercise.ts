/*
 * Holds the activities and limits of exercise, and sums up a week of it. exerciseWeek needs only a
 * start and minutes from each workout, in any order.
 */
import { addDays, DAY, isSameDay, startOfDay } from '@/data/time/dates';

/**
 * The key is saved with an entry and picks its text, so a renamed one leaves earlier entries with
 * the fallback icon.
 */
export const EXERCISE_ACTIVITIES = [
  { key: 'walk', icon: 'milestone' },
  { key: 'swim', icon: 'pool' },
  { key: 'yoga', icon: 'yoga' },
  { key: 'pilates', icon: 'standing' },
  { key: 'bike', icon: 'bike' },
  { key: 'strength', icon: 'exercise' },
  { key: 'pelvicFloor', icon: 'pelvic' },
  { key: 'dance', icon: 'music' },
  { key: 'other', icon: 'plus' },
] as const;

export const WEEKLY_GOAL_MINUTES = 150;
export const LONGEST_HOURS = 24;

export interface Workout {
  startedAt: Date;
  data: { minutes: number };
}

/** The total is of seven times 24 hours, the days are the calendar's, oldest first: the two needn't agree. */
export function exerciseWeek(workouts: readonly Workout[], now: Date) {
  const minutesOf = (counts: (start: Date) => boolean) =>
    workouts.reduce((sum, { startedAt, data }) => (counts(startedAt) ? sum + data.minutes : sum), 0);
  // Index 0 is six days back, index 6 is today.
  const days = Array.from({ length: 7 }, (_, index) => addDays(startOfDay(now), index - 6));
  return {
    total: minutesOf((start) => start.getTime() > now.getTime() - 7 * DAY),
    days: days.map((day) => ({ day, minutes: minutesOf((start) => isSameDay(start, day)) })),
  };
}
