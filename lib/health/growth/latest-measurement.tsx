/*
 * Shows the newest measurement large, with its date and, where one applies, its percentile.
 * Without a point it shows an empty state instead. The value is formatted in the user's units,
 * while the percentile comes ready-made with the point and is only turned into a label here.
 */
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { useTheme } from '@/ui/theme/theme-context';

import { percentileLabel } from './growth-percentile';
import { formatMeasure, type GrowthPoint } from './growth-points';
import type { GrowthMeasure } from './who-lms';

interface LatestMeasurementProps {
  measure: GrowthMeasure;
  /**
   * Undefined as long as nothing has been measured.
   */
  point: GrowthPoint | undefined;
  /** Not for a baby without a sex: WHO has none for both. */
  withPercentile: boolean;
}

export function LatestMeasurement({ measure, point, withPercentile }: LatestMeasurementProps) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  // Passed on to `formatMeasure` as the unit converters.
  const settings = useSettings();

  if (!point) {
    return (
      <Card>
        <AppText variant="label" muted>
          {t('growth.latest')}
        </AppText>
        <EmptyBlock icon="growth" kind="growth" title={t('growth.emptyTitle')} message={t('growth.empty')} />
      </Card>
    );
  }

  const palette = colors.activity.growth;
  // The percentile has three outcomes. A point without an age, as before a preterm baby's due
  // date, gets no line at all; one with an age but no percentile, as after 60 months, gets a text
  // that says so; any other gets its label.
  return (
    <Card background={palette.base} style={{ gap: space.xs }}>
      <AppText variant="label" color={palette.onMuted}>
        {`${t('growth.latest')} · ${calendarText(point.date, 'dayMonthYear', language)}`}
      </AppText>
      <AppText variant="hero" color={palette.on} oneLine>
        {formatMeasure(measure, point.stored, settings)}
      </AppText>
      {withPercentile && point.months !== null && (
        <AppText variant="bodyBold" color={palette.on}>
          {point.percentile === null
            ? t('growth.noPercentile')
            : t('growth.percentile', { p: percentileLabel(point.percentile) })}
        </AppText>
      )}
    </Card>
  );
}
