/*
 * Loads the entries around seven days, turns them into chart days and hands these to the chart
 * chosen in the settings. That setting also decides where the seven days begin.
 */
import { StyleSheet } from 'react-native';

import { useLiveQuery } from '@/data/diary/live-query';
import { QUICK_LOG_KINDS } from '@/data/entry/entry';
import { listForAverages } from '@/data/records/list-for-averages';
import { addDays } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';

import { daysLater, type HistoryDays, mondayOf } from '../history/history-days';
import { WeekChart } from './week-chart';
import { weekChart } from './week-chart-days';
import { WeekChartNew } from './week-chart-new';

interface WeekViewProps extends HistoryDays {
  babyId: string;
  now: number;
  onSelectDay: (dayStart: number) => void;
}

/** The new chart shows the calendar's week around the selected day, the classic one the seven days up to it. */
export function WeekView({ babyId, now, firstDay, today, selected, onSelectDay }: WeekViewProps) {
  const { t } = useTranslation();
  const isNew = useSettings().historyChart === 'new';
  // With a Wednesday selected, the new chart runs from that week's Monday to its Sunday. The
  // classic one runs from the Thursday before to the Wednesday, so the chosen day is its bottom
  // row.
  const start = new Date(isNew ? mondayOf(selected) : daysLater(selected, -6));
  // The key has to name all that the query depends on: the baby and the first day.
  const entries = useLiveQuery(
    (db) => listForAverages(db, babyId, start, addDays(start, 7), QUICK_LOG_KINDS),
    [`${babyId} ${start.getTime()}`],
  );
  // An empty list is truthy and goes on to an empty chart; only a missing result shows the
  // skeleton.
  if (!entries) return <SkeletonCards count={1} height={220} />;

  // A sleep without an end is drawn up to `now`.
  const chart = { days: weekChart(entries, start, now), selected, onSelectDay };
  if (!isNew) return <WeekChart {...chart} />;
  return (
    <>
      <WeekChartNew {...chart} today={today} firstDay={firstDay} />
      <AppText variant="caption" muted style={styles.centred}>
        {t('history.tapDay')}
      </AppText>
    </>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
});
