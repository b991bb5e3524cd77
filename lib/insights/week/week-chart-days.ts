import { coveredDays, diaryBegins } from '@/data/entry/covered-days';
import type { Entry } from '@/data/entry/entry';
import { addDays, HOUR, startOfDay } from '@/data/time/dates';
import { mean, sum } from '@/data/values/statistics';
import type { NightHours } from '@/ui/theme/night';

/** A stretch of a day. Like every position here: from 0 at its start to 1 at its end, however long it is. */
export interface DaySpan {
  from: number;
  to: number;
}

export interface WeekChartDay {
  dayStart: Date;
  /** Whether the diary covers all of it. */
  whole: boolean;
  sleeps: DaySpan[];
  feeds: number[];
  diapers: number[];
  wakings: number[];
}

export interface DailyMeans {
  hours: number;
  feeds: number;
  diapers: number;
}

/** Where in each day the entries fall. Among them is the one with which the diary began. */
export function weekChart(
  entries: readonly Entry[],
  dayStarts: readonly Date[],
  now: number = Date.now(),
): WeekChartDay[] {
  const begins = diaryBegins(entries);
  return dayStarts.map((dayStart) => {
    const length = lengthOf(dayStart);
    const end = new Date(dayStart.getTime() + length);
    const position = (time: number) => (time - dayStart.getTime()) / length;
    const positions = (times: readonly Date[]) =>
      times.map((time) => position(time.getTime())).filter((at) => at >= 0 && at < 1);
    const startsOf = (kind: Entry['kind']) =>
      positions(entries.filter((entry) => entry.kind === kind).map(({ startedAt }) => startedAt));

    const sleeps = entries.filter((entry) => entry.kind === 'sleep');
    return {
      dayStart,
      whole: end.getTime() <= now && coveredDays(begins, end) !== null,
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

/** Of the whole days on which something was logged; none without such a day. */
export function dailyMeans(days: readonly WeekChartDay[]): DailyMeans | null {
  const active = days.filter(
    ({ whole, sleeps, feeds, diapers }) => whole && sleeps.length + feeds.length + diapers.length > 0,
  );
  if (active.length === 0) return null;
  return {
    hours: mean(active.map(hoursSlept)),
    feeds: mean(active.map(({ feeds }) => feeds.length)),
    diapers: mean(active.map(({ diapers }) => diapers.length)),
  };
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
