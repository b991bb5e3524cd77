/*
 * Checks which pump entries count as stored milk, in what order they come, and when their status
 * changes. Ages are given in days after one fixed pumping, so the limits can be tested from both
 * sides.
 */
import type { Entry, PumpData } from '@/data/entry/entry';
import { DAY } from '@/data/time/dates';
import { FRAME } from '@tests/made-entries';

import { stashItems, stashTotals } from './stash';

const PUMPED = new Date('2025-06-02T08:00:00Z');
const after = (days: number) => PUMPED.getTime() + days * DAY;

function pump(id: string, data: Partial<PumpData>, endedAt: Date | null = PUMPED): Entry<'pump'> {
  // Together the sides make the 105 ml that the first test expects.
  const amounts = { mode: 'sides', leftMl: 60, rightMl: 45, totalMl: 0 } as const;
  return {
    ...FRAME,
    id,
    kind: 'pump',
    startedAt: new Date(after(-0.01)),
    endedAt,
    data: { ...amounts, ...data },
  };
}

// The fridge keeps milk 4 days and warns 1 day ahead, so 'soon' starts at exactly 3. For the
// freezer it is 183 - 14 = 169. Each limit already belongs to the later status.
test.each([
  ['fridge', 2.99, 'ok'],
  ['fridge', 3, 'soon'],
  ['fridge', 3.99, 'soon'],
  ['fridge', 4, 'expired'],
  ['freezer', 168.99, 'ok'],
  ['freezer', 169, 'soon'],
  ['freezer', 183, 'expired'],
] as const)('milk in the %s after %d days: %s', (place, days, status) => {
  const items = stashItems([pump('a', { stash: { place } })], after(days));
  expect(items).toMatchObject([{ place, status, ml: 105, pumpedAt: PUMPED }]);
  const ml = status === 'expired' ? 0 : 105;
  expect(stashTotals(items)).toEqual({ fridge: 0, freezer: 0, [place]: ml });
});

test('the stash holds what is kept and not used, the oldest first', () => {
  const usedAt = PUMPED.toISOString();
  const entries = [
    pump('newer', { stash: { place: 'fridge' } }),
    pump('running', { stash: { place: 'freezer' } }, null),
    pump('used', { stash: { place: 'fridge', usedAt } }),
    pump('empty', { mode: 'total', stash: { place: 'fridge' } }),
    pump('given at once', {}),
    pump('in a place of a newer version', { stash: JSON.parse('{"place":"constructor"}') }),
  ];
  // The running one has no end and is dated by its start, 0.01 days earlier, so it comes first.
  // 'constructor' is a name that plain objects inherit, so only a check for own keys leaves it
  // out.
  expect(stashItems(entries, after(0)).map(({ entry }) => entry.id)).toEqual(['running', 'newer']);
});
