import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import type { Metric, Section } from './trend-rows';
import { type Change, type Figure, rowFigure } from './trend-texts';
import type { Trends } from './trends';
import { useWording } from './use-wording';

/** In font sizes. Where the label would get less, the figure goes under it. */
const LABEL_WIDTH = 5.5;
/** Room for "↓ 9 min 12 h 30 min", so that the bars before the figures stand in one column. */
const FIGURE_WIDTH = 8.9;

interface RowLook {
  /** Whose colour an arrow takes; muted without one. */
  tint?: Section;
  /** Between the label and the figure. */
  children?: ReactNode;
}

export function MetricRow({ trends, metric, ...look }: RowLook & { trends: Trends; metric: Metric }) {
  const wording = useWording();
  const label = wording.t(`trends.metrics.${metric}`);
  return <FigureRow label={label} figure={rowFigure(trends, metric, wording)} {...look} />;
}

export function FigureRow({ label, figure, tint, children }: RowLook & { label: string; figure: Figure }) {
  const { fontSize, space } = useTheme();
  const { fontScale } = useWindowDimensions();
  const letter = fontSize.body * fontScale;
  return (
    <View accessible style={[styles.row, { columnGap: space.sm }]}>
      <AppText style={[styles.label, { flexBasis: LABEL_WIDTH * letter }]}>{label}</AppText>
      <View style={[styles.end, { gap: space.sm }]}>
        {children}
        <View style={[styles.figure, { gap: space.sm, minWidth: children ? FIGURE_WIDTH * letter : 0 }]}>
          <AppText variant="bodyBold">{figure.value}</AppText>
          {figure.change && <ChangeMark change={figure.change} tint={tint} />}
        </View>
      </View>
    </View>
  );
}

export function ChangeMark({ change, tint }: { change: Change; tint?: Section }) {
  const { colors } = useTheme();
  const color = tint && !change.same ? colors.activity[tint].onMuted : colors.textMuted;
  return (
    <AppText variant="caption" color={color} oneLine style={styles.change}>
      {change.text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 36, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  label: { flexGrow: 1, flexShrink: 1 },
  end: { marginLeft: 'auto', flexDirection: 'row', alignItems: 'center' },
  // The values stand under each other, whatever their changes take.
  figure: { flexDirection: 'row-reverse', alignItems: 'baseline' },
  change: { flexShrink: 1 },
});
