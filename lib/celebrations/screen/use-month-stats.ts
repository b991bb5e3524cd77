/*
 * Reads a month's summary from the diary, or takes an invented one for a preview, and turns it
 * into figures.
 */
import { useState } from 'react';

import { useLiveQuery } from '@/data/diary/live-query';
import type { Baby } from '@/data/records/baby';
import { useIsTester } from '@/sync/flags';

import { type MonthStat, monthStatsOf } from '../badges/month-stats';
import type { CelebrationAddress } from '../card/decorations';
import { randomMonthSummary, readMonthSummary, SAMPLE_SUMMARY } from '../stats/month-summary';

/** The figures of a month-day; none for every other celebration, and until they are read. */
export function useMonthStats(baby: Baby, { kind, value, demo }: CelebrationAddress): MonthStat[] {
  // Without the tester flag a demo in the address has no effect, and the real figures are shown.
  const previewed = useIsTester() && demo !== undefined;
  // Drawn once and kept, so the figures don't jump with each render.
  const [random] = useState(() => randomMonthSummary());
  const real = useLiveQuery(
    async (db) => (kind === 'month' ? readMonthSummary(db, baby, Number(value)) : null),
    [`${baby.id} ${kind} ${value}`],
  );
  // Any demo other than 'random' shows the fixed sample.
  const invented = demo === 'random' ? random : SAMPLE_SUMMARY;
  const summary = previewed ? invented : real;
  return kind === 'month' && summary ? monthStatsOf(summary) : [];
}
