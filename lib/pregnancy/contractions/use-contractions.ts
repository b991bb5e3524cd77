import { useSyncExternalStore } from 'react';

import { HOUR } from '@/data/time/dates';
import { lookEvery } from '@/ui/kit/use-now';

import { type PregnancyEntry, ofType } from '../entries/pregnancy-entries';
import {
  type ContractionSpan,
  contractionStats,
  hasPattern,
  isUrgent,
  statsChangeAt,
} from './contraction-stats';
import { countingContractions, COUNTS_FOR, finishedSpans } from './contractions';

const LOOK_AGAIN = 1000;

/** The contractions as they stand now. It draws again only when time alone has changed something, not every second. */
export function useContractions(entries: readonly PregnancyEntry[]) {
  const all = ofType(entries, 'contraction');
  const now = useLatestPassed(
    all.flatMap(({ startedAt, endedAt }) => {
      const start = startedAt.getTime();
      return [...statsChangeAt(start, endedAt?.getTime()), start + COUNTS_FOR];
    }),
  );
  const counting = countingContractions(all, now);
  const finished = finishedSpans(counting);
  const running = counting.find(({ endedAt }) => !endedAt);
  return {
    running,
    finished,
    stats: contractionStats(finished, now),
    // While one runs, the latest that has ended may be more than ten minutes old.
    pattern: hasPattern(finished, running?.startedAt.getTime() ?? now),
    urgent: isUrgent(running ? [...finished, spanSoFar(running, now)] : finished, now),
  };
}

/** A contraction that doesn't end is no less urgent than one that has, and stays of this hour for as long as it runs. */
function spanSoFar({ startedAt }: PregnancyEntry, now: number): ContractionSpan {
  const start = Math.max(startedAt.getTime(), now - HOUR);
  return { start, end: Math.max(start, now) };
}

/** Stands in for the present where nothing changes between the moments. */
function useLatestPassed(moments: readonly number[]): number {
  function latestPassed() {
    const now = Date.now();
    return moments.reduce((latest, moment) => (moment <= now ? Math.max(latest, moment) : latest), 0);
  }
  return useSyncExternalStore(subscribe, latestPassed, latestPassed);
}

function subscribe(onChange: () => void): () => void {
  return lookEvery(LOOK_AGAIN, onChange);
}
