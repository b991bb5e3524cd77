/*
 * Pins down how a month's photos are split into rows, how headings and page numbers come out, and
 * from when on an age is shown.
 */
import type { AlbumPhoto } from '@/data/records/photos';

import { albumRows, rowPlan } from './album-rows';
import { hasAge } from './has-age';

test.each([
  [1, 'one'],
  [2, 'two'],
  [3, 'hero'],
  [4, 'one three'],
  [5, 'two three'],
  [6, 'hero three'],
  [7, 'hero three one'],
  [8, 'hero three two'],
  [10, 'hero three three one'],
])('a month of %i photos', (count, rows) => {
  expect(rowPlan(count).join(' ')).toBe(rows);
});

test('the same month of another year has its own heading, and each print knows its page', () => {
  const photo = (entryId: string, year: number): AlbumPhoto => ({
    id: '',
    entryId,
    localName: '',
    remotePath: null,
    width: null,
    height: null,
    takenAt: new Date(year, 4, 1),
    kind: 'firsts',
  });
  // Four prints in May 2026 give the rows `one` and `three`, so `a` stands alone above the three
  // of `b`. May 2025 must not join them, and pages start at 0 for each entry.
  const rows = albumRows([...[...'abbb'].map((id) => photo(id, 2026)), photo('c', 2025)]);
  expect(
    rows.map((row) =>
      row.kind === 'heading' ? row.newest.getFullYear() : row.prints.map((p) => p.entryId + p.index).join(),
    ),
  ).toEqual([2026, 'a0', 'b0,b1,b2', 2025, 'c0']);
});

// The birth is at 15:00, yet a photo from 01:00 that day has an age: the day counts, not the hour.
test.each([
  ['the day before the birth', new Date(2026, 4, 9, 23), null, false],
  ['its morning', new Date(2026, 4, 10, 1), null, true],
  ['a pregnancy past its due date', new Date(2026, 4, 12), { dueDate: '2026-05-10' }, false],
])('an age on %s', (_, at, pregnancy, shown) => {
  expect(hasAge({ birthDate: new Date(2026, 4, 10, 15), pregnancy }, at)).toBe(shown);
});
