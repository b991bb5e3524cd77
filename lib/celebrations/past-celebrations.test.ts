/*
 * Checks which celebrations have been reached at a given moment, and their order.
 */
import { pastCelebrations } from './past-celebrations';

/**
 * Noon shows that the hour of birth is ignored, and the 31st that a shorter month celebrates on
 * its last day, here February 28.
 */
const BIRTH = new Date(2025, 0, 31, 12);

const past = (now: Date) => pastCelebrations(BIRTH, now).map(({ kind, value }) => `${kind} ${value}`);

test('a celebration counts from the midnight of its day', () => {
  expect(past(new Date(2025, 0, 31, 8))).toEqual(['days 0']);
  expect(past(new Date(2025, 1, 27, 23, 59))).toEqual(['days 0']);
  expect(past(new Date(2025, 1, 28))).toEqual(['month 1', 'days 0']);
  expect(past(new Date(2025, 4, 11))).toEqual(['days 100', 'month 3', 'month 2', 'month 1', 'days 0']);
});

test('after the first year only birthdays up to the fifth and day 1000 follow', () => {
  const all = past(new Date(2040, 0, 1));
  expect(all.slice(0, 7)).toEqual([
    'year 5',
    'year 4',
    'year 3',
    'days 1000',
    'year 2',
    'year 1',
    'month 11',
  ]);
  // 11 months, 5 birthdays, days 100 and 1000, and day 0.
  expect(all).toHaveLength(19);
});
