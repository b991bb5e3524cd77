/*
 * Tests the toasts through a small app: `Host` hands the context out to the tests, and each
 * `Screen` stands for a screen with a bar at the bottom. Time is faked, so `pass` moves the timers
 * on by seconds.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { AccessibilityInfo, StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import type { TestInstance } from 'test-renderer';

import { ThemeProvider } from '../theme/theme-context';
import { ToastProvider, useToast, useToastObstacle } from './toast-context';

let toasts: ReturnType<typeof useToast>;
/**
 * Counts the runs of an effect that depends on `showToast`. It stays at one only while the
 * provider keeps handing out the same function.
 */
let effects: number;

function Screen({ obstacle }: { obstacle: number }) {
  const { showToast } = useToast();
  useToastObstacle(obstacle);
  useEffect(() => {
    effects += 1;
  }, [showToast]);
  return null;
}

function Host({ obstacles = [] }: { obstacles?: number[] }) {
  const context = useToast();
  useEffect(() => {
    toasts = context;
  }, [context]);
  // The height is the key, so going from `[80]` to `[80, 0]` keeps the first screen mounted and
  // adds a second. Heights in one list must differ.
  return obstacles.map((height) => <Screen key={height} obstacle={height} />);
}

/**
 * The bottom inset of 30 is where toasts stand when no screen has set an obstacle.
 */
const app = (obstacles?: number[]) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 30, left: 0 }}>
    <ThemeProvider>
      <ToastProvider>
        <Host obstacles={obstacles} />
      </ToastProvider>
    </ThemeProvider>
  </SafeAreaInsetsContext>
);

const show = (...toast: Parameters<typeof toasts.showToast>) => act(() => toasts.showToast(...toast));
const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => {
  jest.useFakeTimers();
  effects = 0;
});

afterEach(() => jest.useRealTimers());

test('a toast is replaced by the next one, which stays its own five seconds', async () => {
  await render(app([10]));
  await show('first');
  await pass(3);
  await show('second');
  expect(screen.queryByText('first')).toBeNull();
  // The second toast came at 3 s and ends at 8 s: it is there at 7.9 s and gone at 8.1 s.
  await pass(4.9);
  expect(screen.getByText('second')).toBeOnTheScreen();
  await pass(0.2);
  expect(screen.queryByText('second')).toBeNull();
  expect(effects).toBe(1);
});

test('a press on a button runs it once and hides the toast, but not the one that follows', async () => {
  await render(app());
  const undo = jest.fn(() => toasts.showToast('undone'));
  const edit = jest.fn();
  await show('saved', undo, { label: 'Edit', onPress: edit });
  await pass(1);
  await press('Undo');
  expect(undo).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('saved')).toBeNull();
  // Now 5.5 s after "saved" appeared, so its timer would have run out; it must not take "undone"
  // along.
  await pass(4.5);
  expect(screen.getByText('undone')).toBeOnTheScreen();

  await show('saved', undo, { label: 'Edit', onPress: edit });
  await press('Edit');
  expect(edit).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('saved')).toBeNull();
});

/**
 * Climbs from the text to the nearest ancestor with a bottom margin, the view that `AboveObstacle`
 * places. A margin of 0 counts as found.
 */
function placeOf(element: TestInstance | null): number {
  const { marginBottom } = StyleSheet.flatten(element?.props.style) ?? {};
  return marginBottom ?? placeOf(element?.parent ?? null);
}

test('a toast stands above the bar of the screen that came last', async () => {
  const gap = 8;
  const bottom = () => placeOf(screen.getByText('saved')) - gap;
  const { rerender } = await render(app([80]));
  await show('saved');
  expect(bottom()).toBe(80);
  // A height of 0 is an obstacle too and must not fall back to the inset of 30.
  await rerender(app([80, 0]));
  expect(bottom()).toBe(0);
  // The screen with 80 goes after the other has set its own height, so its cleanup must leave that
  // one alone.
  await rerender(app([0]));
  expect(bottom()).toBe(0);
  await rerender(app([]));
  expect(bottom()).toBe(30);
});

test('a success takes away what told of a failure, and nothing that was shown since', async () => {
  await render(app());
  const attempt = (task: () => unknown) => act(() => toasts.tryTo(task, () => 'failed'));
  const fail = () => {
    throw new Error();
  };
  await attempt(fail);
  expect(screen.getByText('failed')).toBeOnTheScreen();
  await attempt(() => undefined);
  expect(screen.queryByText('failed')).toBeNull();

  // The failure is replaced by "saved" while the second task runs. A success removes only the
  // toast of the failure known when its task began, so "saved" outlasts this success and the next.
  await attempt(fail);
  await attempt(() => toasts.showToast('saved'));
  expect(screen.getByText('saved')).toBeOnTheScreen();
  await attempt(() => undefined);
  expect(screen.getByText('saved')).toBeOnTheScreen();
  // What fails and tells of it inside of another task.
  await attempt(() => toasts.tryTo(fail, () => 'failed within'));
  expect(screen.getByText('failed within')).toBeOnTheScreen();
});

test('a toast stays as long as the phone is told to give its user', async () => {
  jest.spyOn(AccessibilityInfo, 'getRecommendedTimeoutMillis').mockResolvedValue(30_000);
  await render(app());
  await show('saved', () => undefined);
  // The recommended 30 s arrive only after the toast is shown, and its timer then starts again
  // with them. At 29 s Undo can still be pressed.
  await pass(29);
  await press('Undo');
  await show('saved');
  await pass(31);
  expect(screen.queryByText('saved')).toBeNull();
});

test('the same words again are a new toast, which screen readers read out too', async () => {
  await render(app());
  await show('saved');
  const first = screen.getByText('saved');
  await show('saved');
  // The old element itself must be gone: an update in place would leave the same text there, with
  // nothing new to read out.
  expect(first).not.toBeOnTheScreen();
  expect(screen.getByText('saved')).toBeOnTheScreen();
});
