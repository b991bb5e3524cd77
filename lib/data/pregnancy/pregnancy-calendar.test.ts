/*
 * Pins the day arithmetic of a pregnancy: due dates from each kind of dating, the age counted back
 * from a due date, the limits for an entered date, and how birth and closing decide what a profile
 * is. Many cases sit on both sides of a boundary, so a shift of one day shows.
 */
import { parseDay, toDay } from '../time/calendar-day';
import {
  dateAtGestation,
  dueFromIvf,
  dueFromLmp,
  dueFromUltrasound,
  gestationalAge,
  hasPregnancy,
  isExpecting,
  validateDueDate,
  weeksAtBirth,
} from './pregnancy-calendar';

const DUE = parseDay('2025-10-08');

// The scan at 12 weeks and 3 days is day 87, which leaves 280 - 87 = 193 days. The transfer of a
// five-day embryo leaves 266 - 5 = 261.
test.each([
  ['the last period', dueFromLmp(parseDay('2025-01-01')), '2025-10-08'],
  ['the last period of a long cycle', dueFromLmp(parseDay('2025-01-01'), 30), '2025-10-10'],
  ['a scan', dueFromUltrasound(parseDay('2025-03-01'), 12, 3), '2025-09-10'],
  ['an embryo transfer', dueFromIvf(parseDay('2025-02-01'), 5), '2025-10-20'],
])('the due date after %s', (_, due, day) => {
  expect(toDay(due)).toBe(day);
});

// After 300 days the completed weeks run on to 42 and 6 days, but the week in progress stops at 42
// and the progress at 1.
test.each([
  ['2024-12-12', { totalDays: 0, weeks: 0, days: 0, currentWeek: 1, trimester: 1, progress: 0 }],
  ['2025-04-08', { totalDays: 97, weeks: 13, days: 6, currentWeek: 14, trimester: 1 }],
  ['2025-04-09', { totalDays: 98, weeks: 14, days: 0, currentWeek: 15, trimester: 2 }],
  ['2025-07-16', { totalDays: 196, weeks: 28, days: 0, currentWeek: 29, trimester: 3 }],
  ['2025-10-08', { daysLeft: 0, totalDays: 280, weeks: 40, currentWeek: 41, progress: 1 }],
  ['2025-10-28', { daysLeft: -20, totalDays: 300, weeks: 42, days: 6, currentWeek: 42, progress: 1 }],
])('the age on %s, early and late', (day, age) => {
  const at = parseDay(day);
  // Half past midnight and half past eleven at night must give the same age, as calendar days are
  // counted and not hours.
  for (const hour of [0, 23]) expect(gestationalAge(DUE, new Date(at.setHours(hour, 30)))).toMatchObject(age);
});

test('a week begins where the age says so', () => {
  expect(gestationalAge(DUE, dateAtGestation(DUE, 20))).toMatchObject({ currentWeek: 21, days: 0 });
});

// Both limits are inclusive: 28 days past and 294 days ahead still pass, one day more doesn't.
test.each([
  ['2025-09-10', null],
  ['2025-09-09', 'pregnancy.errors.duePast'],
  ['2026-07-29', null],
  ['2026-07-30', 'pregnancy.errors.dueFar'],
])('a due date of %s is judged on 8 October 2025', (day, error) => {
  expect(validateDueDate(parseDay(day), new Date(2025, 9, 8, 23))).toBe(error);
});

// Weeks are rounded down: 4 October is day 276, so 39 weeks, and 11 October is day 283, still 40.
test.each([
  ['2025-09-24', 38],
  ['2025-10-04', 39],
  ['2025-10-08', 40],
  ['2025-10-11', 40],
])('a birth on %s is in week %i', (day, weeks) => {
  expect(weeksAtBirth(DUE, parseDay(day))).toBe(weeks);
});

// A birth outweighs a closing: with both times set, the record still counts as a pregnancy but is
// no longer expected.
test.each([
  [null, false, false],
  [{ dueDate: '2025-10-08' }, true, true],
  [{ dueDate: '2025-10-08', bornAt: '2025-10-01T10:00:00.000Z' }, false, true],
  [{ dueDate: '2025-10-08', closedAt: '2025-06-01T10:00:00.000Z' }, false, false],
  [
    { dueDate: '2025-10-08', closedAt: '2025-10-01T11:00:00.000Z', bornAt: '2025-10-01T10:00:00.000Z' },
    false,
    true,
  ],
])('%j is expected: %s, is a pregnancy: %s', (record, expecting, pregnancy) => {
  expect([isExpecting(record), hasPregnancy(record)]).toEqual([expecting, pregnancy]);
});

test('what is not a day is no date', () => {
  for (const text of ['', 'soon']) expect(parseDay(text).getTime()).toBeNaN();
});
