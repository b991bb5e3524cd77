/*
 * Runs the quick logging of the home against a diary database and checks what is stored, what Undo
 * brings back and what happens when two actions meet. A small `Home` component exposes the hook,
 * either through two buttons or through the variable `home`. `openHome` sets up a diary and
 * returns helpers that read the database directly, so the checks don't rest on what the screen
 * says.
 */
import { act, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { useEffect } from 'react';

import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { createEntry, listEntriesBetween, updateEntry } from '@/data/records/entries';
import { HOUR } from '@/data/time/dates';
import { findRunningSleep } from '@/editor/timers';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { press } from '@tests/open-screen';
import { whileBusy } from '@tests/while-busy';

import { useHomeLogging } from './home-logging';

// Jest moves this call above the imports, so the factory loads the fake itself instead of using an
// imported name.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

/**
 * What the hook returned last, for calls that have no button here.
 */
let home: ReturnType<typeof useHomeLogging>;

/** The sleep on the screen. */
let asleep: Entry<'sleep'>;

function Home({ baby }: { baby: Baby }) {
  const logging = useHomeLogging(baby);
  // Without a dependency list this runs after each render, so `home` doesn't keep functions of an
  // earlier one.
  useEffect(() => {
    home = logging;
  });
  return (
    <>
      <ChunkyButton label="Wet" onPress={logging.logWetDiaper} />
      <ChunkyButton label="Waking" onPress={() => logging.logWaking(asleep)} />
    </>
  );
}

/**
 * The minutes of one hour, which is also the range that `sleeps` reads.
 */
const at = (minute: number) => new Date(2025, 5, 1, 10, minute);

async function openHome() {
  const { db, baby, babyId } = await openDiary();
  await render(
    <InApp db={db}>
      <Home baby={baby} />
    </InApp>,
  );
  // Writes past the hook, as another screen might; a null `to` leaves the sleep running.
  const logSleep = (from: number, to: number | null) =>
    createEntry(db, {
      babyId,
      kind: 'sleep',
      startedAt: at(from),
      endedAt: to === null ? null : at(to),
      data: {},
    });
  return {
    db,
    logSleep,
    running: () => findRunningSleep(db, babyId),
    // Pairs of start and end, the latest sleep first.
    sleeps: async () => {
      const entries = await listEntriesBetween(db, babyId, at(0), at(59), ['sleep']);
      return entries.map(({ startedAt, endedAt }) => [startedAt, endedAt]);
    },
    // The range ends a second from now, so that an entry logged this instant falls within it.
    stored: () => listEntriesBetween(db, babyId, new Date(0), new Date(Date.now() + 1000)),
  };
}

const undo = () => press('Undo');
/**
 * `running` is the sleep the screen believes in, which a test may let go stale on purpose.
 */
const toggle = (minute: number, running: Entry<'sleep'> | null) =>
  act(() => home.confirmSleep(at(minute), running));

afterEach(() => jest.useRealTimers());

test('a sleep starts and ends, and Undo takes back either', async () => {
  const { logSleep, running, sleeps } = await openHome();
  await logSleep(0, 10);
  // Never before the end of the sleep before it.
  await toggle(5, null);
  expect(await sleeps()).toEqual([
    [at(10), null],
    [at(0), at(10)],
  ]);
  await toggle(30, await running());
  expect((await sleeps())[0]).toEqual([at(10), at(30)]);
  await undo();
  expect((await sleeps())[0]).toEqual([at(10), null]);

  // Undo belongs to the latest toast: it takes back the sleep begun at 50, and the end at 40
  // stays.
  await toggle(40, await running());
  await toggle(50, null);
  await undo();
  expect((await sleeps())[0]).toEqual([at(10), at(40)]);
});

test('a sleep that was ended elsewhere meanwhile is neither ended again nor followed by a new one', async () => {
  const { db, logSleep, running, sleeps } = await openHome();
  const id = await logSleep(0, null);
  const onScreen = await running();
  // Ends the sleep at 20 behind the back of the screen, so `onScreen` still says that it runs.
  await updateEntry(db, id, { endedAt: at(20) });
  await toggle(30, onScreen);
  expect(await sleeps()).toEqual([[at(0), at(20)]]);
  // Nothing was changed, so there is no toast and nothing to take back.
  expect(screen.queryByRole('button', { name: 'Undo' })).toBeNull();
});

test('a waking and its Undo keep what was noted on the sleep meanwhile', async () => {
  const { db, logSleep, running } = await openHome();
  const id = await logSleep(0, null);
  const onScreen = await running();
  // From here `onScreen` lacks the waking at minute 5. Two wakings afterwards show that the new
  // one was added to the stored entry and not to the stale copy.
  await updateEntry(db, id, { data: { wakings: [at(5).toISOString()] } });
  await act(() => home.logWaking(onScreen!));
  const wakings = (await running())!.data.wakings!;
  expect(wakings).toHaveLength(2);
  // The place is noted after the waking and before its Undo, which must remove one waking and
  // leave the rest alone.
  await updateEntry(db, id, { data: { wakings, place: 'crib' } });
  await undo();
  expect((await running())!.data).toEqual({ wakings: [at(5).toISOString()], place: 'crib' });
});

test('a sleep never ends before its start, and the next one runs though both began at once', async () => {
  const { logSleep, running } = await openHome();
  await logSleep(10, null);
  // An end at 5 for a sleep begun at 10 becomes 10, which leaves a sleep without length. The next
  // one starts a millisecond later, so the two starts differ and the new sleep is the one found
  // running.
  await toggle(5, await running());
  await toggle(5, null);
  expect(await running()).toMatchObject({ startedAt: new Date(at(10).getTime() + 1) });
});

test('a sleep that was forgotten is not stored as it is: its form asks when it was over', async () => {
  const { logSleep, running, sleeps } = await openHome();
  const id = await logSleep(0, null);
  // The sleep would have lasted 16 hours and a minute. It stays running in the diary, and the form
  // gets its id and the time of the press.
  const ended = new Date(at(1).getTime() + 16 * HOUR);
  await act(async () => home.confirmSleep(ended, await running()));
  expect(await sleeps()).toEqual([[at(0), null]]);
  expect(router.push).toHaveBeenCalledWith({
    pathname: '/entry/sleep',
    params: { id, ended: ended.toISOString() },
  });
});

test('a double press logs one diaper', async () => {
  // However slow the machine is, two presses in a row are then a double press.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  const { stored } = await openHome();
  await press('Wet');
  await press('Wet');
  // One entry in all: the second press was dropped, not stored and then removed.
  const [diaper, ...others] = await stored();
  expect(diaper).toMatchObject({ kind: 'diaper', data: { wet: true, dirty: false } });
  expect(others).toEqual([]);
  await undo();
  expect(await stored()).toEqual([]);
});

test.each([
  ['Waking', 'Wet'],
  ['Wet', 'Waking'],
])('%s and, before it is stored, %s: both count', async (first, second) => {
  const { db, logSleep, running, stored } = await openHome();
  await logSleep(0, null);
  // The button for a waking reads this when pressed, so it has to be set first.
  asleep = (await running())!;
  // Both presses come while the database is busy, so the second arrives before the first is
  // stored. Unlike a double press on one button, these are two different wishes, and neither may
  // swallow the other.
  await whileBusy(db, async () => {
    await press(first);
    await press(second);
  });
  expect((await running())!.data.wakings).toHaveLength(1);
  expect(await stored()).toMatchObject([{ kind: 'diaper' }, { kind: 'sleep' }]);
});
