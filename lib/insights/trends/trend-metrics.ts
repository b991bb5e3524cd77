import { summarizeDay } from '@/data/entry/day-summary';
import type { Entry } from '@/data/entry/entry';
import { addDays, DAY, dayKey, HOUR, MINUTE } from '@/data/time/dates';
import { mean, sum } from '@/data/values/statistics';
import { isNight, type NightHours } from '@/ui/theme/night';

import { clockMinutes, eveningMinutes, withinDay } from '../clock-minutes';

/** The figures of a stretch of time, unrounded. Totals and counts are per day. */
export interface TrendMetrics {
  sleepSeconds: number;
  daySleepSeconds: number;
  nightSleepSeconds: number;
  longestSleepSeconds: number;
  naps: number;
  avgNapSeconds: number;
  avgWakeSeconds: number;
  feeds: number;
  bottleMl: number;
  breastSeconds: number;
  solids: number;
  diapers: number;
  wet: number;
  dirty: number;
  /** A sleep, a feed or a diaper falls into it. */
  hasData: boolean;
  /** In minutes after midnight; none without a night. */
  bedtime: number | null;
  wakeUp: number | null;
  /** Per night. */
  nightWakings: number;
}

/** Times and lengths in milliseconds. */
interface Sleep {
  start: number;
  end: number;
  length: number;
  running: boolean;
  wakings: number;
}

interface Night {
  start: number;
  end: number;
  wakings: number;
}

/** A longer gap is a sleep that nobody logged. */
const LONGEST_AWAKE = 12 * HOUR;
const SHORTEST_NIGHT_PART = 20 * MINUTE;
const SHORTEST_NIGHT = 4 * HOUR;

/** From `from` up to `to`. Nothing counts beyond `now`, which is also where running timers end. */
export function computeTrendMetrics(
  entries: readonly Entry[],
  from: Date,
  to: Date,
  nightHours: NightHours,
  now: number = Date.now(),
): TrendMetrics {
  const start = from.getTime();
  const end = Math.min(to.getTime(), now);
  const days = Math.max(1, Math.round((to.getTime() - start) / DAY));
  const totals = summarizeDay(entries, from, new Date(end), now);

  const logged = sleepsOf(entries, now);
  const sleeps = logged.filter(({ length }) => length > 0);
  const beginsWithin = (sleep: Sleep) => sleep.start >= start && sleep.start < end;
  const begun = sleeps.filter(beginsWithin);
  const naps = begun.filter((sleep) => !isNight(new Date(sleep.start), nightHours));
  const awake = sleeps
    .map((sleep, index) => (beginsWithin(sleep) ? sleep.start - (sleeps[index - 1]?.end ?? Infinity) : 0))
    .filter((gap) => gap > 0 && gap <= LONGEST_AWAKE);
  const nightSeconds = sum(
    sleeps
      .filter((sleep) => sleep.end > start && sleep.start < end)
      .map((sleep) =>
        nightSecondsBetween(
          new Date(Math.max(sleep.start, start)),
          new Date(Math.min(sleep.end, end)),
          nightHours,
        ),
      ),
  );
  const running = logged.filter((sleep) => sleep.running && sleep.start <= end);

  return {
    sleepSeconds: totals.sleepSeconds / days,
    daySleepSeconds: (totals.sleepSeconds - nightSeconds) / days,
    nightSleepSeconds: nightSeconds / days,
    longestSleepSeconds: Math.max(0, ...begun.map(({ length }) => length)) / 1000,
    naps: naps.length / days,
    avgNapSeconds: mean(naps.map(({ length }) => length)) / 1000,
    avgWakeSeconds: mean(awake) / 1000,
    feeds: totals.feeds / days,
    bottleMl: totals.bottleMl / days,
    breastSeconds: totals.breastSeconds / days,
    solids: totals.solids / days,
    diapers: totals.diapers / days,
    wet: totals.wet / days,
    dirty: totals.dirty / days,
    hasData: totals.sleepSeconds > 0 || totals.feeds > 0 || totals.diapers > 0,
    ...nightMetrics(begun, running, nightHours),
  };
}

/** Hour by hour of the wall clock, each for as long as it really lasts. */
function nightSecondsBetween(from: Date, to: Date, nightHours: NightHours): number {
  let night = 0;
  for (let at = from; at < to;) {
    const intoHour = at.getMinutes() * MINUTE + at.getSeconds() * 1000 + at.getMilliseconds();
    const next = new Date(Math.min(at.getTime() - intoHour + HOUR, to.getTime()));
    if (isNight(at, nightHours)) night += next.getTime() - at.getTime();
    at = next;
  }
  return night / 1000;
}

/** Earliest first. */
function sleepsOf(entries: readonly Entry[], now: number): Sleep[] {
  return entries
    .filter((entry) => entry.kind === 'sleep')
    .map(({ startedAt, endedAt, data }) => {
      const start = startedAt.getTime();
      const end = endedAt?.getTime() ?? now;
      return { start, end, length: end - start, running: !endedAt, wakings: data.wakings?.length ?? 0 };
    })
    .sort((a, b) => a.start - b.start);
}

function nightMetrics(sleeps: readonly Sleep[], running: readonly Sleep[], nightHours: NightHours) {
  const byEvening = nightsOf(sleeps, nightHours);
  const nights = [...byEvening.values()].filter(({ start, end }) => end - start >= SHORTEST_NIGHT);
  // A baby who still sleeps has not woken up, even if that sleep is too young to count yet.
  const unfinished = running.map((sleep) => byEvening.get(eveningOf(sleep, nightHours) ?? ''));
  const finished = nights.filter((night) => !unfinished.includes(night));

  const meanClock = (minutes: number[]) => (minutes.length > 0 ? withinDay(Math.round(mean(minutes))) : null);
  return {
    bedtime: meanClock(nights.map(({ start }) => eveningMinutes(new Date(start)))),
    wakeUp: meanClock(finished.map(({ end }) => clockMinutes(new Date(end)))),
    nightWakings: mean(nights.map(({ wakings }) => wakings)),
  };
}

/** By their evenings. Each further sleep of a night is one more waking. */
function nightsOf(sleeps: readonly Sleep[], nightHours: NightHours): Map<string, Night> {
  const nights = new Map<string, Night>();
  for (const sleep of sleeps) {
    const evening = sleep.length >= SHORTEST_NIGHT_PART && eveningOf(sleep, nightHours);
    if (!evening) continue;
    const night = nights.get(evening);
    nights.set(evening, {
      start: night?.start ?? sleep.start,
      end: Math.max(night?.end ?? sleep.end, sleep.end),
      wakings: sleep.wakings + (night ? night.wakings + 1 : 0),
    });
  }
  return nights;
}

/** The day whose night a sleep belongs to; none by day. A night may begin an hour early. */
function eveningOf({ start }: Sleep, nightHours: NightHours): string | null {
  const begins = new Date(start);
  if (!isNight(begins, nightHours) && !isNight(new Date(start + HOUR), nightHours)) return null;
  return dayKey(begins.getHours() < 12 ? addDays(begins, -1) : begins);
}
