import type { CoveredDays } from '@/data/entry/covered-days';
import type { Entry } from '@/data/entry/entry';
import type { NightHours } from '@/ui/theme/night';

import { computeTrendMetrics, metricsOver } from './trend-metrics';
import { type Metric, type Section, SECTION_ROWS, SECTIONS } from './trend-rows';

/** The figures of a period, with none of a kind that was logged for less than a day. */
export type Averages = Record<Metric, number | null> & { hasData: boolean };

export function ofEachKind<Value>(give: (kind: Section) => Value): Record<Section, Value> {
  return { sleep: give('sleep'), feed: give('feed'), diaper: give('diaper') };
}

/** Those of each kind over its own days. */
export function averagesOver(
  covered: Record<Section, readonly CoveredDays[]>,
  entries: readonly Entry[],
  nightHours: NightHours,
  now: number,
): Averages {
  const averages: Averages = computeTrendMetrics([], new Date(now), new Date(now), nightHours, now);
  for (const kind of SECTIONS) {
    const ofKind = entries.filter((entry) => entry.kind === kind);
    const given = covered[kind].length > 0 ? metricsOver(covered[kind], ofKind, nightHours, now) : null;
    for (const metric of SECTION_ROWS[kind]) averages[metric] = given && given[metric];
    averages.hasData ||= given !== null;
  }
  if (averages.bedtime === null) averages.nightWakings = null;
  return averages;
}
