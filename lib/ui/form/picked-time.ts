import { addDays, DAY, HOUR } from '@/data/time/dates';

import { withinLimits, withTime } from './calendar';

export interface PickedTime {
  time: Date;
  /** Where the calendar and the wheels were put, before a limit turned them on. */
  put: Date;
  /** What the wheels were opened with. None once a day was picked on the calendar: that one stays. */
  opened?: Date;
}

/** What lies beyond a limit by no more than this share of a turn is a slip of the thumb, and stops there. */
const SLIP = 1 / 6;
/** How far the wheels lead over a midnight that has passed: who turns 23:50 to 0:05 hardly means the night before. */
const OVER_MIDNIGHT = DAY / 3;

/** A day of the calendar comes at noon; on the last one that can be later than the last moment. */
export function atNoon(day: Date, maximum?: Date): PickedTime {
  const picked = withinLimits(day, undefined, maximum);
  return { time: picked, put: picked };
}

/** The day stays; its time gives way to the limits. */
export function pickDay({ time }: PickedTime, day: Date, minimum?: Date, maximum?: Date): PickedTime {
  const picked = withTime(day, time.getHours(), time.getMinutes(), minimum, maximum);
  return { time: picked, put: picked };
}

/**
 * The wheels turn one another on, like those of a clock: minute 50 at 9:05 means 8:50, and 23:50 just after midnight
 * was yesterday. Turned back, they stand as before.
 */
export function turnWheels(
  { time, put, opened }: PickedTime,
  hours: number,
  minutes: number,
  minimum?: Date,
  maximum?: Date,
): PickedTime {
  const turned = withTime(
    put,
    hours === time.getHours() ? put.getHours() : hours,
    minutes === time.getMinutes() ? put.getMinutes() : minutes,
  );
  const next = addDays(turned, 1);
  if (opened && maximum && next.getTime() - opened.getTime() <= OVER_MIDNIGHT && hasBegun(next, maximum)) {
    return { time: withinLimits(next, minimum, maximum), put: turned, opened };
  }
  const limit = withinLimits(turned, minimum, maximum);
  const nearer = oneTurnNearer(turned, limit);
  const meant = nearer !== limit && withinLimits(nearer, minimum, maximum) === nearer;
  return meant ? { time: nearer, put: turned, opened } : { time: limit, put: limit, opened };
}

/** The hour wheel is turned first, while the minutes still stand where they were. */
function hasBegun(time: Date, now: Date): boolean {
  return new Date(time).setMinutes(0) <= now.getTime();
}

/** The limit itself, where the time was hardly meant to lie beyond it. */
function oneTurnNearer(time: Date, limit: Date): Date {
  const beyond = Math.abs(time.getTime() - limit.getTime());
  const turn = beyond < HOUR ? HOUR : DAY;
  if (beyond <= turn * SLIP) return limit;
  const direction = time > limit ? -1 : 1;
  return turn === HOUR ? new Date(time.getTime() + direction * HOUR) : addDays(time, direction);
}
