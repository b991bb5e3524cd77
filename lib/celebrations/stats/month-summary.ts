import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { listEntriesBetween } from '@/data/records/entries';
import { addDays, monthiversary } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';

import { buildStats } from './baby-stats';

type MonthFigure = 'sleepHours' | 'feeds' | 'diapers' | 'firsts' | 'foods';

/** What a month-day's card counts, in whole numbers, and the latest measures. */
export interface MonthSummary extends Record<MonthFigure, number> {
  lengthMm: number | null;
  weightG: number | null;
}

/** From the month-day before to the end of this one, or to now; `to` itself is outside. */
function monthSpan(birth: Date, month: number, now: Date): [from: Date, to: Date] {
  const end = addDays(monthiversary(birth, month), 1);
  return [monthiversary(birth, Math.max(0, month - 1)), now < end ? new Date(now.getTime() + 1) : end];
}

export function monthSummary(entries: readonly Entry[], birth: Date, month: number, now: Date): MonthSummary {
  const [from, to] = monthSpan(birth, month, now);
  const ofMonth = entries.filter(({ startedAt }) => startedAt >= from && startedAt < to);
  const { sleepHours, feeds, diapers, firsts, teeth, foods } = buildStats(ofMonth, now);
  const measures = entries
    .filter((entry) => entry.kind === 'growth')
    .sort((a, b) => b.startedAt.getTime() - a.startedAt.getTime())
    .map(({ data }) => data);
  return {
    sleepHours: Math.round(sleepHours),
    feeds,
    diapers,
    firsts: firsts + teeth,
    foods,
    lengthMm: measures.find(({ lengthMm }) => lengthMm)?.lengthMm ?? null,
    weightG: measures.find(({ weightG }) => weightG)?.weightG ?? null,
  };
}

/** Reads that month alone, however long the diary is. */
export async function readMonthSummary(
  db: Database,
  { id, birthDate }: Pick<Baby, 'id' | 'birthDate'>,
  month: number,
  now: Date = new Date(),
): Promise<MonthSummary> {
  const entries = await listEntriesBetween(db, id, ...monthSpan(birthDate, month, now));
  return monthSummary(entries, birthDate, month, now);
}

/** For the testers' preview. */
export const SAMPLE_SUMMARY: MonthSummary = {
  sleepHours: 312,
  feeds: 186,
  diapers: 214,
  firsts: 4,
  foods: 9,
  lengthMm: 680,
  weightG: 7900,
};

const INVENTED = [
  { figure: 'sleepHours', low: 250, high: 480, cap: 9999 },
  { figure: 'feeds', low: 120, high: 330, cap: 1500 },
  { figure: 'diapers', low: 150, high: 300, cap: 999 },
  { figure: 'firsts', low: 1, high: 8, cap: 120 },
  { figure: 'foods', low: 1, high: 25, cap: 300 },
] as const;

/** One to five figures, now and then the shortest or the longest that a badge has to hold. */
export function randomMonthSummary(random: () => number = Math.random): MonthSummary {
  const summary = { sleepHours: 0, feeds: 0, diapers: 0, firsts: 0, foods: 0, lengthMm: null, weightG: null };
  const count = 1 + Math.floor(random() * INVENTED.length);
  const shuffled = INVENTED.map((row) => ({ ...row, lot: random() })).sort((a, b) => a.lot - b.lot);
  for (const { figure, low, high, cap } of shuffled.slice(0, count)) {
    const luck = random();
    summary[figure] = luck < 0.15 ? 1 : luck < 0.3 ? cap : Math.round(low + random() * (high - low));
  }
  return summary;
}
