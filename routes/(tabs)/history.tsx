/*
 * Shows the diary's past as a single day, a week or trends, with one selected day shared by the
 * views. The header, strip, week navigator and date picker all change that day through the same
 * setter, and picking a day in the week also switches to the day view. Two checks during rendering
 * reset the state: one when another baby is chosen, one when a link asks for today.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useBaby } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { startOfDay } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { useDayEntries } from '@/insights/history/day-entries';
import { DayHeader } from '@/insights/history/day-header';
import { DayNoteCard } from '@/insights/history/day-note-card';
import { DayStrip } from '@/insights/history/day-strip';
import { DaySummaryCard } from '@/insights/history/day-summary-card';
import { type DayFilter, DayTimeline } from '@/insights/history/day-timeline';
import { firstDayOf } from '@/insights/history/history-days';
import { TrendsView } from '@/insights/trends/trends-view';
import { WeekNavigator } from '@/insights/week/week-navigator';
import { WeekView } from '@/insights/week/week-view';
import { useSettings } from '@/settings/settings';
import { PickerSheet } from '@/ui/form/picker-sheet';
import { Segmented } from '@/ui/form/segmented';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { AppText } from '@/ui/kit/app-text';
import { useNow } from '@/ui/kit/use-now';
import { useTheme } from '@/ui/theme/theme-context';

const VIEWS = ['day', 'week', 'trends'] as const;
const TICK = 30_000;

export default function HistoryScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const baby = useBaby();
  const { historyChart } = useSettings();
  const now = useNow(TICK);
  const today = startOfDay(new Date(now)).getTime();
  // None follows the calendar, also when the app stays open overnight.
  const [chosen, setChosen] = useState<number | null>(null);
  // With nothing chosen the selection is today, and moves on with it at midnight.
  const selected = chosen ?? today;
  const [view, setView] = useState<(typeof VIEWS)[number]>('day');
  const [filter, setFilter] = useState<DayFilter>('all');
  const [picking, setPicking] = useState(false);
  const babyId = baby.id;
  const expecting = isExpecting(baby.pregnancy);
  const [shownFor, setShownFor] = useState(babyId);
  const { today: asked } = useLocalSearchParams<{ today?: string }>();
  // Starts out as already answered: a freshly mounted screen shows today by default, so only a
  // later change of the parameter has to act.
  const [answered, setAnswered] = useState(asked);
  const day = useDayEntries(babyId, selected);
  useToastObstacle(useTabBarHeight());

  const days = { firstDay: firstDayOf(baby, today), today, selected };
  // In this case the week navigator takes the place of the day header and strip; with any other
  // chart setting the week view keeps those two above it.
  const byWeeks = view === 'week' && historyChart === 'new';
  const pickDate = () => setPicking(true);
  // Today is stored as null, not as its number. Picked at 23:50, it turns into the new day after
  // midnight, while yesterday, stored as a number, stays the day it was.
  const setSelected = (start: number) => setChosen(start === today ? null : start);

  // The day of one child may lie before the birth of the next.
  if (shownFor !== babyId) {
    // Setting state while rendering makes React render again at once, before the old child's day
    // reaches the screen. This line ends the loop, since the condition is false the next time. The
    // view is kept: someone comparing two children's weeks stays on the week.
    setShownFor(babyId);
    setChosen(null);
    setFilter('all');
    setPicking(false);
  }

  // Whoever leads here from today's entries means today, whatever was looked at last.
  if (asked && asked !== answered) {
    // Remembered so that each value acts once; otherwise the screen would jump back to today on
    // every render. The same value sent twice does nothing the second time, so a link has to bring
    // a new one to be heard again.
    setAnswered(asked);
    openDay(today);
  }

  // A declaration, not an arrow in a constant, because the check above calls it during rendering
  // before this point is reached.
  function openDay(start: number) {
    setSelected(start);
    setView('day');
  }

  return (
    <TopSafeArea style={styles.screen}>
      {/* The note's sheet counts as a part of this view: its buttons have to answer while the keyboard is up. */}
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ padding: space.md, gap: space.md }}
      >
        <Segmented
          options={VIEWS.map((value) => ({ value, label: t(`history.views.${value}`) }))}
          value={view}
          onChange={setView}
        />
        {view === 'trends' && <TrendsView />}
        {byWeeks && <WeekNavigator {...days} onSelect={setSelected} onPickDate={pickDate} />}
        {view !== 'trends' && !byWeeks && (
          <>
            <DayHeader
              {...days}
              shareable={!expecting && Boolean(day?.entries.length)}
              onPickDate={pickDate}
            />
            <DayStrip key={days.firstDay} {...days} onSelect={setSelected} />
          </>
        )}
        {view === 'week' && <WeekView {...days} babyId={babyId} now={now} onSelectDay={openDay} />}
        {view === 'day' && (
          <>
            {!expecting && <DaySummaryCard entries={day?.entries} day={selected} now={now} />}
            <AppText role="heading" variant="title">
              {t('history.timeline')}
            </AppText>
            <DayNoteCard babyId={babyId} day={new Date(selected)} />
            <DayTimeline
              day={day}
              now={now}
              today={selected === today}
              filter={filter}
              onFilter={setFilter}
            />
          </>
        )}
      </ScrollView>
      <PickerSheet
        visible={picking}
        mode="date"
        title={t('history.pickDate')}
        value={new Date(selected)}
        minimumDate={new Date(days.firstDay)}
        maximumDate="now"
        onCancel={() => setPicking(false)}
        onConfirm={(date) => {
          setPicking(false);
          // The picker's date may carry a time of day. Cut to the start of the day, it can equal
          // today's number in the setter and match the days the other views work with.
          setSelected(startOfDay(date).getTime());
        }}
      />
    </TopSafeArea>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
