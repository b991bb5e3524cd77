/*
 * Runs the scheduler on a fake clock that begins at 0, so that the times in `rounds` are
 * milliseconds since the start. `start` builds a fake exchange, a signal for changes and a
 * captured app state listener, and hands them to the tests as levers. A test then moves the clock
 * with `wait`, pulls the levers and compares when rounds began and what was reported. Rounds are
 * expected from the 2 s delay after a change, the 30 s tick and the 60 s of patience, so other
 * values there change the numbers here.
 */
import { AppState, type AppStateStatus } from 'react-native';

import { createSignal } from '@/platform/runtime/signal';

import { schedulePasses } from './schedule-passes';

// `queueMicrotask` stays real because the scheduler relies on its order: the first pass and the
// return to the foreground both wait for it.
beforeEach(() => jest.useFakeTimers({ now: 0, doNotFake: ['queueMicrotask'] }));
afterEach(() => jest.clearAllTimers());

const wait = (time: number) => jest.advanceTimersByTimeAsync(time);

/** Passes whose rounds take so long, one after the other; the rest take no time. */
async function start(...durations: number[]) {
  const rounds: number[] = [];
  const work = {
    async round() {
      rounds.push(Date.now());
      // Once the list is used up this is undefined, and the round ends without a timer.
      const duration = durations.shift();
      if (duration) await new Promise((resolve) => setTimeout(resolve, duration));
    },
    onSyncing: jest.fn(),
    onSuccess: jest.fn(),
    onFailure: jest.fn(),
  };
  const revisions = createSignal(0);
  const listen = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove() {} });
  AppState.currentState = 'active';
  const passes = schedulePasses(work, revisions);
  // The scheduler's own listener, called by hand in place of the system.
  const listener = listen.mock.lastCall![1] as (phase: AppStateStatus) => void;
  // Lets the microtask of the first pass run, so every test begins with a pass due at 2000.
  await wait(0);
  // The argument is evaluated first, so `currentState` already holds the new phase when the
  // listener runs.
  const turn = (phase: AppStateStatus) => listener((AppState.currentState = phase));
  return { rounds, work, revisions, passes, turn };
}

test('changes in a row make one pass, and a quiet app makes one every half minute', async () => {
  const { rounds, revisions } = await start();
  for (let change = 0; change < 3; change++) {
    await wait(500);
    revisions.set(1);
  }
  // The changes come at 500, 1000 and 1500, and each puts off the waiting pass: 1500 + 2000 =
  // 3500.
  await wait(60_000);
  // Rounded, since a tick asks through a second timer that may fire a millisecond later.
  expect(rounds.map((time) => Math.round(time / 100) * 100)).toEqual([3500, 30_000, 60_000]);
});

test('nothing waits in the background, nothing ticks there, and the return syncs at once', async () => {
  const { rounds, revisions, turn } = await start();
  turn('background');
  await wait(1000);
  revisions.set(1);
  await wait(99_000);
  turn('active');
  // Asks for a pass at 102,000, but the microtask queued by the return replaces it with one at
  // 100,000.
  revisions.set(1);
  await wait(3000);
  expect(rounds).toEqual([0, 1000, 100_000]);
});

test('requests during a pass add one round to it', async () => {
  const { rounds, work, passes } = await start(10_000);
  for (let request = 0; request < 3; request++) {
    await wait(3000);
    passes.requestSync(0);
  }
  // The requests at 3000, 6000 and 9000 only set one flag, so a single round follows when the
  // first ends at 12,000.
  await wait(10_000);
  expect(rounds).toEqual([2000, 12_000]);
  expect(work.onSyncing.mock.calls).toEqual([[true], [false]]);
});

test('a pass that hangs is overtaken after a minute, and its end leaves the newer one syncing', async () => {
  const { rounds, work, passes } = await start(68_000, 10_000);
  await wait(67_000);
  passes.requestSync(0);
  await wait(5000);
  // At 67,000 the first pass is 65 s old, past the 60 s of patience. The ticks at 30,000 and
  // 60,000 found it younger and started nothing.
  expect(rounds).toEqual([2000, 67_000]);
  // It is 72,000 now: the first pass ended at 70,000, the second runs until 77,000.
  expect(work.onSyncing).not.toHaveBeenCalledWith(false);
  await wait(6000);
  expect(work.onSyncing).toHaveBeenLastCalledWith(false);
});

test('a failure is told and not retried before the next occasion', async () => {
  const { work } = await start();
  const round = jest.spyOn(work, 'round').mockRejectedValue('offline');
  // Stops short of the tick at 30,000, which would be the next occasion.
  await wait(29_000);
  expect(round).toHaveBeenCalledTimes(1);
  expect(work.onFailure).toHaveBeenCalledWith('offline');
  expect(work.onSyncing).toHaveBeenLastCalledWith(false);
});

test('once stopped, a pass neither goes round again nor counts for whoever comes next', async () => {
  const { rounds, work, passes, revisions } = await start(5000);
  await wait(3000);
  passes.requestSync(0);
  // The request has to reach the running pass before the stop, or there would be no further round
  // to suppress.
  await wait(1);
  passes.stop();
  revisions.set(1);
  await wait(90_000);
  expect(rounds).toEqual([2000]);
  expect(work.onSuccess).not.toHaveBeenCalled();
});
