/*
 * Checks which end `onlyChanges` gives a feed whose form shows a shorter time than was stored. A
 * row holds the stored minutes, those in the form, the present minute and the expected end.
 */
import { MINUTE } from '@/data/time/dates';

import { onlyChanges } from './only-changes';
import type { EntryRecord, OpenedEntry } from './save-entry';

const START = new Date(2025, 5, 10, 7).getTime();
const at = (minutes: number) => new Date(START + minutes * MINUTE);
const feed = (from: number, to: number | null): EntryRecord => ({
  kind: 'feed',
  startedAt: at(from),
  endedAt: to === null ? null : at(to),
  data: { method: 'breast', leftSeconds: 720, rightSeconds: 0 },
});
const entry = (record: EntryRecord): OpenedEntry => ({ ...record, id: 'feed', babyId: 'baby', note: null });

/** Its form shows twelve counted minutes of a feed that lasted for twenty-three. */
test.each([
  ['stays when nothing is changed', [0, 23], [0, 12], 30, 23],
  ['stays ahead when it lay there', [0, 23], [0, 12], 15, 23],
  ['moves with the start', [0, 23], [-5, 7], 30, 18],
  ['goes by the minutes where it would come to lie ahead', [0, 23], [10, 22], 30, 22],
  ['goes by other minutes', [0, 23], [0, 15], 30, 15],
  ['comes with the form that ends a timer', [0, null], [0, 15], 30, 15],
] as const)('the end of a feed %s', (_, [from, to], [start, end], now, expected) => {
  // An open end stays null, any other becomes 12. Moved to -5, the form still spans 12 minutes, so
  // the stored 23 are kept: -5 + 23 = 18. From 10 they would reach 33, past the present 30, so the
  // form's 22 stands.
  const untouched = feed(from, to && 12);
  const changes = onlyChanges(entry(feed(from, to)), untouched, feed(start, end), at(now).getTime());
  expect([changes.startedAt, changes.endedAt]).toEqual([at(start), at(expected)]);
});
