/*
 * Runs dropIndex and moveItem together on four rows: far drags stop at the ends, shorter ones go
 * to the nearest slot.
 */
import { dropIndex, moveItem } from './move-item';

const SLOT = 96;

// In the last case -1.6 slots round to -2, so `c` goes from 2 to 0.
test.each([
  { from: 0, offset: 5000, order: 'bcda' },
  { from: 3, offset: -5000, order: 'dabc' },
  { from: 0, offset: SLOT * 0.4, order: 'abcd' },
  { from: 1, offset: SLOT * 0.6, order: 'acbd' },
  { from: 2, offset: -SLOT * 1.6, order: 'cabd' },
])('a row dragged from $from by $offset', ({ from, offset, order }) => {
  const rows = ['a', 'b', 'c', 'd'];
  expect(moveItem(rows, from, dropIndex(from, offset, SLOT, rows.length)).join('')).toBe(order);
});
