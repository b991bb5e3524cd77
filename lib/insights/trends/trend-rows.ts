/*
 * Static tables that decide which averaged figures are shown, in what order and in what unit.
 * Metric names tie them together: a section lists its metrics, and a metric's format picks how its
 * value is written and how small a difference counts as none.
 */
import type { TrendMetrics } from './trend-metrics';

export type Metric = Exclude<keyof TrendMetrics, 'hasData'>;
export type MetricFormat = 'duration' | 'count' | 'volume' | 'clock';

/** Each is also the kind whose colours and icon it takes. */
export const SECTIONS = ['sleep', 'feed', 'diaper'] as const;

export type Section = (typeof SECTIONS)[number];

/**
 * A Record over Metric, so a figure added to TrendMetrics doesn't compile until it has a format
 * here. Values in 'clock' are minutes of the day and wrap at midnight: from 1435 to 5 is a shift
 * of 10.
 */
export const METRIC_FORMATS: Record<Metric, MetricFormat> = {
  sleepSeconds: 'duration',
  daySleepSeconds: 'duration',
  nightSleepSeconds: 'duration',
  longestSleepSeconds: 'duration',
  naps: 'count',
  avgNapSeconds: 'duration',
  avgWakeSeconds: 'duration',
  bedtime: 'clock',
  wakeUp: 'clock',
  nightWakings: 'count',
  feeds: 'count',
  breastSeconds: 'duration',
  bottleMl: 'volume',
  solids: 'count',
  diapers: 'count',
  wet: 'count',
  dirty: 'count',
};

/**
 * The compiler checks these names but not that the lists are complete: a metric left out of them
 * still compiles.
 */
export const SECTION_ROWS: Record<Section, readonly Metric[]> = {
  sleep: [
    'sleepSeconds',
    'daySleepSeconds',
    'nightSleepSeconds',
    'longestSleepSeconds',
    'naps',
    'avgNapSeconds',
    'avgWakeSeconds',
    'bedtime',
    'wakeUp',
    'nightWakings',
  ],
  feed: ['feeds', 'breastSeconds', 'bottleMl', 'solids'],
  diaper: ['diapers', 'wet', 'dirty'],
};

export const NAP_ROWS: readonly Metric[] = ['naps', 'avgNapSeconds', 'avgWakeSeconds'];

export const TOPICS = ['sleep', 'awake', 'feed', 'diaper'] as const;

export type Topic = (typeof TOPICS)[number];

/** The one figure that stands for a topic. */
export const HEADLINES = {
  sleep: { metric: 'sleepSeconds', section: 'sleep', icon: 'sleep' },
  awake: { metric: 'avgWakeSeconds', section: 'sleep', icon: 'rays' },
  feed: { metric: 'feeds', section: 'feed', icon: 'feed' },
  diaper: { metric: 'diapers', section: 'diaper', icon: 'diaper' },
} as const satisfies Record<Topic, { metric: Metric; section: Section; icon: string }>;
