import { useEffect, useState } from 'react';

import { MINUTE } from '@/data/dates';
import type { Routine } from '@/data/entry';
import { readPreference, writePreference } from '@/data/preferences';

/** The stopwatch of a routine. A baby has one, and no entry exists until the form is saved. */
export interface RunningRoutine {
  routine: Routine;
  /** Epoch milliseconds. */
  since: number;
}

type SetRunningRoutine = (running: RunningRoutine | null) => void;

/** The baby's stopwatch, undefined until it is read, and what starts, moves or clears it. */
export function useRunningRoutine(
  babyId: string | undefined,
): [RunningRoutine | null | undefined, SetRunningRoutine] {
  const [held, setHeld] = useState<{ babyId: string; running: RunningRoutine | null }>();

  useEffect(() => {
    let left = false;
    if (!babyId) return;
    void readPreference<RunningRoutine | null>(preferenceOf(babyId), null).then((running) => {
      if (!left) setHeld({ babyId, running });
    });
    return () => {
      left = true;
    };
  }, [babyId]);

  function setRunning(running: RunningRoutine | null) {
    if (!babyId) return;
    setHeld({ babyId, running });
    void writePreference(preferenceOf(babyId), running);
  }

  return [held?.babyId === babyId ? held?.running : undefined, setRunning];
}

/** Whole minutes, and at least one. */
export function timedMinutes(since: number, now: number): number {
  return Math.max(1, Math.round((now - since) / MINUTE));
}

function preferenceOf(babyId: string): string {
  return `routineTimer.${babyId}`;
}
