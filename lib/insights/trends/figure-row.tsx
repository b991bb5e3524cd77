import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import type { Metric, Section } from './trend-rows';
import { type Figure, rowFigure } from './trend-texts';
import type { Trends } from './trends';
import { useWording } from './use-wording';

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

export function FigureRow({ label, figure, tint, tight, children }: RowLook & { label: string; figure: Figure }) {
  const { space } = useTheme();
  return (
    <View accessible style={[styles.row, { gap: space.sm }]}>
      <AppText style={styles.label}>{label}</AppText>
      {children}
      <View style={styles.figure}>
        <AppText variant="bodyBold">{figure.value}</AppText>
        {(figure.change || !tight) && <ChangeMark change={figure.change} tint={tint} />}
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
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
  figure: { minWidth: 76, alignItems: 'flex-end' },
  change: { flexShrink: 1 },
});
