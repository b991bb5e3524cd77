import { addDays, dayKey, startOfDay } from '@/data/time/dates';

/** Days in a row with something logged, up to today or, while today is still empty, up to yesterday. */
export function currentStreak(times: readonly Date[], now: Date = new Date()): number {
  const logged = new Set(times.map(dayKey));
  const today = startOfDay(now);
  let day = logged.has(dayKey(today)) ? today : addDays(today, -1);
  let streak = 0;
  while (logged.has(dayKey(day))) {
    streak += 1;
    day = addDays(day, -1);
  }
  return streak;
}
