/*
 * Works out the averages of sleep, feeds and diapers apart, so that each kind is divided over its
 * own covered days.
 */
import type { CoveredDays } from '@/data/entry/covered-days';
import type { Entry } from '@/data/entry/entry';
import type { NightHours } from '@/ui/theme/night';

import { computeTrendMetrics, metricsOver } from './trend-metrics';
import { type Metric, type Section, SECTION_ROWS, SECTIONS } from './trend-rows';

/** The figures of a period: none of a kind without an entry on its days. */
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
  // Starts from the metrics of an empty stretch of time, which gives a full record for the loop to
  // write into.
  const averages: Averages = computeTrendMetrics([], new Date(now), new Date(now), nightHours, now);
  for (const kind of SECTIONS) {
    const ofKind = entries.filter((entry) => entry.kind === kind);
    const given = metricsOver(covered[kind], ofKind, nightHours, now);
    // With feeds but no diapers in the period, the feed metrics get numbers and the diaper metrics
    // null, which keeps "nothing logged" apart from zero.
    for (const metric of SECTION_ROWS[kind]) averages[metric] = given.hasData ? given[metric] : null;
    averages.hasData ||= given.hasData;
  }
  // Has to come after the loop, which may still write either figure.
  if (averages.bedtime === null) averages.nightWakings = null;
  return averages;
}
