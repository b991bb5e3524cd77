/*
 * Tests the counting and the sending together, on one fake clock and with a mocked backend. Both
 * modules keep state of their own, so they are loaded afresh before each test and whenever a test
 * plays a restart. The stored preferences outlive that, as on a phone.
 */
import { readPreference, writePreference } from '@/data/diary/preferences';

import type * as Sending from './send-usage';
import type * as Counting from './usage-day';

const MINUTE = 60_000;
const call = jest.fn(async (_procedure: string, _parameters: Record<string, unknown>) => ({ error: null }));
const backendClient = async () => ({ rpc: call });
/**
 * Counting returns before its record is read and written. Moving the clock by nothing lets those
 * promises finish.
 */
const settled = () => jest.advanceTimersByTimeAsync(0);
/**
 * The parameters of the latest call to the backend, without the procedure's name.
 */
const lastSent = () => call.mock.lastCall?.[1];

let counting: typeof Counting;
let sending: typeof Sending;

/** The app started anew; what it stored is still there. */
function restart() {
  // A fresh registry empties the cached day and whatever else the modules remember. The
  // preferences are passed in from outside it, or each restart would get a copy of its own.
  jest.isolateModules(() => {
    jest.doMock('@/data/diary/preferences', () => ({ readPreference, writePreference }));
    jest.doMock('@/sync/backend', () => ({ backendClient }));
    counting = jest.requireActual('./usage-day');
    sending = jest.requireActual('./send-usage');
  });
}

beforeEach(async () => {
  // Two hours before midnight in universal time, by which the days are told apart, whatever the
  // zone of the machine.
  jest.useFakeTimers({ now: new Date('2026-03-14T22:00:00Z') });
  await writePreference('usage.day', null);
  call.mockClear();
  restart();
});

afterEach(() => jest.useRealTimers());

test('counts by screen and by day, over a restart', async () => {
  counting.countScreen('/');
  counting.countScreen('/history');
  counting.countScreen('/');
  // No valid key, so it is dropped before a place for events is even made: the record below has
  // none.
  counting.countEvent('Not a name');
  await settled();
  restart();
  counting.countScreen('/');
  await settled();
  expect(await counting.usageToday()).toEqual({ day: '2026-03-14', screens: { home: 3, history: 1 } });

  // One second into the next day the cached record no longer matches, and an empty one takes its
  // place.
  jest.setSystemTime(new Date('2026-03-15T00:00:01Z'));
  expect(await counting.usageToday()).toEqual({ day: '2026-03-15', screens: {} });
});

test('holds sixty names, and numbers of five digits', async () => {
  // The record is full with sixty names, and s0 is at its highest number. So s0 stays at 99999, s1
  // goes from 1 to 2, and the new name finds no room.
  const screens = Object.fromEntries(Array.from({ length: 60 }, (_, n) => [`s${n}`, n === 0 ? 99_999 : 1]));
  await writePreference('usage.day', { day: '2026-03-14', screens });
  for (const path of ['/s0', '/s1', '/new']) counting.countScreen(path);
  await settled();
  expect((await counting.usageToday()).screens).toEqual({ ...screens, s1: 2 });
});

test('sends at most every fifteen minutes, and always when the app is left', async () => {
  await sending.sendUsage('es', false);
  // One minute too early, so the second sending is skipped and the count of calls stays at 1.
  jest.advanceTimersByTime(14 * MINUTE);
  await sending.sendUsage('es', false);
  expect(call).toHaveBeenCalledTimes(1);
  await sending.sendUsage('es', true);
  expect(call).toHaveBeenCalledTimes(2);
  // Counted from the forced sending at minute 14, which starts the fifteen minutes anew.
  jest.advanceTimersByTime(15 * MINUTE);
  await sending.sendUsage('es', false);
  expect(call).toHaveBeenCalledTimes(3);
  // All three calls carry the same install, which is also the one that is stored.
  const installs = new Set(call.mock.calls.map(([, parameters]) => parameters.p_install));
  expect(installs).toEqual(new Set([await readPreference('usage.install', '')]));
});

test('adds what was logged as far as there is room, and does without when that fails', async () => {
  // With 59 of 60 names taken there is room for one more: sleep comes first and gets it, feed is
  // left out.
  const events = Object.fromEntries(Array.from({ length: 59 }, (_, n) => [`e${n}`, 1]));
  await writePreference('usage.day', { day: '2026-03-14', screens: {}, events });
  const state = { babies: 1 };
  await sending.sendUsage('es', true, async () => ({ state, entries: { sleep: 4, feed: 2 } }));
  expect(lastSent()).toMatchObject({ p_state: state, p_events: { ...events, 'entry.sleep': 4 } });
  expect(lastSent()?.p_events).not.toHaveProperty(['entry.feed']);
  // The entries are added only to what is sent. In the stored record they would take up room and
  // be there again at the next sending.
  expect((await counting.usageToday()).events).toEqual(events);

  // A summary that fails must not hold up the counts: they go out with an empty state.
  await sending.sendUsage('es', true, () => Promise.reject(new Error('no diary')));
  expect(lastSent()).toMatchObject({ p_state: null, p_events: events });
});
