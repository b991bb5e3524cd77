/*
 * Tells a period as text, followed by a large chart and the figures of one chosen section. The
 * choice is held in `StoryLayout` and handed to the chart card and the rows, so both change
 * together. Headline and comparison cover the trends as a whole and don't depend on it. The chart
 * card derives its figure, bars and average line from the single headline metric of the section.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { Segmented } from '@/ui/form/segmented';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { chartColors } from '../chart-colors';
import { barSeries } from './bar-series';
import { Bars } from './bars';
import { MetricRow } from './figure-row';
import { FoodLineCard } from './food-cards';
import { HEADLINES, type Section, SECTION_ROWS, SECTIONS } from './trend-rows';
import { cardTitle, headlineFigure, storyComparison, storyHeadline } from './trend-texts';
import type { Bucket, Trends } from './trends';
import { useWording } from './use-wording';

/**
 * Used for the bars and for placing the average line; the two only match while both take it from
 * here.
 */
const CHART_HEIGHT = 140;
/** More weekdays than this don't fit under the bars. */
const MOST_WEEKDAYS = 14;
/**
 * Keys of the dashes, which share the width with gaps of 4 between them: at 300 wide, 27 gaps take
 * 108 and each dash is about 6.9 long.
 */
const DASHES = Array.from({ length: 28 }, (_, index) => index);

interface StoryProps {
  trends: Trends;
  /**
   * One per bar. Under a chart of several days each start also gives the weekday label and its
   * key, so no two may start at the same time.
   */
  buckets: readonly Bucket[];
}

/** The period in sentences, and one activity at a time. */
export function StoryLayout({ trends, buckets }: StoryProps) {
  const wording = useWording();
  const { space } = useTheme();
  const [section, setSection] = useState<Section>('sleep');
  // Can be empty, in which case the line below the headline is left out.
  const comparison = storyComparison(trends, wording);

  return (
    <>
      <AppText variant="title">{storyHeadline(trends, wording)}</AppText>
      {comparison && <AppText muted>{comparison}</AppText>}
      <Segmented
        options={SECTIONS.map((value) => ({ value, label: wording.t(`trends.sections.${value}`) }))}
        value={section}
        onChange={setSection}
      />
      <ChartCard trends={trends} buckets={buckets} section={section} />
      <Card style={{ gap: space.sm }}>
        {SECTION_ROWS[section].map((metric) => (
          <MetricRow key={metric} trends={trends} metric={metric} tint={section} />
        ))}
      </Card>
      <FoodLineCard periods={trends.periods} />
    </>
  );
}

function ChartCard({ trends, buckets, section }: StoryProps & { section: Section }) {
  const wording = useWording();
  const { t, language } = wording;
  const theme = useTheme();
  const { radius, space } = theme;
  const { metric } = HEADLINES[section];
  // A single day is drawn by the hour, without average line, its caption or weekdays.
  const hourly = trends.days === 1;
  // A day's average says nothing about bars of one hour.
  const average = hourly ? null : trends.current[metric];
  // The average goes in with the buckets because the line is placed by the scale of this very
  // series. A metric without an average passes 0 and gets no line.
  const series = barSeries(buckets, metric, average ?? 0);
  // The weekday row reuses this gap and reaches half of it past both sides, so that its equal
  // columns are centred under the bars. With 7 bars of 40 and gaps of 4 the bars fill 304, the row
  // 308, and each column is 44.
  const look = { height: CHART_HEIGHT, leastHeight: 3, gap: space.xs, denseGap: 2, radius: radius.xs };

  // The line is 1 high and placed by its lower edge, hence the height less 1: an average equal to
  // the scale puts it at 139, with its top at 140, still inside the chart.
  return (
    <Card style={{ gap: space.sm }}>
      <View accessible style={[styles.header, { columnGap: space.sm }]}>
        <AppText variant="title">{headlineFigure(trends, metric, wording).value}</AppText>
        <AppText variant="caption" muted>
          {cardTitle(trends, section, t)}
        </AppText>
      </View>
      <View>
        <Bars series={series} metric={metric} section={section} hourly={hourly} look={look} />
        {average !== null && (
          <DashedLine
            bottom={(average / series.scale) * (CHART_HEIGHT - 1)}
            color={chartColors(theme, section).mark}
          />
        )}
      </View>
      {!hourly && trends.days <= MOST_WEEKDAYS && (
        <View aria-hidden style={[styles.weekdays, { marginHorizontal: -look.gap / 2 }]}>
          {buckets.map(({ from }) => (
            <AppText
              key={from.getTime()}
              variant="caption"
              muted
              oneLine
              minimumFontScale={0.5}
              maxFontSizeMultiplier={1}
              style={styles.weekday}
            >
              {calendarText(from, 'weekday', language).replace('.', '').toLocaleUpperCase(language)}
            </AppText>
          ))}
        </View>
      )}
      {average !== null && (
        <AppText variant="caption" muted>
          {t('trends.story.avgLine')}
        </AppText>
      )}
    </Card>
  );
}

/** Of views of its own: a phone doesn't dash a border that has only one side. */
function DashedLine({ bottom, color }: { bottom: number; color: string }) {
  // Lies over the bars without taking touches, and needs a parent whose bottom is the base of the
  // bars.
  return (
    <View style={[styles.line, { bottom }]}>
      {DASHES.map((dash) => (
        <View key={dash} style={[styles.dash, { backgroundColor: color }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'space-between' },
  weekdays: { flexDirection: 'row' },
  weekday: { flex: 1, textAlign: 'center' },
  line: { position: 'absolute', left: 0, right: 0, flexDirection: 'row', gap: 4, pointerEvents: 'none' },
  dash: { flex: 1, height: 1 },
});
