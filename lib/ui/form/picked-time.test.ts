/*
 * These tests drive turnWheels as a reducer: a list of turns such as "09:50" is folded over a
 * PickedTime, and the `time` left after the last one is compared. What each step returns goes into
 * the next, so `put` carries over and a chain can check that a turn is undone. One table covers
 * limits, another the midnight just passed, and between them a sweep runs through nights in Madrid
 * where elapsed hours and clock hours differ.
 */
import { HOUR, MINUTE } from '@/data/time/dates';
import { setTimeZone } from '@tests/time-zone';

import { type PickedTime, turnWheels } from './picked-time';

const at = (text: string) => new Date(`2026-03-${text}:00`);
/**
 * Only seven and a half hours long, so most clock hours have no moment within it on either day.
 */
const NIGHT = ['13T21:00', '14T04:30'] as const;

/** Each turn is what the wheels show then: the hour or the minute is another one. */
test.each([
  [
    'a time before midnight, just after it',
    '14T00:10',
    ['01T00:00', '14T00:10'],
    ['23:10', '23:50'],
    '13T23:50',
  ],
  ['a minute of the hour before', '14T09:05', ['01T00:00', '14T09:05'], ['09:50'], '14T08:50'],
  [
    'that minute, and then an earlier hour',
    '14T09:05',
    ['01T00:00', '14T09:05'],
    ['09:50', '07:50'],
    '14T07:50',
  ],
  ['a minute that was passed by', '14T09:05', ['01T00:00', '14T09:05'], ['09:50', '08:03'], '14T09:03'],
  ['a slip of the thumb', '14T09:05', ['01T00:00', '14T09:05'], ['09:08'], '14T09:05'],
  ['the small hours of a night', '13T22:53', NIGHT, ['02:53', '02:10'], '14T02:10'],
  ['an hour that the night did not have', '13T22:53', NIGHT, ['12:53'], '13T21:00'],
  ['a time within the limits', '13T22:53', NIGHT, ['23:53'], '13T23:53'],
])('the wheels reach %s', (_, opened, [minimum, maximum], turns, result) => {
  // Without `opened` the lead over midnight is off, and the limits alone decide. Opened at 9:05,
  // minute 50 gives 9:50, 45 minutes too late, so `time` becomes 8:50 while `put` keeps 9:50.
  // Minute 3 then takes its hour from `put` and lands on 9:03.
  const start: PickedTime = { time: at(opened), put: at(opened) };
  const picked = turns.reduce((before, turn) => {
    const [hours, minutes] = turn.split(':').map(Number);
    return turnWheels(before, hours!, minutes!, at(minimum), at(maximum));
  }, start);
  expect(picked.time).toEqual(at(result));
});

describe('where clocks change', () => {
  beforeAll(() => setTimeZone('Europe/Madrid'));
  afterAll(() => setTimeZone(undefined));

  const HOURS = [0, 1, 2, 3, 4, 5, 6, 7];

  // Months count from zero: 2, 28 is the evening of 28 March and 9, 24 that of 24 October, each
  // the day before the clocks change.
  test.each([
    ['an ordinary night', 8, 15],
    ['the night in which clocks go on', 2, 28],
    ['the night in which clocks go back', 9, 24],
  ])('a sheet that stood open for hours of %s reaches what has just been', (_, month, day) => {
    const evening = new Date(2026, month, day, 19, 50).getTime();
    // Gathers every combination that fails instead of stopping at the first: a match adds nothing,
    // a miss adds a line of text.
    const wrong = HOURS.flatMap((open) =>
      HOURS.flatMap((later) =>
        [5, 45, 170].flatMap((minutesAgo) => {
          const opened = new Date(evening + open * HOUR);
          const now = new Date(opened.getTime() + later * HOUR + 20 * MINUTE);
          const then = new Date(now.getTime() - minutesAgo * MINUTE);
          const turn = (before: PickedTime, hours: number, minutes: number) =>
            turnWheels(before, hours, minutes, new Date(2026, 0), now);
          // One wheel at a time, as a thumb does it: the hour with the old minutes, then the
          // minutes with the hour that the first turn left.
          const first = turn({ time: opened, put: opened, opened }, then.getHours(), opened.getMinutes());
          const { time } = turn(first, first.time.getHours(), then.getMinutes());
          // Of an hour that comes twice, a clock time names the first.
          const named = new Date(new Date(then).setHours(then.getHours(), then.getMinutes(), 0, 0));
          return time.getTime() === named.getTime() ? [] : [`${opened}, at ${now}: ${time}`];
        }),
      ),
    );
    expect(wrong).toEqual([]);
  });
});

// The lead is eight hours at most. From 23:50, hour 0 means 00:50 the next day, one hour on, which
// the maximum cuts to 00:10. From 20:00, 08:00 the next day would be twelve hours on, so the
// morning before is kept.
test.each([
  ['the hour alone', { opened: at('13T23:50') }, ['00:50'], '14T00:10'],
  ['the hour there and back', { opened: at('13T23:50') }, ['00:50', '23:10'], '13T23:50'],
  ['either on a day that was picked', {}, ['00:50', '00:05'], '13T00:05'],
  ['a morning instead of an evening', { opened: at('13T20:00') }, ['08:00'], '13T08:00'],
])('just after midnight, turned from the evening before: %s', (_, picked, turns, result) => {
  const { opened }: { opened?: Date } = picked;
  const value = opened ?? at('13T23:50');
  const { time } = turns.reduce<PickedTime>(
    (before, turn) => {
      const [hours, minutes] = turn.split(':').map(Number);
      return turnWheels(before, hours!, minutes!, at('01T00:00'), at('14T00:10'));
    },
    { time: value, put: value, opened },
  );
  expect(time).toEqual(at(result));
});
