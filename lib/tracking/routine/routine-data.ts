import { type Routine, type RoutineData, TIMED_ROUTINES } from '@/data/entry/entry';

export type RoutineKey = RoutineData['routine'];

export function isTimedRoutine(routine: string): routine is Routine {
  return TIMED_ROUTINES.some((timed) => timed === routine);
}

/** Without what doesn't belong to the routine, though the form may still hold it. */
export function routineData(routine: RoutineKey, customName: string, minutes: number): RoutineData {
  const data: RoutineData = { routine };
  if (routine === 'custom') data.customName = customName.trim();
  const whole = Math.round(minutes);
  if (isTimedRoutine(routine) && whole > 0) data.minutes = whole;
  return data;
}
