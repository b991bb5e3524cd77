/*
 * Draws a series of shares as a row of plain bars that stand on a common base line.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { useTheme } from '@/ui/theme/theme-context';

import { chartColors } from '../chart-colors';
import type { BarSeries } from './bar-series';
import type { Metric, Section } from './trend-rows';

/**
 * Height of the line that marks a bar without a value, so its place in the row stays visible.
 */
const EMPTY_HEIGHT = 2;
/** With more bars than this they move closer together. */
const ROOMY = 14;

interface BarsLook {
  height: number;
  /** Of a bar that stands for anything at all. */
  leastHeight: number;
  gap: number;
  denseGap: number;
  radius: number;
}

interface BarsProps {
  series: BarSeries;
  metric: Metric;
  section: Section;
  /**
   * Changes only the spoken label, per hour or per day; the bars come ready in `series`.
   */
  hourly: boolean;
  look: BarsLook;
}

/** One picture to screen readers. */
export function Bars({ series: { shares }, metric, section, hourly, look }: BarsProps) {
  const { t } = useTranslation();
  const theme = useTheme();
  const { bar, runningBar } = chartColors(theme, section);
  const { height, leastHeight, radius } = look;

  return (
    <View
      accessible
      role="img"
      aria-label={t(hourly ? 'trends.perHour' : 'trends.perDay', { what: t(`trends.metrics.${metric}`) })}
      style={[styles.bars, { height, gap: shares.length > ROOMY ? look.denseGap : look.gap }]}
    >
      {shares.map((share, index) => {
        // The last bar stands for the stretch that is still running, so it has a colour of its
        // own.
        const color = index === shares.length - 1 ? runningBar : bar;
        // At a height of 32 and a least height of 3, a share of 0.5 gives 16, and 0.05 would give
        // 1.6 but is raised to 3. A share of zero gets the thin line in the border colour.
        const shape =
          share > 0
            ? { height: Math.max(leastHeight, share * height), backgroundColor: color }
            : { height: EMPTY_HEIGHT, backgroundColor: theme.colors.border };
        return <View key={index} style={[styles.bar, shape, { borderRadius: radius }]} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bars: { flexDirection: 'row', alignItems: 'flex-end' },
  bar: { flex: 1 },
});
