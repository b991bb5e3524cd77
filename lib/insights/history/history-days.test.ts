/*
 * Checks how long ago a day is said to be and with which day the history begins. All of it is seen
 * from one fixed Thursday, so the results don't hang on the clock.
 */
import type { Baby } from '@/data/records/baby';

import { agoOf, firstDayOf } from './history-days';

/**
 * A text with a time but no zone is read as local, so this is the start of the local day.
 */
const day = (text: string) => new Date(`${text}T00:00`).getTime();
const THURSDAY = day('2024-01-25');

test.each([
  ['2024-01-25', 'time.today', undefined],
  ['2024-01-24', 'time.yesterday', undefined],
  ['2024-01-22', 'history.ago.thisWeek', undefined],
  ['2024-01-21', 'history.ago.lastWeek', undefined],
  ['2023-12-28', 'history.ago.weeks', 4],
  ['2023-12-20', 'history.ago.months', 1],
  ['2023-01-26', 'history.ago.months', 11],
  ['2021-06-01', 'history.ago.years', 2],
])('seen from 25 January 2024, %s is %s', (text, key, count) => {
  expect(agoOf(day(text), THURSDAY)).toEqual({ key, count });
});

// The second row is 280 days before the due date. The last one counts today among its 14 days, so
// it begins 13 days back.
test.each<[string, string, Baby['pregnancy'], string]>([
  ['the birth', '2024-01-03', null, '2024-01-03'],
  ['the first day of a pregnancy', '2024-10-07', { dueDate: '2024-10-07' }, '2024-01-01'],
  [
    'the birth once a pregnancy is over',
    '2024-01-03',
    { dueDate: '2024-01-10', bornAt: '2024-01-03' },
    '2024-01-03',
  ],
  ['two weeks ago when the birth is still ahead', '2024-02-01', null, '2024-01-12'],
])('the days begin with %s', (_, birth, pregnancy, first) => {
  const baby = { id: '', name: '', sex: null, gestationWeeks: null, familyId: null, medical: {} };
  const birthDate = new Date(`${birth}T12:00`);
  expect(firstDayOf({ ...baby, birthDate, createdAt: birthDate, pregnancy }, THURSDAY)).toBe(day(first));
});
