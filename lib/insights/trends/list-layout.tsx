/*
 * Lays out the list view of the trends: captions on top, then a titled card per topic with a row
 * per metric, and the food card last. The trends supply the figures of the rows, the buckets
 * supply the small bars beside them. Nothing is computed or kept here, so what appears follows
 * from the tables that map topics to metrics.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

import { barSeries } from './bar-series';
import { Bars } from './bars';
import { CaptionPair } from './caption-pair';
import { MetricRow } from './figure-row';
import { FoodLineCard } from './food-cards';
import { TitledCard } from './titled-card';
import {
  HEADLINES,
  type Metric,
  METRIC_FORMATS,
  NAP_ROWS,
  SECTION_ROWS,
  type Topic,
  TOPICS,
} from './trend-rows';
import { sectionTitle } from './trend-texts';
import type { Bucket, Trends } from './trends';

/**
 * The two overrides must come after the spread. They move the nap metrics out of the sleep card
 * into the awake card, so that none of them is listed twice.
 */
const ROWS: Record<Topic, readonly Metric[]> = {
  ...SECTION_ROWS,
  sleep: SECTION_ROWS.sleep.filter((metric) => !NAP_ROWS.includes(metric)),
  awake: NAP_ROWS,
};
const BARS = { height: 18, leastHeight: 2, gap: 2, denseGap: 1, radius: 2 };

/** Every figure at once, each with its small bars. */
export function ListLayout({ trends, buckets }: { trends: Trends; buckets: readonly Bucket[] }) {
  const { t } = useTranslation();
  return (
    <>
      <CaptionPair trends={trends} />
      {TOPICS.map((topic) => {
        // An awake card has no section of its own name to colour it, so card, rows and bars take
        // theirs from the headline.
        const { section, icon } = HEADLINES[topic];
        const title = topic === 'awake' ? t('trends.cards.awake') : sectionTitle(trends, topic, t);
        return (
          <TitledCard key={topic} section={section} icon={icon} title={title}>
            {ROWS[topic].map((metric) => (
              <MetricRow key={metric} trends={trends} metric={metric} tint={section}>
                {METRIC_FORMATS[metric] !== 'clock' && (
                  <View style={styles.bars}>
                    <Bars
                      series={barSeries(buckets, metric)}
                      metric={metric}
                      section={section}
                      hourly={trends.days === 1}
                      look={BARS}
                    />
                  </View>
                )}
              </MetricRow>
            ))}
          </TitledCard>
        );
      })}
      <FoodLineCard periods={trends.periods} />
    </>
  );
}

const styles = StyleSheet.create({
  bars: { width: 56 },
});
