import { useState } from 'react';

import type { ActivityKind } from '@/data/entry/entry';
import { validateTimes } from '@/data/entry/validate-entry';
import type { TextKey } from '@/i18n/keys';
import { useMinute } from '@/ui/kit/use-minute';

import { useKeptState } from './camera-trip';
import type { EntryEditor } from './use-entry-editor';

interface Moment {
  time: Date;
  setTime(time: Date): void;
  valid: boolean;
  /** What is wrong with it, once the user has tried to save. */
  error: TextKey | null;
  /** Whether an entry can be saved with it. From then on the error shows. */
  check(): boolean;
}

/** The time of what happens at one moment: a new entry's is that of its form. */
export function useMoment({ entry, baby }: Pick<EntryEditor<ActivityKind>, 'entry' | 'baby'>): Moment {
  const minute = useMinute();
  const [time, setTime] = useKeptState('time', () => entry?.startedAt ?? new Date());
  const [checked, setChecked] = useState(false);

  const errorAt = (now: number) =>
    validateTimes({ kind: null, start: time, end: null, birthDate: baby.birthDate, now: new Date(now) });

  return {
    time,
    setTime,
    valid: errorAt(minute) === null,
    error: checked ? errorAt(minute) : null,
    check() {
      setChecked(true);
      return errorAt(Date.now()) === null;
    },
  };
}
