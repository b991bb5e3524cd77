/*
 * Draws the growth chart as SVG inside a card. The width is unknown until the first layout, so
 * `GrowthChart` measures its area, keeps the width in state and only then renders `Plot`. `Plot`
 * takes all positions from `chartLayout` and adds colours and texts. What comes later in the SVG
 * covers what comes earlier: grid, curves, the baby's line, and its dots on top.
 */
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Line, Path, Svg, Text } from 'react-native-svg';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { CHART_HEIGHT, CHART_MARGIN, type ChartContent, chartLayout } from './chart-layout';

const TEXT_SIZE = 11;
/** From the middle of a text down to its baseline. */
const BASELINE = 4;
/**
 * Inside the bottom margin: the plot ends at 232 and the drawing at 260.
 */
const MONTHS_Y = 252;
/** How far the texts at the sides are from the edge: values end there, the curves' names begin. */
const SIDE_TEXT = 30;
/**
 * The `p` of the curve that is drawn darker and thicker; it has to match one of the lines from
 * `percentileCurves`.
 */
const MEDIAN = 50;

/** The baby's measurements over the WHO's curves. */
export function GrowthChart(content: ChartContent) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // Zero until `onLayout` reports a width. Nothing is plotted before that, as the margins alone
  // would make the plot's width negative.
  const [width, setWidth] = useState(0);
  return (
    <Card style={{ gap: space.xs, paddingVertical: space.md, paddingHorizontal: space.sm }}>
      <View
        accessible
        role="img"
        aria-label={t('growth.chartLabel')}
        onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
        style={styles.area}
      >
        {width > 0 && <Plot content={content} width={width} />}
      </View>
      <AppText variant="caption" muted style={styles.axis}>
        {t('growth.axis', { unit: content.measure === 'weight' ? 'kg' : 'cm' })}
      </AppText>
    </Card>
  );
}

/**
 * The layout is worked out anew on each render, so a new measure, a new point or a turned screen
 * needs no further step.
 */
function Plot({ content, width }: { content: ChartContent; width: number }) {
  const { colors, fonts } = useTheme();
  const { grid, months, curves, dots, line } = chartLayout(content, width);
  const text = { fontFamily: fonts.body, fontSize: TEXT_SIZE, fill: colors.textMuted };
  // The line and the dots share the growth colour, which sets them apart from the muted curves.
  const own = colors.activity.growth.on;
  return (
    <Svg width={width} height={CHART_HEIGHT}>
      {grid.map(({ value, y }) => (
        <Fragment key={value}>
          <Line
            x1={CHART_MARGIN.left}
            x2={width - CHART_MARGIN.right}
            y1={y}
            y2={y}
            stroke={colors.border}
            strokeWidth={1}
          />
          <Text {...text} x={SIDE_TEXT} y={y + BASELINE} textAnchor="end">
            {value}
          </Text>
        </Fragment>
      ))}
      {months.map(({ months: age, x }) => (
        <Text key={age} {...text} x={x} y={MONTHS_Y} textAnchor="middle">
          {age}
        </Text>
      ))}
      {curves.map(({ p, path, endY }) => (
        <Fragment key={p}>
          <Path
            d={path}
            fill="none"
            stroke={p === MEDIAN ? colors.textMuted : colors.border}
            strokeWidth={p === MEDIAN ? 2 : 1.5}
          />
          <Text {...text} x={width - SIDE_TEXT} y={endY + BASELINE}>{`P${p}`}</Text>
        </Fragment>
      ))}
      {line && <Path d={line} fill="none" stroke={own} strokeWidth={2} strokeLinejoin="round" />}
      {dots.map(({ x, y }, index) => (
        <Circle key={index} cx={x} cy={y} r={5} fill={own} stroke={colors.surface} strokeWidth={2} />
      ))}
    </Svg>
  );
}

/**
 * The area has its full height before the plot exists, so the card doesn't jump once the width is
 * known.
 */
const styles = StyleSheet.create({
  area: { height: CHART_HEIGHT },
  axis: { textAlign: 'center' },
});
