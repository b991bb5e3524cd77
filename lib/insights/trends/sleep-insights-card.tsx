/*
 * Puts the largest changes in sleep between two periods into sentences. `sleepInsights` picks and
 * orders them; this card adds the wording in the user's language and hides itself when there is
 * nothing to compare.
 */
import { StyleSheet, View } from 'react-native';

import { formatDuration } from '@/data/time/format-time';
import { averageValues } from '@/data/values/decimal-text';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import type { Averages } from './averages';
import { sleepInsights } from './sleep-insights';
import { TitledCard } from './titled-card';

interface SleepInsightsCardProps {
  cur: Averages;
  prev: Averages;
  /**
   * Length of the period, which also goes into the caption. With 1 the comparison is not even
   * made.
   */
  days: number;
}

/** What has changed in the baby's sleep. One day against another tells nothing. */
export function SleepInsightsCard({ cur, prev, days }: SleepInsightsCardProps) {
  const { t, language } = useTranslation();
  const { space } = useTheme();
  const insights = days > 1 ? sleepInsights(cur, prev) : null;
  if (!insights) return null;

  // The change goes into the sentence both as a number and as a duration. Minutes are multiplied
  // by 60 for the latter, so 25 is passed on as 1500 seconds.
  return (
    <TitledCard section="sleep" title={t('trends.insights.title')}>
      <AppText variant="caption" muted>
        {t('trends.insights.vs', { count: days })}
      </AppText>
      {insights.map(({ key, n }) => (
        <View key={key} accessible style={[styles.row, { gap: space.sm }]}>
          <AppText aria-hidden variant="bodyBold">
            •
          </AppText>
          <AppText style={styles.text}>
            {t(`trends.insights.${key}`, { ...averageValues(n, language), time: formatDuration(n * 60) })}
          </AppText>
        </View>
      ))}
    </TitledCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  text: { flex: 1 },
});
