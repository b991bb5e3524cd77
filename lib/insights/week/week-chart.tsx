/*
 * Draws each day as a single bar in which sleep, wakings, feeds and diapers lie over one another,
 * told apart by colour, height and place. The parent decides which days are shown and which is
 * chosen; a press only reports the start of its day. Unlike the new chart it disables no row and
 * shows no averages.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { chartColors } from '../chart-colors';
import {
  dayRowLabel,
  dot,
  HourAxis,
  Legend,
  Marks,
  NightBands,
  Spans,
  type WeekChartProps,
  Weekday,
} from './week-chart-pieces';

/**
 * Larger than the marks in the bar, and the same for every kind: the legend explains colours, not
 * shapes.
 */
const LEGEND_DOT = 10;

/** The classic chart: one bar for each day, with everything on it. */
export function WeekChart({ days, selected, onSelectDay }: WeekChartProps) {
  const { t, language } = useTranslation();
  const theme = useTheme();
  const { colors, radius, space } = theme;
  // These four colours go to the bars and the legend alike, so that the two can't drift apart.
  const sleep = chartColors(theme, 'sleep').bar;
  const waking = colors.activity.sleep.on;
  const feed = chartColors(theme, 'feed').mark;
  const diaper = chartColors(theme, 'diaper').mark;
  // Shared by the bar and the frame over it, whose corners have to match.
  const corners = { borderRadius: 2 * radius.xs };

  // The axis needs no `after` here, as nothing follows the bars. In a bar, what comes later is
  // painted over what comes before, so the frame of the chosen day must stay last. A sleep is
  // never drawn narrower than 0.004 of the bar, about 6 minutes of a 24-hour day.
  return (
    <Card style={{ gap: space.xs, paddingHorizontal: space.md }}>
      <HourAxis />
      {days.map((day) => {
        const chosen = day.dayStart.getTime() === selected;
        return (
          <Pressable
            key={day.dayStart.getTime()}
            role="button"
            aria-label={dayRowLabel(day, t, language)}
            aria-selected={chosen}
            onPress={() => onSelectDay(day.dayStart.getTime())}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <Weekday day={day.dayStart} color={chosen ? colors.primary : colors.textMuted} />
            <View style={[styles.bar, corners, { backgroundColor: colors.surfaceMuted }]}>
              <NightBands />
              <Spans spans={day.sleeps} least={0.004} look={[styles.sleep, { backgroundColor: sleep }]} />
              <Marks at={day.wakings} look={{ ...styles.waking, backgroundColor: waking }} />
              <Marks at={day.feeds} look={{ ...styles.feed, backgroundColor: feed }} />
              <Marks at={day.diapers} look={{ ...dot(7, diaper), bottom: 2 }} />
              {/* Over the bar and not around it: its hours stay in line with the other days'. */}
              {chosen && <View style={[styles.frame, corners, { borderColor: colors.primary }]} />}
            </View>
          </Pressable>
        );
      })}
      <Legend
        items={[
          ['sleep', dot(LEGEND_DOT, sleep)],
          ['waking', dot(LEGEND_DOT, waking)],
          ['feed', dot(LEGEND_DOT, feed)],
          ['diaper', dot(LEGEND_DOT, diaper)],
          ['night', dot(LEGEND_DOT, colors.border)],
        ]}
      />
    </Card>
  );
}

/**
 * In a bar of 28, sleep fills 4 to 24. Feeds hang from the top, 2 to 12, and diapers sit at the
 * bottom, 19 to 26, so the two don't cover each other at the same hour.
 */
const styles = StyleSheet.create({
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.7 },
  bar: { flex: 1, height: 28, overflow: 'hidden' },
  frame: { ...StyleSheet.absoluteFill, borderWidth: 2 },
  sleep: { top: 4, bottom: 4, borderRadius: 3 },
  waking: { top: 4, bottom: 4, width: 3 },
  feed: { top: 2, width: 3, height: 10 },
});
