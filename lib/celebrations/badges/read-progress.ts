import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import type { Database } from '@/platform/database/database-types';

import { ACHIEVEMENTS, PREGNANCY_ACHIEVEMENTS } from '../achievements';
import { readPregnancyStats } from '../stats/pregnancy-stats';
import { readStats } from '../stats/read-stats';

type Row = (typeof ACHIEVEMENTS | typeof PREGNANCY_ACHIEVEMENTS)[number];

/** An achievement, and the count `n` that a profile has of it: at most its goal. */
export type Progress = Omit<Row, 'progress'> & { n: number };

export const isEarned = ({ n, goal }: Progress) => n === goal;

/** The earned ones first, then those that are nearest. */
export async function readProgress(db: Database, baby: Baby, now: Date = new Date()): Promise<Progress[]> {
  const { pregnancy } = baby;
  const all =
    pregnancy && isExpecting(pregnancy)
      ? progressOf(PREGNANCY_ACHIEVEMENTS, await readPregnancyStats(db, baby.id, pregnancy, now))
      : progressOf(ACHIEVEMENTS, await readStats(db, baby, now));
  return all.sort((a, b) => b.n / b.goal - a.n / a.goal);
}

function progressOf<Stats>(
  table: readonly (Omit<Row, 'progress'> & { progress(stats: NoInfer<Stats>): number })[],
  stats: Stats,
): Progress[] {
  return table.map(({ progress, ...row }) => ({ ...row, n: Math.min(row.goal, progress(stats)) }));
}
