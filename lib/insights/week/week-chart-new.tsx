/*
 * Draws a week as seven rows that can be pressed, under one hour axis and in front of shared grid
 * lines. Days before `firstDay` or after `today` stay visible but are dimmed, can't be chosen and
 * don't count towards the averages. Axis, grid and rows are laid out separately and line up only
 * because they use the same column widths.
 */
import { StyleSheet, View } from 'react-native';

import { averageValues, decimalText } from '@/data/values/decimal-text';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import type { Theme } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { chartColors } from '../chart-colors';
import { dailyMeans, hoursSlept, type WeekChartDay } from './week-chart-days';
import {
  CHART_TEXT,
  dayRowLabel,
  dot,
  HourAxis,
  Legend,
  Marks,
  NightBands,
  Spans,
  type WeekChartProps,
  Weekday,
  WEEKDAY_WIDTH,
} from './week-chart-pieces';

/**
 * The column of slept hours at the end of a row. The axis and the grid leave out the same width,
 * or their hours would shift against the tracks.
 */
const HOURS_WIDTH = 52;
/**
 * Midnight gets no line at either end; the others stand under the axis labels 6, 12 and 18.
 */
const GRID_LINES = [6 / 24, 12 / 24, 18 / 24];

interface WeekChartNewProps extends WeekChartProps {
  /**
   * In milliseconds, compared with the start of each day: a later day can't be chosen.
   */
  today: number;
  /** The first that may be chosen. */
  firstDay?: number;
}

/** A track of sleep for each day, with the feeds above and the diapers below it, and the week's averages. */
export function WeekChartNew({
  days,
  selected,
  today,
  firstDay = -Infinity,
  onSelectDay,
}: WeekChartNewProps) {
  const { t, language } = useTranslation();
  const theme = useTheme();
  const { colors, space } = theme;
  const looks = looksOf(theme);
  // On a Wednesday, the rows from Thursday to Sunday drop out here. The filter keeps the same day
  // objects, which is what lets `includes` below find them by identity.
  const lived = days.filter(({ dayStart }) => dayStart.getTime() >= firstDay && dayStart.getTime() <= today);
  // Null when no kind was logged through a whole day, and then the summary line is left out.
  const means = dailyMeans(lived);

  return (
    <Card style={{ paddingHorizontal: space.md }}>
      <HourAxis after={HOURS_WIDTH} />
      <View style={{ marginTop: space.xs }}>
        <View style={styles.grid}>
          <Marks at={GRID_LINES} look={{ ...styles.gridLine, backgroundColor: colors.border }} />
        </View>
        {days.map((day) => (
          <DayRow
            key={day.dayStart.getTime()}
            day={day}
            selected={day.dayStart.getTime() === selected}
            disabled={!lived.includes(day)}
            onPress={() => onSelectDay(day.dayStart.getTime())}
          />
        ))}
      </View>
      <Legend
        items={[
          ['sleep', { ...styles.pill, ...looks.sleep }],
          ['feed', looks.feed],
          ['diaper', looks.diaper],
          ['night', { ...styles.pill, backgroundColor: colors.border }],
        ]}
      />
      {means && (
        <AppText variant="caption" muted style={{ marginLeft: WEEKDAY_WIDTH, marginTop: space.sm }}>
          {t('history.weekChart.summary', {
            sleep: averageValues(means.hours, language).n,
            feeds: t('history.weekChart.feeds', averageValues(means.feeds, language)),
            diapers: t('history.weekChart.diapers', averageValues(means.diapers, language)),
          })}
        </AppText>
      )}
    </Card>
  );
}

interface DayRowProps {
  day: WeekChartDay;
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * One day's row: the weekday, the track with its marks, and the hours slept.
 */
function DayRow({ day, selected, disabled, onPress }: DayRowProps) {
  const { t, language } = useTranslation();
  const theme = useTheme();
  const { colors, radius, space } = theme;
  const looks = looksOf(theme);
  const color = selected ? colors.text : colors.textMuted;
  // Zero leaves the column empty, for a disabled day as for one without sleep.
  const hours = disabled ? 0 : hoursSlept(day);
  // The negative margin and the equal padding cancel out: the background reaches past the content
  // on both sides, while the columns stay in line with the axis.
  const row = { marginHorizontal: -space.sm, paddingHorizontal: space.sm, borderRadius: radius.sm };

  // Later styles win, so a selected row keeps its own background while pressed. Inside the track
  // the order is that of painting: night, sleep, wakings. With `least` at 0.006, a sleep is drawn
  // as no less than about 9 minutes of a 24-hour day.
  return (
    <Pressable
      role="button"
      aria-label={dayRowLabel(day, t, language)}
      aria-selected={selected}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        row,
        pressed && { backgroundColor: colors.surfaceMuted },
        selected && { backgroundColor: colors.activity.sleep.soft },
        disabled && styles.disabled,
      ]}
    >
      <Weekday day={day.dayStart} color={color} />
      <View style={styles.area}>
        <Marks at={day.feeds} look={looks.feed} />
        <View style={[styles.track, { backgroundColor: colors.surfaceMuted }]}>
          <NightBands />
          <Spans spans={day.sleeps} least={0.006} look={[styles.sleep, looks.sleep]} />
          <Marks at={day.wakings} look={{ ...styles.waking, backgroundColor: colors.surface }} />
        </View>
        <Marks at={day.diapers} look={{ ...looks.diaper, top: 34 }} />
      </View>
      <AppText {...CHART_TEXT} color={color} style={styles.hours}>
        {hours > 0 ? t('history.hoursShort', { h: decimalText(hours, language) }) : ''}
      </AppText>
    </Pressable>
  );
}

/**
 * Used by both the rows and the legend, so that a swatch has the same colour as its marks.
 */
function looksOf(theme: Theme) {
  return {
    sleep: { backgroundColor: chartColors(theme, 'sleep').mark },
    feed: dot(8, chartColors(theme, 'feed').mark),
    // Any rounder, so small a square would be one more dot.
    diaper: { ...dot(7, chartColors(theme, 'diaper').mark), borderRadius: theme.radius.xs / 2 },
  };
}

/**
 * The heights depend on each other. In an area of 42, feeds take 0 to 8, the track 10 to 32 and
 * diapers 34 to 41, so a larger dot or track needs the others moved too.
 */
const styles = StyleSheet.create({
  grid: { ...StyleSheet.absoluteFill, left: WEEKDAY_WIDTH, right: HOURS_WIDTH, pointerEvents: 'none' },
  gridLine: { top: 0, bottom: 0, width: 1 },
  row: { height: 50, flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.35 },
  area: { flex: 1, height: 42 },
  track: { marginTop: 10, height: 22, borderRadius: 11, overflow: 'hidden' },
  sleep: { top: 3, bottom: 3, borderRadius: 11 },
  waking: { top: 3, bottom: 3, width: 2 },
  hours: { width: HOURS_WIDTH, textAlign: 'right' },
  pill: { width: 16, height: 8, borderRadius: 4 },
});
