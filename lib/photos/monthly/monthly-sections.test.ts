/*
 * Checks with a baby's wall on four days that open slots are rounded up to full lines, and that a
 * birthday follows the last month.
 */
import { monthlySections } from './monthly-sections';

test.each([
  ['2025-03-02', ['firstYear 1–3']],
  ['2025-04-10', ['firstYear 1–3']],
  ['2026-02-10', ['firstYear 1–12', 'secondYear 13–15']],
  ['2027-02-10', ['firstYear 1–12', 'secondYear 13–24', 'birthdays 36–36']],
])('the wall of a baby of 10 January 2025, on %s', (day, sections) => {
  const shown = monthlySections(new Date(2025, 0, 10), new Date(`${day}T12:00`));
  expect(shown.map(({ id, slots }) => `${id} ${slots[0]}–${slots.at(-1)}`)).toEqual(sections);
});
