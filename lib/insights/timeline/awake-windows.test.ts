/*
 * Checks how the gaps between sleeps turn into time awake, with made entries placed by minutes
 * from one fixed morning.
 */
import type { Entry } from '@/data/entry/entry';
import { MINUTE } from '@/data/time/dates';
import { FRAME } from '@tests/made-entries';

import { awakeWindows } from './awake-windows';

/**
 * Months count from zero, so this is 10 January at 08:00 local time, and `at(95)` is 09:35.
 */
const at = (minutes: number) => new Date(new Date(2026, 0, 10, 8).getTime() + minutes * MINUTE);
const NOW = at(200).getTime();

function sleep(id: string, from: number, to: number | null): Entry {
  const endedAt = to === null ? null : at(to);
  return { ...FRAME, id, kind: 'sleep', data: {}, startedAt: at(from), endedAt };
}

test('the time between two sleeps is told from a minute on, whatever stands between them', () => {
  const diaper = { ...sleep('diaper', 95, 95), kind: 'diaper', data: { wet: true, dirty: false } } as Entry;
  // Only the gap after 'first' counts, from 30 to 80; the others are negative, under a second or
  // after an open sleep.
  const entries = [
    sleep('last', 150, 199),
    sleep('overlapped', 120, 160),
    sleep('soon after', 100, 119.99),
    diaper,
    sleep('open', 80, null),
    sleep('first', 0, 30),
  ];
  const { before, awakeNow } = awakeWindows(entries, NOW, true);
  expect([...before]).toEqual([['first', { secs: 3000, from: at(30), to: at(80) }]]);
  // The last sleep ended at 199 and now is 200, so exactly the shortest gap is left.
  expect(awakeNow).toBe(60);
});

test('nobody is awake now on another day, or while a sleep runs', () => {
  expect(awakeWindows([sleep('a', 0, 30)], NOW, false).awakeNow).toBe(0);
  expect(awakeWindows([sleep('b', 100, null), sleep('a', 0, 30)], NOW, true).awakeNow).toBe(0);
  expect(awakeWindows([], NOW, true)).toMatchObject({ lastSleep: null, awakeNow: 0 });
});
