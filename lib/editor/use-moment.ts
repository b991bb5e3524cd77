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
  /** Whether the user has tried to save. From then on errors show. */
  attempted: boolean;
  /** What is wrong with the time, once that shows. */
  error: TextKey | null;
  /** Asked when the user tries to save: whether an entry can have this time. */
  check(): boolean;
}

/** The time of what happens at one moment: a new entry's is that of its form. */
export function useMoment({ entry, baby }: Pick<EntryEditor<ActivityKind>, 'entry' | 'baby'>): Moment {
  const minute = useMinute();
  const [time, setTime] = useKeptState('time', () => entry?.startedAt ?? new Date());
  const [attempted, setAttempted] = useKeptState('attempted', () => false);

  const errorAt = (now: number) =>
    validateTimes({ kind: null, start: time, end: null, birthDate: baby.birthDate, now: new Date(now) });

  return {
    time,
    setTime,
    valid: errorAt(minute) === null,
    attempted,
    error: attempted ? errorAt(minute) : null,
    check() {
      setAttempted(true);
      return errorAt(Date.now()) === null;
    },
  };
}
