/*
 * Checks goesAtOnce on both sides of 37 weeks, and from there on with and without the risks that
 * matter.
 */
import { dateAtGestation } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { parseDay } from '@/data/time/calendar-day';

import { goesAtOnce } from './goes-at-once';

const DUE = '2026-09-20';

// The twins' row names no risk: at 38 weeks it holds only because risksOf makes one of the two
// babies.
test.each<[string, number, number, Partial<PregnancyRecord>, boolean]>([
  ['early', 32, 0, {}, true],
  ['a day early', 36, 6, {}, true],
  ['at term', 37, 0, {}, false],
  ['at term, with risks that say nothing of contractions', 39, 0, { risks: ['thyroid', 'preterm'] }, false],
  ['after a cesarean', 39, 0, { risks: ['thyroid', 'previousCesarean'] }, true],
  ['with a low-lying placenta', 39, 0, { risks: ['placentaPrevia'] }, true],
  ['with twins', 38, 0, { babies: 2 }, true],
])('whether contractions need a call at once: %s', (_, weeks, days, record, expected) => {
  // Turns the age into a day, from which goesAtOnce counts the weeks back.
  const now = dateAtGestation(parseDay(DUE), weeks, days);
  expect(goesAtOnce({ dueDate: DUE, ...record }, now)).toBe(expected);
});
