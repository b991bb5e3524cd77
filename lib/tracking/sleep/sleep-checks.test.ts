/*
 * Checks checkSleep with a fixed clock, so that no result depends on when the tests run. The cases
 * cover the times themselves, the overlap with other sleeps and the place of the wakings. Each
 * goes through one helper that fills in a harmless default for what the case doesn't mention.
 */
import type { Entry } from '@/data/entry/entry';
import { FRAME } from '@tests/made-entries';

import { checkSleep } from './sleep-checks';

const NOW = new Date(2025, 5, 2, 12);
/**
 * Hours outside 0 to 23 roll over into other days: at(-5) is 19:00 on the evening before, and
 * at(-72) is midnight three days earlier.
 */
const at = (hours: number, minutes = 0) => new Date(2025, 5, 2, hours, minutes);

function sleep(startedAt: Date, endedAt: Date | null, id = 'other'): Entry<'sleep'> {
  return { ...FRAME, id, kind: 'sleep', startedAt, endedAt, data: {} };
}

const check = (start: Date, end: Date | null, more: Partial<Parameters<typeof checkSleep>[0]> = {}) =>
  checkSleep({
    start,
    end,
    wakings: [],
    entry: null,
    birthDate: at(-72),
    sleeps: [],
    now: NOW,
    ...more,
  });

/**
 * Both began 17 hours before NOW. Without an end, checkSleep measures OVER up to NOW and finds it
 * too long, while RUNNING has no end to measure.
 */
const RUNNING = sleep(at(-5), null);
const OVER = sleep(at(-5), at(3));

test.each([
  ['a nap', check(at(10), at(11)), null, null],
  ['an end before the start', check(at(11), at(10)), null, 'entry.endBeforeStart'],
  ['a start before the birth', check(at(-80), at(-79)), 'entry.beforeBirth', null],
  ['a sleep that has run for 17 hours', check(at(-5), null, { entry: RUNNING }), null, null],
  ['the same, when it was over before', check(at(-5), null, { entry: OVER }), null, 'entry.tooLong'],
])('%s', (_, problems, startError, endError) => {
  expect(problems).toEqual({ startError, endError, overlap: null, any: Boolean(startError ?? endError) });
});

test('sleeps may touch and not overlap, the edited one and those of a running sleep included', () => {
  const [nap, running] = [sleep(at(8), at(9)), sleep(at(11), null)];
  const sleeps = [running, nap];
  expect(check(at(9), at(11), { sleeps }).overlap).toBeNull();
  // The nap lasts until 9:00, so a start at 8:59 shares one minute with it, while the start at
  // 9:00 above only touches it.
  expect(check(at(8, 59), at(10), { sleeps })).toMatchObject({ overlap: nap, any: true });
  expect(check(at(10), at(11, 1), { sleeps })).toMatchObject({ overlap: running, any: true });
  expect(check(at(8), at(8, 30), { sleeps, entry: nap }).overlap).toBeNull();
  // A new one that is opened while another runs, and saved within the minute.
  const now = new Date(2025, 5, 2, 12, 0, 20);
  expect(check(NOW, now, { sleeps, now })).toMatchObject({ overlap: running, any: true });
});

test('wakings belong between start and end, both included', () => {
  const wakings = [at(10), at(11)];
  expect(check(at(10), at(11), { wakings }).any).toBe(false);
  expect(check(at(10, 1), at(11), { wakings }).any).toBe(true);
  // The waking at 11:00 lies one minute after this end.
  expect(check(at(10), at(10, 59), { wakings }).any).toBe(true);
});
