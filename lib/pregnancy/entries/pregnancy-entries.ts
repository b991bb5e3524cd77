import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry, PregnancyLogData } from '@/data/entry/entry';
import type { PregnancyRecord } from '@/data/records/baby';

import { listPregnancyEntries } from './list-pregnancy-entries';

type LogType = PregnancyLogData['type'];

export type PregnancyEntry<Type extends LogType = LogType> = Entry<'pregnancy'> & {
  data: Extract<PregnancyLogData, { type: Type }>;
};

/** Everything that was logged for a pregnancy, newest first; undefined until it is read. */
export function usePregnancyEntries(
  babyId: string,
  dueDate: string | undefined,
): PregnancyEntry[] | undefined {
  return useLiveQuery(
    async (db) => (dueDate ? listPregnancyEntries(db, babyId, dueDate) : []),
    [babyId, dueDate],
  );
}

/** Without what was logged after the birth: the pregnancy stands still there. */
export function untilBirth<Log extends PregnancyEntry>(
  entries: readonly Log[],
  { bornAt }: PregnancyRecord,
): Log[] {
  return entries.filter(({ startedAt }) => !bornAt || startedAt <= new Date(bornAt));
}

export function ofType<Type extends LogType>(
  entries: readonly PregnancyEntry[],
  type: Type,
): PregnancyEntry<Type>[] {
  return entries.filter((entry): entry is PregnancyEntry<Type> => entry.data.type === type);
}
