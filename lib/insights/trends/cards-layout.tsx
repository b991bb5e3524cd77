/*
 * Shows the trends as a grid of topic cards with small bar charts, and the detail rows of one
 * topic below. Pressing a card changes the chosen topic, the only state kept here, which marks
 * that card and swaps the rows. The headline figures and rows are drawn from `trends`, the bars
 * from `buckets`. Cards about food and sleep follow, and don't depend on the choice.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useHalf } from '@/ui/kit/use-half';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { chartColors } from '../chart-colors';
import { barSeries } from './bar-series';
import { Bars } from './bars';
import { CaptionPair } from './caption-pair';
import { ChangeMark, MetricRow } from './figure-row';
import { FoodLineCard } from './food-cards';
import { SleepHabitsCard } from './sleep-habits-card';
import { SleepInsightsCard } from './sleep-insights-card';
import { TitledCard } from './titled-card';
import { HEADLINES, type Metric, NAP_ROWS, SECTION_ROWS, type Topic, TOPICS } from './trend-rows';
import { cardTitle, headlineFigure } from './trend-texts';
import type { Bucket, Trends } from './trends';
import { useWording } from './use-wording';

/**
 * Topics are the sections and 'awake', which has no rows in `SECTION_ROWS` and gets its list here.
 * The entry for sleep must stay after the spread, or the unfiltered rows would win.
 */
const DETAIL_ROWS: Record<Topic, readonly Metric[]> = {
  ...SECTION_ROWS,
  sleep: SECTION_ROWS.sleep.filter((metric) => metric !== 'avgWakeSeconds'),
  awake: ['longestSleepSeconds', ...NAP_ROWS],
};
/**
 * Taken off the padding of a card again, so that border and padding together make up `space.md`:
 * with 16 there, 14 and 2.
 */
const BORDER = 2;
/**
 * The look that narrow and wide cards share; the height is added where the bars are drawn, as it
 * differs between them.
 */
const BARS = { leastHeight: 3, gap: 3, denseGap: 1, radius: 2 };

interface CardsLayoutProps {
  trends: Trends;
  buckets: readonly Bucket[];
  /** One card in a row instead of two. */
  wide: boolean;
}

/** A card for each topic, and the rows of the one that is chosen. */
export function CardsLayout({ trends, buckets, wide }: CardsLayoutProps) {
  const { t } = useTranslation();
  // Lives as long as this layout is mounted, and starts at sleep again after that.
  const [chosen, setChosen] = useState<Topic>('sleep');
  // The topic 'awake' is no section, so the colours of its card come from the section that
  // `HEADLINES` names for it.
  const { section, icon } = HEADLINES[chosen];

  return (
    <>
      <CaptionPair trends={trends} />
      <WrapRow>
        {TOPICS.map((topic) => (
          <TopicCard
            key={topic}
            topic={topic}
            trends={trends}
            buckets={buckets}
            wide={wide}
            selected={topic === chosen}
            onPress={() => setChosen(topic)}
          />
        ))}
      </WrapRow>
      <TitledCard section={section} icon={icon} title={cardTitle(trends, chosen, t)}>
        {DETAIL_ROWS[chosen].map((metric) => (
          <MetricRow key={metric} trends={trends} metric={metric} />
        ))}
      </TitledCard>
      <FoodLineCard periods={trends.periods} />
      <SleepInsightsCard cur={trends.current} prev={trends.previous} days={trends.days} />
      <SleepHabitsCard entries={trends.entries} {...trends.periods.current} />
    </>
  );
}

/**
 * Each card gets the whole trends and buckets, and picks its own metric out of them by topic.
 */
interface TopicCardProps extends CardsLayoutProps {
  topic: Topic;
  selected: boolean;
  onPress: () => void;
}

function TopicCard({ topic, trends, buckets, wide, selected, onPress }: TopicCardProps) {
  const wording = useWording();
  const theme = useTheme();
  const half = useHalf();
  const { colors, motion, radius, space } = theme;
  const { metric, section, icon } = HEADLINES[topic];
  // The change may be missing, and the card then leaves out the arrow.
  const { value, change } = headlineFigure(trends, metric, wording);
  // A card that isn't selected keeps a transparent border. Without it the content would shift by
  // the border's width whenever the choice moves.
  const card = {
    gap: space.sm,
    padding: space.md - BORDER,
    borderRadius: radius.md,
    borderColor: selected ? chartColors(theme, section).mark : 'transparent',
  };

  // Made once and placed in one of two spots: beside the icon on a wide card, on a line of its own
  // under it on a narrow one.
  const texts = (
    <View style={wide ? styles.rest : styles.grows}>
      <AppText variant="title" oneLine>
        {value}
      </AppText>
      <AppText variant="caption" muted>
        {cardTitle(trends, topic, wording.t)}
      </AppText>
    </View>
  );
  // The bars are scaled to the highest value of their own metric, so heights can't be compared
  // from card to card. A single day is announced as hours.
  return (
    <Pressable
      role="button"
      aria-selected={selected}
      onPress={onPress}
      style={({ pressed }) => [
        wide ? styles.whole : half,
        pressed && { transform: [{ scale: motion.pressScale }] },
      ]}
    >
      <Card style={[styles.card, card]}>
        <View style={[styles.top, { gap: wide ? space.sm : space.xs }]}>
          <IconBubble name={icon} palette={colors.activity[section]} size="sm" />
          {wide && texts}
          {change && <ChangeMark change={change} tint={section} />}
        </View>
        {!wide && texts}
        <Bars
          series={barSeries(buckets, metric)}
          metric={metric}
          section={section}
          hourly={trends.days === 1}
          look={{ ...BARS, height: wide ? 44 : 32 }}
        />
      </Card>
    </Pressable>
  );
}

/**
 * The `grows` and `flexGrow` styles let cards and texts take up spare height, which keeps the bars
 * at the bottom when neighbours differ in height.
 */
const styles = StyleSheet.create({
  whole: { width: '100%' },
  card: { flexGrow: 1, borderWidth: BORDER },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  rest: { flex: 1, minWidth: '50%' },
  grows: { flexGrow: 1 },
});
