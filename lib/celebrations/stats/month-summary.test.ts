/*
 * Checks that `monthSummary` bounds a month by its month-days and by now, with made entries on
 * both sides of each edge.
 */
import { at, diaperOf, entryOf, sleepOf } from '@tests/made-entries';

import { monthSummary } from './month-summary';

test('a month counts from the month-day before to the end of its own, or to now', () => {
  const entries = [
    ...['01-31 06:00', '02-27 23:59', '02-28 00:00', '03-31 23:59', '04-01 00:00'].map((time) =>
      diaperOf(time),
    ),
    sleepOf('02-27 22:00', '02-28 06:00'),
    sleepOf('03-05 10:00', '03-05 11:30'),
    entryOf({ kind: 'firsts', data: { title: 'Tooth', tooth: 'l-r-ci' } }, '03-06 10:00'),
    entryOf({ kind: 'firsts', data: { title: 'Photo', month: 2 } }, '03-31 10:00'),
  ];
  const month = (n: number, now: string) => monthSummary(entries, at('01-31 18:00'), n, at(now));
  expect(month(1, '12-01 12:00')).toMatchObject({ diapers: 3, sleepHours: 8, firsts: 0 });
  // 02-28 lies in both spans, so its diaper counts twice; 1.5 hours of sleep round to 2.
  expect(month(2, '12-01 12:00')).toMatchObject({ diapers: 2, sleepHours: 2, firsts: 1 });
  expect(month(2, '03-31 12:00').diapers).toBe(1);
});
