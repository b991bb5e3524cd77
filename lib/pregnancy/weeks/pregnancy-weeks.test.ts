/*
 * Pins down the edges of the week table: numbers outside it, rounding of sizes, and which week
 * opens.
 */
import { translatorFor } from '@/i18n/i18n';

import { formatSize, openingWeek, PREGNANCY_WEEKS, weekInfo } from './pregnancy-weeks';

test('every week has its row, and every other number the nearest', () => {
  // Compares the rows themselves, so a gap or a swap in the table lists the weeks it has put out
  // of place.
  expect(PREGNANCY_WEEKS.filter((row) => weekInfo(row.week) !== row)).toEqual([]);
  expect([1, 12.9, 43, Infinity, NaN].map((week) => weekInfo(week).week)).toEqual([4, 12, 42, 42, 4]);
});

test.each([
  [7, 'en', '≈ 1 cm'],
  [8, 'en', '≈ 1.6 cm · 1 g'],
  [27, 'en', '≈ 36.6 cm · 1 kg'],
  [28, 'ca', '≈ 37,6 cm · 1,2 kg'],
])('the size of week %i in %s is %s', (week, language, size) => {
  expect(formatSize(weekInfo(week), translatorFor(language), language).replace(/\s/g, ' ')).toBe(size);
});

test('the browser opens at the week asked for, else at the one reached, which stops at the birth', () => {
  const now = new Date(2025, 9, 8);
  const record = { dueDate: '2025-12-17' };
  const opened = ['50', '2', '12.7', '0', 'soon', undefined].map((asked) => openingWeek(asked, record, now));
  // 8 October is 70 days before the due date, so 210 of 280 days have passed: 30 full weeks, and
  // the 31st in progress.
  expect(opened).toEqual([42, 4, 12, 31, 31, 31]);
  // Born a week earlier, so the count stays at the 30th.
  expect(openingWeek('', { ...record, bornAt: new Date(2025, 9, 1).toISOString() }, now)).toBe(30);
  expect(openingWeek('', null, now)).toBe(4);
});
