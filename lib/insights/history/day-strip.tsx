/*
 * Draws the days from `firstDay` to `today` as a row that scrolls sideways, with one selected and
 * a press choosing another. The list holds mere places, 0, 1, 2 and so on, and a place becomes a
 * date only when its cell is drawn. As the cells are equally wide, positions are calculated and
 * not measured. The list opens near the selected day; once its width is known, an effect brings
 * that day to the middle, and does so again when the selection changes.
 */
import { useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';

import { asHeading, calendarText } from '@/data/time/calendar-text';
import { addDays, calendarDaysBetween } from '@/data/time/dates';
import { formatDayLabel } from '@/data/time/format-time';
import { clamp } from '@/data/values/statistics';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { shownName } from '@/platform/screen/shown-name';
import { AppText, lineHeightOf } from '@/ui/kit/app-text';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

import type { HistoryDays } from './history-days';

/**
 * Without the gap: a cell is this and `space.sm` wide. `MonthCaption` reckons with the same sum,
 * so the two must change together.
 */
const DAY_WIDTH = 52;

interface DayStripProps extends HistoryDays {
  onSelect: (day: number) => void;
}

/** Every day since the first. Only those in sight are drawn, and all have one width: it opens anywhere at once. */
export function DayStrip({ firstDay, today, selected, onSelect }: DayStripProps) {
  const { space } = useTheme();
  const window = useWindowDimensions();
  const reduced = useReducedMotion();
  const list = useRef<FlatList<number>>(null);
  // The place last scrolled to, undefined before the first scroll. A ref, since writing it must
  // not cause another render.
  const shownIndex = useRef<number>(undefined);
  const [width, setWidth] = useState(0);

  const first = new Date(firstDay);
  // Both ends count: the 1st and the 3rd are two days apart and make three cells. One cell is left
  // even if `firstDay` lies after today.
  const count = Math.max(1, calendarDaysBetween(first, new Date(today)) + 1);
  const index = calendarDaysBetween(first, new Date(selected));
  const extent = DAY_WIDTH + space.sm;
  // A cell has half a gap on either side, so the margin is less by that half: the first button
  // then stands `space.md` from the edge.
  const margin = space.md - space.sm / 2;
  const inSight = Math.ceil(window.width / extent);
  // Kept in state without a setter, so that it is worked out once; later changes are the effect's
  // work. With 100 days, 7 in sight and place 99 selected, 96 is held to 93, which fills the last
  // screen.
  const [openedAt] = useState(clamp(index - Math.floor(inSight / 2), 0, Math.max(0, count - inSight)));

  const furthest = Math.max(0, 2 * margin + count * extent - width);
  // Puts the middle of the cell at the middle of the strip, as far as it can scroll. With cells of
  // 60, a margin of 12 and a width of 360, place 10 has its middle at 642 and gives 462; place 0
  // would give -138 and stays at 0.
  const offset = clamp(margin + (index + 0.5) * extent - width / 2, 0, furthest);
  useEffect(() => {
    // Before the first layout there is no width to centre in, and a day before the first has no
    // cell.
    if (width === 0 || index < 0) return;
    // Only a step from one day to another is animated. The first scroll jumps, and so does one
    // that a new width causes.
    const moved = shownIndex.current !== undefined && shownIndex.current !== index;
    list.current?.scrollToOffset({ offset, animated: moved && !reduced });
    shownIndex.current = index;
  }, [index, offset, reduced, width]);

  return (
    <FlatList
      ref={list}
      horizontal
      role="tablist"
      data={Array.from({ length: count }, (_, place) => place)}
      keyExtractor={String}
      getItemLayout={(_, place) => ({ index: place, length: extent, offset: margin + place * extent })}
      initialScrollIndex={openedAt}
      initialNumToRender={inSight + 1}
      windowSize={5}
      showsHorizontalScrollIndicator={false}
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
      style={{ marginHorizontal: -space.md, marginTop: -space.sm }}
      contentContainerStyle={{ paddingHorizontal: margin }}
      renderItem={({ item: place }) => {
        const day = addDays(first, place);
        return (
          <View style={{ width: extent, paddingHorizontal: space.sm / 2 }}>
            <MonthCaption day={day} first={place === 0} daysLeft={count - place} alone={count === 1} />
            <DayButton day={day} today={today} selected={place === index} onSelect={onSelect} />
          </View>
        );
      }}
    />
  );
}

interface MonthCaptionProps {
  day: Date;
  first: boolean;
  /** In the strip, this one included. */
  daysLeft: number;
  alone: boolean;
}

/** It reaches over the days that follow, as far as the next month or the end of the strip. */
function MonthCaption({ day, first, daysLeft, alone }: MonthCaptionProps) {
  const { language } = useTranslation();
  const theme = useTheme();
  const { fontScale } = useWindowDimensions();
  const line = { height: lineHeightOf(theme, 'caption') * fontScale + theme.space.xs };
  // A caption stands over the first cell and over each first of a month. The other cells keep an
  // empty line of the same height, so that all the buttons stand level.
  if (alone || (!first && day.getDate() !== 1)) return <View style={line} />;

  // In December the month after is number 12, which `Date` turns into January of the next year.
  const toNextMonth = calendarDaysBetween(day, new Date(day.getFullYear(), day.getMonth() + 1));
  // Four cells at most, fewer if the next caption or the end comes sooner: a strip that begins on
  // 30 January gives its first caption two, up to the 31st.
  const days = Math.min(toNextMonth, daysLeft, 4);
  const withYear = first || day.getMonth() === 0;
  // A single cell gets the short month even where the year is due; naming it twice lets one index
  // serve both pairs.
  const forms = days > 1 ? (['month', 'monthAndYear'] as const) : (['shortMonth', 'shortMonth'] as const);
  const width = days * (DAY_WIDTH + theme.space.sm) - theme.space.sm;
  return (
    <View style={[line, { width }]}>
      <AppText variant="caption" muted oneLine>
        {asHeading(calendarText(day, forms[withYear ? 1 : 0], language), language)}
      </AppText>
    </View>
  );
}

interface DayButtonProps {
  day: Date;
  today: number;
  selected: boolean;
  onSelect: (day: number) => void;
}

function DayButton({ day, today, selected, onSelect }: DayButtonProps) {
  const { language } = useTranslation();
  const { borderWidth, colors, radius, space } = useTheme();
  const weekday = calendarText(day, 'shortWeekday', language).replace('.', '');
  const look = {
    paddingVertical: space.xs,
    borderWidth,
    borderRadius: radius.sm,
    borderColor: selected ? colors.primary : colors.border,
    backgroundColor: selected ? colors.primary : colors.surface,
  };
  return (
    <Pressable
      role="tab"
      aria-selected={selected}
      {...shownName(formatDayLabel(day, new Date(today)), `${day.getDate()} ${weekday}`)}
      onPress={() => onSelect(day.getTime())}
      style={({ pressed }) => [styles.day, look, pressed && styles.pressed]}
    >
      <AppText variant="title" oneLine color={selected ? colors.onPrimary : colors.text}>
        {day.getDate()}
      </AppText>
      <AppText variant="caption" oneLine color={selected ? colors.onPrimary : colors.textMuted}>
        {weekday}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  day: { minHeight: 60, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
