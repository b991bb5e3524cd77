import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import type { Metric, Section } from './trend-rows';
import { type Figure, rowFigure } from './trend-texts';
import type { Trends } from './trends';
import { useWording } from './use-wording';

/** In font sizes. Where the label would get less, the figure goes under it. */
const LABEL_WIDTH = 5.5;
/** Room for "12 h 30 min", so that the bars before the figures stand in one column. */
const FIGURE_WIDTH = 5.8;

interface RowLook {
  /** Whose colour an arrow takes; muted without one. */
  tint?: Section;
  /** No line is kept free for a change that isn't there. */
  tight?: boolean;
  /** Between the label and the figure. */
  children?: ReactNode;
}

export function MetricRow({ trends, metric, ...look }: RowLook & { trends: Trends; metric: Metric }) {
  const wording = useWording();
  const label = wording.t(`trends.metrics.${metric}`);
  return <FigureRow label={label} figure={rowFigure(trends, metric, wording)} {...look} />;
}

export function FigureRow({
  label,
  figure,
  tint,
  tight,
  children,
}: RowLook & { label: string; figure: Figure }) {
  const { fontSize, space } = useTheme();
  const { fontScale } = useWindowDimensions();
  const letter = fontSize.body * fontScale;
  return (
    <View accessible style={[styles.row, { columnGap: space.sm }]}>
      <AppText style={[styles.label, { flexBasis: LABEL_WIDTH * letter }]}>{label}</AppText>
      <View style={[styles.end, { gap: space.sm }]}>
        {children}
        <View style={[styles.figure, { minWidth: children ? FIGURE_WIDTH * letter : 0 }]}>
          <AppText variant="bodyBold">{figure.value}</AppText>
          {(figure.change || !tight) && <ChangeMark change={figure.change} tint={tint} />}
        </View>
      </View>
    </View>
  );
}

/** Without a change it still takes its line. */
export function ChangeMark({ change, tint }: { change: Figure['change']; tint?: Section }) {
  const { colors } = useTheme();
  const color = tint && change && !change.same ? colors.activity[tint].onMuted : colors.textMuted;
  return (
    <AppText variant="caption" color={color} oneLine style={styles.change}>
      {change?.text ?? '\u00a0'}
    </AppText>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 36, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  label: { flexGrow: 1, flexShrink: 1 },
  end: { marginLeft: 'auto', flexDirection: 'row', alignItems: 'center' },
  figure: { alignItems: 'flex-end' },
  change: { flexShrink: 1 },
});
