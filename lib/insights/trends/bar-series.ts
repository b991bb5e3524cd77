import type { Metric } from './trend-rows';
import type { Bucket } from './trends';

export interface BarSeries {
  /** For each bar, its share of the chart's height. */
  shares: number[];
  /** What the whole height stands for. */
  scale: number;
}

/** `reaching` is a value that has to fit into the chart beside the bars. */
export function barSeries(buckets: readonly Bucket[], metric: Metric, reaching = 0): BarSeries {
  const values = buckets.map(({ metrics }) => (metrics.hasData ? (metrics[metric] ?? 0) : 0));
  const scale = Math.max(1, reaching, ...values);
  return { shares: values.map((value) => value / scale), scale };
}
