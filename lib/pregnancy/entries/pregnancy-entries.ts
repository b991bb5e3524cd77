import { DAY } from '@/data/dates';
import { listEntriesBetween } from '@/data/entries';
import type { Entry, PregnancyLogData } from '@/data/entry';
import { useLiveQuery } from '@/data/live-query';
import { addDaysTo, parseDay } from '@/data/pregnancy-calendar';
import type { Database } from '@/platform/database/database-types';

type LogType = PregnancyLogData['type'];

export type PregnancyEntry<Type extends LogType = LogType> = Entry<'pregnancy'> & {
  data: Extract<PregnancyLogData, { type: Type }>;
};

/** Forty-four weeks: nothing of this pregnancy was logged earlier. */
const DAYS_BEFORE_DUE = 308;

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

/** Up to a day ahead, since another phone's clock may be. */
export function listPregnancyEntries(
  db: Database,
  babyId: string,
  dueDate: string,
): Promise<PregnancyEntry[]> {
  const from = addDaysTo(parseDay(dueDate), -DAYS_BEFORE_DUE);
  return listEntriesBetween(db, babyId, from, new Date(Date.now() + DAY), ['pregnancy']);
}

export function ofType<Type extends LogType>(
  entries: readonly PregnancyEntry[],
  type: Type,
): PregnancyEntry<Type>[] {
  return entries.filter((entry): entry is PregnancyEntry<Type> => entry.data.type === type);
}
