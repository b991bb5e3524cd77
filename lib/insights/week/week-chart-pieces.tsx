/*
 * The parts that both week charts are built from: the axis, the weekday column, spans, marks and
 * the legend. Positions come in as shares of a day from 0 to 1 and become percentages of the
 * parent's width, so nothing has to be measured. Spans and marks are placed absolutely, and their
 * parent must therefore be the very track whose width stands for the day.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { twoDigits } from '@/data/time/dates';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { useTheme, useThemeContext } from '@/ui/theme/theme-context';

import { type DaySpan, nightBands, type WeekChartDay } from './week-chart-days';

/**
 * Also the left margin of the axis and the legend, and of the new chart's grid and summary, so
 * that they all begin where the tracks do.
 */
export const WEEKDAY_WIDTH = 40;
/** The columns of a chart have fixed widths, so its small texts grow only so far. */
export const CHART_TEXT = { variant: 'caption', oneLine: true, maxFontSizeMultiplier: 1.2 } as const;

const AXIS_HOURS = [0, 6, 12, 18, 24];
/**
 * Fixed, because labels are centred by pulling them back by half of it.
 */
const AXIS_LABEL_WIDTH = 24;

type LegendName = 'sleep' | 'waking' | 'feed' | 'diaper' | 'night';

export interface WeekChartProps {
  days: readonly WeekChartDay[];
  /** The start of the chosen day. */
  selected: number;
  onSelectDay: (dayStart: number) => void;
}

/**
 * A share of 0.25 becomes "25%". `as const` keeps the type a percentage template, which style
 * types accept where a plain string would be refused.
 */
function percent(share: number) {
  return `${100 * share}%` as const;
}

/** All that a screen reader is told of a day's row. */
export function dayRowLabel(day: WeekChartDay, t: Translate, language: string): string {
  // A night that runs over midnight is in the `sleeps` of two days, so it is counted in both
  // labels.
  return t('history.weekDayLabel', {
    day: calendarText(day.dayStart, 'weekdayAndDay', language),
    sleeps: t('history.sleeps', { count: day.sleeps.length }),
    feeds: t('history.feeds', { count: day.feeds.length }),
    diapers: t('history.diapers', { count: day.diapers.length }),
  });
}

/** `after` is the width of what follows the tracks. */
export function HourAxis({ after = 0 }: { after?: number }) {
  const { fontSize } = useTheme();
  return (
    <View aria-hidden style={[styles.axis, { marginRight: after }]}>
      {AXIS_HOURS.map((hour) => {
        // The first and the last stay inside the track.
        const pulled = hour === 0 ? 0 : hour === 24 ? 1 : 0.5;
        // The label for 6 starts at 25% and is pulled back 12, half its width. The one for 24
        // starts at 100% and is pulled back by all 24, ending flush with the track.
        const place = {
          left: percent(hour / 24),
          marginLeft: -pulled * AXIS_LABEL_WIDTH,
          fontSize: fontSize.tab,
          textAlign: hour === 0 ? 'left' : hour === 24 ? 'right' : 'center',
        } as const;
        return (
          <AppText key={hour} {...CHART_TEXT} muted style={[styles.hour, place]}>
            {twoDigits(hour)}
          </AppText>
        );
      })}
    </View>
  );
}

/**
 * Some languages shorten weekdays with a dot, which is taken off here.
 */
export function Weekday({ day, color }: { day: Date; color: string }) {
  const { language } = useTranslation();
  return (
    <AppText {...CHART_TEXT} color={color} style={styles.weekday}>
      {calendarText(day, 'shortWeekday', language).replace('.', '')}
    </AppText>
  );
}

/**
 * A night from 20 to 7 comes as two bands, one at each end of the day.
 */
export function NightBands() {
  const { theme, nightHours } = useThemeContext();
  const look = { top: 0, bottom: 0, backgroundColor: theme.colors.border };
  return <Spans spans={nightBands(nightHours)} look={look} />;
}

interface SpansProps {
  spans: readonly DaySpan[];
  /** The share of the day that even the shortest is drawn with. */
  least?: number;
  /**
   * Applied last, so a `left` or `width` in it would override the computed place.
   */
  look: StyleProp<ViewStyle>;
}

/**
 * A short span grows to the right only. One that starts at 0.999 with a `least` of 0.006 would end
 * at 1.005, and both charts cut that off with `overflow: 'hidden'`.
 */
export function Spans({ spans, least = 0, look }: SpansProps) {
  return spans.map(({ from, to }, index) => (
    <View
      key={index}
      style={[styles.placed, { left: percent(from), width: percent(Math.max(least, to - from)) }, look]}
    />
  ));
}

/** Each centred on its position. */
export function Marks({ at, look }: { at: readonly number[]; look: ViewStyle & { width: number } }) {
  // The pull to the left needs the width as a number, hence the stricter type of `look`. Two marks
  // at one position are both drawn, which is why the key is the index.
  return at.map((position, index) => (
    <View
      key={index}
      style={[styles.placed, { left: percent(position), marginLeft: -look.width / 2 }, look]}
    />
  ));
}

/**
 * The name is both the key and the end of the translation key, so it may appear just once in
 * `items`.
 */
export function Legend({ items }: { items: readonly (readonly [LegendName, ViewStyle])[] }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  return (
    <View style={[styles.legend, { columnGap: space.md, marginTop: space.sm }]}>
      {items.map(([name, swatch]) => (
        <View key={name} style={[styles.item, { gap: space.xs }]}>
          <View style={swatch} />
          <AppText variant="caption" muted>
            {t(`history.legend.${name}`)}
          </AppText>
        </View>
      ))}
    </View>
  );
}

export function dot(size: number, backgroundColor: string) {
  return { width: size, height: size, borderRadius: size / 2, backgroundColor };
}

const styles = StyleSheet.create({
  axis: { height: 16, marginLeft: WEEKDAY_WIDTH },
  hour: { position: 'absolute', width: AXIS_LABEL_WIDTH, lineHeight: 16 },
  weekday: { width: WEEKDAY_WIDTH },
  placed: { position: 'absolute' },
  legend: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: WEEKDAY_WIDTH },
  item: { flexDirection: 'row', alignItems: 'center' },
});
