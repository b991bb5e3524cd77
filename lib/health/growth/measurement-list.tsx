/*
 * Lists the measurements in a card, one row each with date, value and percentile. The points come
 * in oldest first and are turned round here. A missing percentile shows as a dash, whatever the
 * reason for it.
 */
import { StyleSheet, View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { percentileLabel } from './growth-percentile';
import { formatMeasure, type GrowthPoint } from './growth-points';
import type { GrowthMeasure } from './who-lms';

/** The newest on top. */
export function MeasurementList({
  measure,
  points,
}: {
  measure: GrowthMeasure;
  /**
   * Oldest first, as `growthPoints` returns them. `reverse` changes an array in place, so it works
   * on a copy and leaves the caller's order alone, which the chart relies on.
   */
  points: readonly GrowthPoint[];
}) {
  const { language } = useTranslation();
  const { space } = useTheme();
  const settings = useSettings();
  return (
    <Card style={{ gap: space.md, paddingHorizontal: space.md }}>
      {[...points].reverse().map(({ entryId, date, stored, percentile }) => (
        <View key={entryId} accessible style={[styles.row, { gap: space.sm }]}>
          <AppText variant="caption" muted style={styles.date}>
            {calendarText(date, 'dayMonthYear', language)}
          </AppText>
          <AppText variant="bodyBold">{formatMeasure(measure, stored, settings)}</AppText>
          <AppText variant="caption" muted style={styles.percentile}>
            {percentile === null ? '—' : percentileLabel(percentile)}
          </AppText>
        </View>
      ))}
    </Card>
  );
}

/**
 * The date takes the spare width and pushes the other two to the right. The percentile's minimum
 * width keeps the values lined up whether a dash or a short label follows.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  date: { flex: 1 },
  percentile: { minWidth: 44, textAlign: 'right' },
});
