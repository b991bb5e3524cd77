/*
 * A calendar to browse by month, or by year while the list of months is open, with room below the
 * days for time wheels. The month on screen is state of its own, apart from the selected day, so
 * the arrows and the month list move only what is shown. Days and months take turns in one box of
 * fixed height inside a scroller. Layout events place that scroller: first at the selected week,
 * later at the wheels.
 */
import { type ReactNode, useRef, useState } from 'react';
import { type LayoutChangeEvent, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';

import { asHeading, calendarText } from '@/data/time/calendar-text';
import { daysSinceMonday } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { IconButton } from '../kit/icon-button';
import { useTheme } from '../theme/theme-context';
import { addMonths, monthInRange, yearInRange } from './calendar';
import { DAY_SIZE, DayGrid } from './day-grid';
import { MonthChooser } from './month-chooser';
import { WHEEL_HEIGHT } from './wheel-rows';

interface MonthCalendarProps {
  selected: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  onPick: (day: Date) => void;
  /** For the time of that day. With the days they scroll under the month's name where there isn't room for both. */
  wheels?: ReactNode;
}

/** The weekdays and the longest month. Shorter months leave the rest empty, so that nothing jumps. */
const MOST_ROWS = 7;

/** Looking around in it changes nothing; only pressing a day does. */
export function MonthCalendar({ selected, minimumDate, maximumDate, onPick, wheels }: MonthCalendarProps) {
  const { t, language } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  // Taken from the selected day once, on mounting. A later change of selected moves the highlight
  // but not the month on screen.
  const [{ year, month }, setShown] = useState({ year: selected.getFullYear(), month: selected.getMonth() });
  const [choosing, setChoosing] = useState(false);
  const scroller = useRef<ScrollViewInstance>(null);
  // Refs, because these values are needed only when the layout changes, and storing them should
  // not draw the calendar again.
  const contentHeight = useRef(0);
  const opened = useRef(false);

  // Day 1 exists in every month, so the date can't run over into the next one, as day 31 would in
  // April.
  const monthName = asHeading(calendarText(new Date(year, month, 1), 'month', language), language);

  // Gives the props that both arrows share, worked out anew at each render. With the month list
  // open, a step goes from March 2024 to March 2025 and only the year has to be in range;
  // otherwise it goes to April 2024 and that month has to be.
  function step(by: 1 | -1) {
    const target = choosing ? { year: year + by, month } : addMonths(year, month, by);
    const allowed = choosing
      ? yearInRange(target.year, minimumDate, maximumDate)
      : monthInRange(target, minimumDate, maximumDate);
    return {
      size: minTouch,
      color: colors.text,
      background: colors.surface,
      disabled: !allowed,
      onPress: () => setShown(target),
    };
  }

  /** Opens at the week of the chosen day. The room that changes later does so for a keyboard, to type into the wheels. */
  function showChoice({ nativeEvent: { layout } }: LayoutChangeEvent) {
    // The days before the 1st are added to count whole rows. In May 2024, which starts on a
    // Wednesday, the 20th gives (2 + 20 - 1) / 7 = 3 rounded down, the fourth week.
    const week = Math.floor((daysSinceMonday(new Date(year, month, 1)) + selected.getDate() - 1) / 7);
    // Counts on the wheels being the last thing in the content.
    const middleOfWheels = contentHeight.current - WHEEL_HEIGHT / 2;
    // The first layout scrolls past the weekday names and the weeks before, so 4 rows of 40 with
    // their gaps for week 3. Later ones bring the middle of the wheels to the middle of the room
    // that is left.
    const y = opened.current ? middleOfWheels - layout.height / 2 : (1 + week) * (DAY_SIZE + space.xs);
    scroller.current?.scrollTo({ y, animated: false });
    // Set only after scrolling, since the line that picks the position reads it.
    opened.current = true;
  }

  // Back to the top, because months and days share the scroller and the new view would otherwise
  // start partly out of sight.
  function toggleChooser() {
    setChoosing(!choosing);
    scroller.current?.scrollTo({ y: 0, animated: false });
  }

  const heading = { gap: space.xs, minHeight: minTouch, borderRadius: radius.pill };
  return (
    <>
      <View style={[styles.navigation, { gap: space.sm }]}>
        <IconButton
          icon="chevronLeft"
          label={choosing ? t('picker.prevYear') : t('picker.prevMonth')}
          {...step(-1)}
        />
        <Pressable
          role="button"
          aria-label={t('picker.chooseMonth')}
          aria-expanded={choosing}
          onPress={toggleChooser}
          style={({ pressed }) => [
            styles.heading,
            heading,
            (pressed || choosing) && { backgroundColor: colors.surface },
          ]}
        >
          <AppText variant="bodyBold" oneLine style={styles.name}>
            {choosing ? year : `${monthName} ${year}`}
          </AppText>
          <Icon name={choosing ? 'chevronUp' : 'chevronDown'} size="sm" color={colors.textMuted} />
        </Pressable>
        <IconButton
          icon="chevronRight"
          label={choosing ? t('picker.nextYear') : t('picker.nextMonth')}
          {...step(1)}
        />
      </View>
      <ScrollView
        ref={scroller}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={(_, height) => (contentHeight.current = height)}
        onLayout={showChoice}
      >
        <View style={{ height: MOST_ROWS * DAY_SIZE + (MOST_ROWS - 1) * space.xs }}>
          {choosing ? (
            <MonthChooser
              shown={{ year, month }}
              minimumDate={minimumDate}
              maximumDate={maximumDate}
              onChoose={(target) => {
                // React applies both changes in one render, so the days return with the new month
                // at once and the old one doesn't flash by.
                setShown(target);
                setChoosing(false);
              }}
            />
          ) : (
            <DayGrid
              month={{ year, month }}
              selected={selected}
              minimumDate={minimumDate}
              maximumDate={maximumDate}
              onPick={onPick}
            />
          )}
        </View>
        {wheels}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  navigation: { flexDirection: 'row', alignItems: 'center' },
  heading: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  name: { flexShrink: 1 },
});
