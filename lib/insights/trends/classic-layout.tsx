/*
 * Lays out the trends as one card of metric rows for each section, followed by the cards for food
 * and sleep. The rows get their figures from `trends` through `MetricRow`, which works out value
 * and change itself. Captions above and below say what the figures mean and what they are compared
 * with.
 */
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';

import { MetricRow } from './figure-row';
import { FoodRowsCard } from './food-cards';
import { SleepHabitsCard } from './sleep-habits-card';
import { SleepInsightsCard } from './sleep-insights-card';
import { TitledCard } from './titled-card';
import { SECTION_ROWS, SECTIONS } from './trend-rows';
import { comparisonLine, hintLine, sectionTitle } from './trend-texts';
import type { Trends } from './trends';

/** Plain rows, without bars. */
export function ClassicLayout({ trends }: { trends: Trends }) {
  const { t } = useTranslation();
  // Can be null, and the line at the end is then left out altogether, with no blank line to hold
  // its place.
  const comparison = comparisonLine(trends, t);
  return (
    <>
      <AppText variant="caption" muted>
        {hintLine(trends, t)}
      </AppText>
      {SECTIONS.map((section) => (
        <TitledCard key={section} section={section} title={sectionTitle(trends, section, t)}>
          {SECTION_ROWS[section].map((metric) => (
            <MetricRow key={metric} trends={trends} metric={metric} />
          ))}
        </TitledCard>
      ))}
      <FoodRowsCard periods={trends.periods} />
      <SleepInsightsCard cur={trends.current} prev={trends.previous} days={trends.days} />
      <SleepHabitsCard entries={trends.entries} {...trends.periods.current} />
      {comparison && (
        <AppText variant="caption" muted>
          {comparison}
        </AppText>
      )}
    </>
  );
}
