import type { Entry } from '@/data/entry/entry';
import { listSolidsEntries } from '@/data/records/entries';
import { type FamilyFood, listDeletedOwnFoods, listFamilyFoods } from '@/data/records/family-foods';
import { listForAverages } from '@/data/records/list-for-averages';
import { addDays, latestNow } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';

import { type ReportDays, reportPeriod } from './report-period';

/**
 * As little of the diary as gives the same report as all of it, newest first: the period with the day before,
 * since the averages reach into it; and the solid meals, for the allergens.
 */
export async function readReportEntries(
  db: Database,
  babyId: string,
  days: ReportDays,
  now: number,
): Promise<Entry[]> {
  const { start, end } = reportPeriod(days, now);
  const [period, meals] = await Promise.all([
    listForAverages(db, babyId, addDays(start, -1), new Date(end.getTime() + 1)),
    listSolidsEntries(db, babyId),
  ]);
  const byId = new Map([...period, ...meals].map((entry) => [entry.id, entry]));
  return [...byId.values()]
    .filter(({ startedAt }) => startedAt < latestNow(now))
    .sort((a, b) => b.startedAt.getTime() - a.startedAt.getTime());
}

/** The deleted ones too: what a meal held is not undone by tidying the list. */
export async function readReportFoods(db: Database, familyId: string | null): Promise<FamilyFood[]> {
  return (await Promise.all([listFamilyFoods(db, familyId), listDeletedOwnFoods(db, familyId)])).flat();
}
