/*
 * Draws one month as rows of round, pressable days under the names of the weekdays. The grid works
 * out for each day whether it is selected, is today or lies outside the allowed range, and hands
 * the answers down to a component that only draws them. A press passes the day's Date to the
 * parent, which owns the selection and has to send it back for the filled circle to move.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { toDay } from '@/data/time/calendar-day';
import { calendarText } from '@/data/time/calendar-text';
import { isSameDay } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { useTheme } from '../theme/theme-context';
import { BoxedText } from './boxed-text';
import { dayInRange, type Month, monthGrid } from './calendar';

interface DayGridProps {
  month: Month;
  selected: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  onPick: (day: Date) => void;
}

/** Across and down; the row of weekdays is as high. */
export const DAY_SIZE = 40;
const TODAY_RING = 2;
/**
 * 1 January 2024 was a Monday, so the days 1 to 7 of that month give the weekdays in the order of
 * the columns. Only their names are used; another starting date would put the names over the wrong
 * columns.
 */
const MONDAY_TO_SUNDAY = [1, 2, 3, 4, 5, 6, 7].map((day) => new Date(2024, 0, day));

/**
 * A week can have empty places, and each is drawn as a blank cell of the same size. Without them
 * the remaining days would spread over the row and no longer stand under their weekday.
 */
export function DayGrid({ month, selected, minimumDate, maximumDate, onPick }: DayGridProps) {
  const { language } = useTranslation();
  const { space } = useTheme();
  // Read once when the grid mounts, so every render compares its days with the same moment.
  const [today] = useState(() => new Date());

  return (
    <View style={{ gap: space.xs }}>
      <WeekdayNames />
      {monthGrid(month.year, month.month).map((week, row) => (
        <View key={row} style={styles.row}>
          {week.map((day, column) =>
            day ? (
              <Day
                key={column}
                day={day}
                label={calendarText(day, 'fullDate', language)}
                selected={isSameDay(day, selected)}
                today={isSameDay(day, today)}
                disabled={!dayInRange(day, minimumDate, maximumDate)}
                onPress={() => onPick(day)}
              />
            ) : (
              <View key={column} style={styles.cell} />
            ),
          )}
        </View>
      ))}
    </View>
  );
}

/** For the eyes only: to screen readers every day says its weekday. */
function WeekdayNames() {
  // Some languages shorten weekdays with a dot, so "Mo." becomes "MO". Capitals follow the
  // language too, because Turkish, for one, turns i into a dotted İ.
  const { language } = useTranslation();
  return (
    <View aria-hidden style={styles.row}>
      {MONDAY_TO_SUNDAY.map((day) => (
        <View key={day.getDate()} style={styles.cell}>
          <BoxedText height={DAY_SIZE} variant="caption" muted>
            {calendarText(day, 'weekday', language).replace('.', '').toLocaleUpperCase(language)}
          </BoxedText>
        </View>
      ))}
    </View>
  );
}

interface DayProps {
  day: Date;
  label: string;
  selected: boolean;
  today: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The touch area reaches half of the gap between rows up and down. Two rows together cover the gap
 * exactly, without claiming the same touch.
 */
function Day({ day, label, selected, today, disabled, onPress }: DayProps) {
  const { colors, space } = useTheme();
  // The fill wins over the ring: today has a ring of 2 while another day is selected, and a plain
  // filled circle with no border once it is selected itself.
  const look = {
    backgroundColor: selected ? colors.primary : undefined,
    borderWidth: today && !selected ? TODAY_RING : 0,
    borderColor: colors.primary,
  };
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-selected={selected}
      testID={`day-${toDay(day)}`}
      disabled={disabled}
      hitSlop={{ top: space.xs / 2, bottom: space.xs / 2 }}
      onPress={onPress}
      style={[styles.cell, disabled && styles.disabled]}
    >
      <View style={[styles.day, look]}>
        <BoxedText height={DAY_SIZE} variant="bodyBold" color={selected ? colors.onPrimary : colors.text}>
          {day.getDate()}
        </BoxedText>
      </View>
    </Pressable>
  );
}

/**
 * The seven cells of a row share its width equally, while the circle inside stays 40 by 40 with a
 * radius of 20. On a wide screen only the space between the circles grows.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { flex: 1, height: DAY_SIZE, alignItems: 'center', justifyContent: 'center' },
  day: {
    width: DAY_SIZE,
    height: DAY_SIZE,
    borderRadius: DAY_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.3 },
});
