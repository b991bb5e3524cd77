/*
 * Plays rows of start and stop presses against a freshly opened pregnancy and compares what is
 * then stored. The hours in a row count from one fixed moment, both for the presses and for the
 * expected pairs of start and end, where null means still open.
 */
import { createEntry, listEntriesOfKinds } from '@/data/records/entries';
import { HOUR } from '@/data/time/dates';
import { openPregnancy } from '@tests/open-pregnancy';

import { startContraction, stopContraction } from './contractions';

const FIRST = new Date(2025, 5, 1, 8).getTime();
const [start, stop] = [startContraction, stopContraction];
/**
 * Writes straight to the records, past the check by which startContraction refuses a second one
 * while the first runs.
 */
const startElsewhere: typeof start = async (db, babyId, startedAt) =>
  void (await createEntry(db, {
    babyId,
    kind: 'pregnancy',
    startedAt,
    endedAt: null,
    data: { type: 'contraction' },
  }));

// In the last row the start is exactly twelve hours old at the stop, no longer counts and so isn't
// ended.
test.each([
  {
    it: 'begins once',
    presses: [
      [start, 0],
      [start, 0.25],
    ],
    after: [[0, null]],
  },
  {
    it: 'ends once',
    presses: [
      [start, 0],
      [stop, 0.25],
      [stop, 0.5],
    ],
    after: [[0, 0.25]],
  },
  {
    it: 'that two phones have started ends with one press, and counts once',
    presses: [
      [start, 0],
      [startElsewhere, 0.125],
      [stop, 0.25],
    ],
    after: [[0.125, 0.25]],
  },
  {
    it: 'from a clock that is ahead never ends before its start',
    presses: [
      [start, 1],
      [stop, 0],
    ],
    after: [[1, 1]],
  },
  {
    it: 'of twelve hours is left open',
    presses: [
      [start, 0],
      [stop, 12],
      [start, 12],
    ],
    after: [
      [12, null],
      [0, null],
    ],
  },
] as const)('a contraction $it', async ({ presses, after }) => {
  const { db, babyId } = await openPregnancy();
  // One after the other, as a press acts on what the earlier ones have stored.
  for (const [press, hour] of presses) await press(db, babyId, new Date(FIRST + hour * HOUR));
  const hourOf = (time: Date | null) => time && (time.getTime() - FIRST) / HOUR;
  const entries = await listEntriesOfKinds(db, babyId, ['pregnancy']);
  // The order counts too: newest first.
  expect(entries.map(({ startedAt, endedAt }) => [hourOf(startedAt), hourOf(endedAt)])).toEqual(after);
});
