import { usePreference, writePreference } from '@/data/diary/preferences';
import type { Routine } from '@/data/entry/entry';

/** The stopwatch of a routine. A baby has one, and no entry exists until the form is saved. */
export interface RunningRoutine {
  routine: Routine;
  /** Epoch milliseconds. */
  since: number;
}

/** The baby's stopwatch, undefined until it is read. */
export function useRunningRoutine(babyId: string | undefined): RunningRoutine | null | undefined {
  return usePreference<RunningRoutine | null>(babyId ? preferenceOf(babyId) : null, null);
}

/** Starts, moves or clears it. */
export function setRunningRoutine(babyId: string, running: RunningRoutine | null): void {
  void writePreference(preferenceOf(babyId), running);
}

function preferenceOf(babyId: string): string {
  return `routineTimer.${babyId}`;
}
