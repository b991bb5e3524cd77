import { coveredDays, type DailyKind, loggedStretches } from '@/data/entry/covered-days';
import { type Entry, QUICK_LOG_KINDS } from '@/data/entry/entry';
import { addDays, HOUR, startOfDay } from '@/data/time/dates';
import { mean, sum } from '@/data/values/statistics';
import type { NightHours } from '@/ui/theme/night';

import { ofEachKind } from '../trends/averages';

/** A stretch of a day. Like every position here: from 0 at its start to 1 at its end, however long it is. */
export interface DaySpan {
  from: number;
  to: number;
}

export interface WeekChartDay {
  dayStart: Date;
  /** The kinds that were logged all day. */
  whole: readonly DailyKind[];
  sleeps: DaySpan[];
  feeds: number[];
  diapers: number[];
  wakings: number[];
}

/** None of what was logged on no whole day. */
export interface DailyMeans {
  hours: number | null;
  feeds: number | null;
  diapers: number | null;
}

/** Where in each day the entries fall. Those of the days around tell which of them were logged from end to end. */
export function weekChart(entries: readonly Entry[], start: Date, now: number = Date.now()): WeekChartDay[] {
  const week = { from: start, to: addDays(start, 7) };
  const logged = ofEachKind((kind) => loggedStretches(entries, kind, week, now));
  return Array.from({ length: 7 }, (_, index) => {
    const dayStart = addDays(start, index);
    const length = lengthOf(dayStart);
    const day = { from: dayStart, to: new Date(dayStart.getTime() + length) };
    const position = (time: number) => (time - dayStart.getTime()) / length;
    const positions = (times: readonly Date[]) =>
      times.map((time) => position(time.getTime())).filter((at) => at >= 0 && at < 1);
    const startsOf = (kind: Entry['kind']) =>
      positions(entries.filter((entry) => entry.kind === kind).map(({ startedAt }) => startedAt));

    const sleeps = entries.filter((entry) => entry.kind === 'sleep');
    return {
      dayStart,
      whole: QUICK_LOG_KINDS.filter((kind) => coveredDays(logged[kind], day).length > 0),
      sleeps: sleeps
        .map(({ startedAt, endedAt }) => ({
          from: Math.max(0, position(startedAt.getTime())),
          to: Math.min(1, position(endedAt?.getTime() ?? now)),
        }))
        .filter(({ from, to }) => to > from),
      feeds: startsOf('feed'),
      diapers: startsOf('diaper'),
      wakings: positions(sleeps.flatMap(({ data }) => data.wakings ?? []).map((time) => new Date(time))),
    };
  });
}

/** Real hours: when the clocks change, a day has 23 or 25. */
export function hoursSlept({ dayStart, sleeps }: WeekChartDay): number {
  return (sum(sleeps.map(({ from, to }) => to - from)) * lengthOf(dayStart)) / HOUR;
}

/** Each of the days on which its kind was logged from end to end; none without an entry on them. */
export function dailyMeans(days: readonly WeekChartDay[]): DailyMeans | null {
  const meanOf = (kind: DailyKind, value: (day: WeekChartDay) => number) =>
    mean(days.filter((day) => day.whole.includes(kind)).map(value)) || null;
  const means = {
    hours: meanOf('sleep', hoursSlept),
    feeds: meanOf('feed', ({ feeds }) => feeds.length),
    diapers: meanOf('diaper', ({ diapers }) => diapers.length),
  };
  return Object.values(means).some((value) => value !== null) ? means : null;
}

export function nightBands({ start, end }: NightHours): DaySpan[] {
  if (start <= end) return [{ from: start / 24, to: end / 24 }];
  return [
    { from: 0, to: end / 24 },
    { from: start / 24, to: 1 },
  ];
}

function lengthOf(dayStart: Date): number {
  return addDays(startOfDay(dayStart), 1).getTime() - dayStart.getTime();
}
