/*
 * Runs the sound player against fake loops and a fake clock: fading, timers, pauses and starts
 * that overtake each other. The player's state lives in its module and is shared by the tests, so
 * each one has to leave it silent and at the usual volume. Tests either let timers run with the
 * clock or move the clock alone, as when the app is in the background.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { MINUTE } from '@/data/time/dates';
import { loops } from '@tests/fake-audio';

import { playSound, setTimer, setVolume, stopSound, togglePause, useSound } from './sound-player';

jest.mock('@/platform/sound/audio-loop', () => jest.requireActual('@tests/fake-audio').fakeAudio);

const SECOND = 1000;
/**
 * The player adds its listener once, while it is imported, so the first recorded call holds it.
 */
const [, onAppState] = jest.mocked(AppState.addEventListener).mock.calls[0]!;

/** The clock goes on, and with it the app's timers, or without them, as in the background. */
const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
const passAsleep = (ms: number) => jest.setSystemTime(Date.now() + ms);

async function open() {
  const { result } = await renderHook(useSound);
  const start = async (minutes = 30) => {
    await act(() => playSound('white', 'White noise', minutes));
    const loop = loops.at(-1)!;
    // Until a loop has reported that it plays, the player ignores its reports of a pause.
    await act(async () => loop.report('playing'));
    return loop;
  };
  return { sound: () => result.current, start };
}

beforeEach(() => jest.useFakeTimers());

afterEach(async () => {
  await act(async () => {
    stopSound();
    // Stopping keeps the volume, so a test that changed it would otherwise pass it on to the next.
    setVolume(0.8);
  });
  jest.useRealTimers();
});

test('a sound fades over its last 20 seconds and then stops, also when it is paused', async () => {
  const { sound, start } = await open();
  const loop = await start();
  expect(sound()).toMatchObject({ playing: 'white', paused: false, endsAt: Date.now() + 30 * MINUTE });

  // Exactly 20 seconds are left, which isn't yet below the limit, so the volume is still full. Ten
  // seconds later it is 0.8 × 10 / 20 = 0.4.
  await pass(30 * MINUTE - 20 * SECOND);
  expect(loop.volume).toBe(0.8);
  await pass(10 * SECOND);
  expect(loop.volume).toBeCloseTo(0.4);
  // The fade goes on from the new volume: with 9 seconds left, the next ticks bring it to 0.27.
  await act(async () => setVolume(0.6));
  await pass(SECOND);
  expect(loop.volume).toBeCloseTo(0.6 * (9 / 20));

  await act(async () => togglePause());
  expect(loop.playing).toBe(false);
  // The end stays where it was during the pause, so the last 9 seconds run out and the loop is
  // released.
  await pass(9 * SECOND);
  expect(loop.released).toBe(true);
  expect(sound()).toMatchObject({ playing: null, paused: false, endsAt: null, volume: 0.6 });
  expect(sound().last).toEqual({ track: 'white', title: 'White noise' });
});

test('more time brings a fading sound back, and no timer lets it play on', async () => {
  const { sound, start } = await open();
  const loop = await start(5);
  await pass(5 * MINUTE - 5 * SECOND);
  expect(loop.volume).toBeCloseTo(0.2);

  // Setting the timer puts the full volume back at once, without waiting for a tick.
  await act(async () => setTimer(10));
  expect(loop.volume).toBe(0.8);
  expect(sound().endsAt).toBe(Date.now() + 10 * MINUTE);

  await act(async () => setTimer(0));
  await pass(600 * MINUTE);
  expect(sound()).toMatchObject({ playing: 'white', endsAt: null });
});

test.each([
  ['the player reports', () => loops.at(-1)!.report('playing')],
  ['the app is opened again', () => onAppState('active')],
])('a sound whose end passed while the timers were held back stops as soon as %s', async (_, happen) => {
  const { sound, start } = await open();
  const loop = await start();
  // No tick has run, so the report or the return to the app is what makes the player look at the
  // clock. One minute is left, and the sound goes on.
  passAsleep(29 * MINUTE);
  await act(async () => happen());
  expect(loop.playing).toBe(true);
  passAsleep(MINUTE);
  await act(async () => happen());
  expect(loop.released).toBe(true);
  expect(sound().playing).toBeNull();
});

test('a pause outside of the app shows, once the sound has been heard', async () => {
  const { sound } = await open();
  await act(() => playSound('waves', 'Waves', 0));
  const loop = loops.at(-1)!;
  const seen = [];
  for (const phase of ['paused', 'playing', 'paused', 'loading', 'playing'] as const) {
    await act(async () => loop.report(phase));
    seen.push(sound().paused);
  }
  // The first pause comes before the sound was heard and is ignored; loading changes nothing, so
  // the pause before it still shows.
  expect(seen).toEqual([false, false, true, true, false]);

  await act(async () => loop.report('failed'));
  expect(sound().playing).toBeNull();
});

test('of two quick starts only the second one plays, and a stop cancels both', async () => {
  const { sound, start } = await open();
  const first = await start();
  const before = loops.length;

  await act(async () => {
    // Each start raises the generation before it waits, so the first finds itself outdated and
    // never opens a loop.
    await Promise.all([playSound('pink', 'Pink noise', 5), playSound('brown', 'Brown noise', 10)]);
  });
  expect(first.released).toBe(true);
  expect(loops.slice(before).map(({ title }) => title)).toEqual(['Brown noise']);
  // A report from a loop that is no longer the current one must not pause its successor.
  await act(async () => first.report('paused'));
  expect(sound()).toMatchObject({ playing: 'brown', paused: false, minutes: 10 });

  await act(async () => {
    const starting = playSound('pink', 'Pink noise', 5);
    // The start is still waiting for its audio here; the stop raises the generation, and no loop
    // is added.
    stopSound();
    await starting;
  });
  expect(loops).toHaveLength(before + 1);
  expect(sound().playing).toBeNull();
});
