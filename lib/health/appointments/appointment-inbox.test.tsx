/*
 * Runs the inbox against a fake phone whose shared texts and clipboard the tests fill by hand.
 * Opening the app and coming back to it are the two moments at which the inbox looks, so openApp
 * does the first and returns a function for the second. What counts is how often the screen is
 * opened and the clipboard read.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { getStringAsync } from 'expo-clipboard';
import { router } from 'expo-router';
import { AppState } from 'react-native';

import { writePreference } from '@/data/diary/preferences';
import { MINUTE } from '@/data/time/dates';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { AppointmentInbox } from './appointment-inbox';

/**
 * The name has to begin with 'mock', or Jest refuses its use inside the factories below.
 */
const mockPhone = { shared: [] as string[], onShare: () => {}, copiedAt: null as number | null, copied: '' };

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }));
jest.mock('expo-clipboard', () => ({ getStringAsync: jest.fn(async () => mockPhone.copied) }));
jest.mock('@/platform/share/share-intent', () => ({
  shareIntent: {
    // Taking a text removes it, so a second look at the same share finds nothing.
    takeSharedText: async () => mockPhone.shared.pop() ?? null,
    clipLooksLikeDate: async () => mockPhone.copiedAt,
    addListener(_: string, listener: () => void) {
      mockPhone.onShare = listener;
      return { remove() {} };
    },
  },
}));

const MESSAGE = 'Cita mañana a las 10:30';
const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));
const opened = (text: string) => [{ pathname: '/appointment', params: { text } }];

/** Gives the way to come back to the app. */
async function openApp() {
  jest.clearAllMocks();
  // Set before rendering, to collect the listeners that the inbox registers.
  const listen = jest.spyOn(AppState, 'addEventListener');
  const { db } = await openDiary();
  await render(
    <InApp db={db}>
      <AppointmentInbox />
    </InApp>,
  );
  await settled();
  return async () => {
    // Each listener is called whatever its event, so the one for 'focus' runs too.
    await act(async () => listen.mock.calls.forEach(([, listener]) => listener('active')));
    await settled();
  };
}

test('a shared text opens the screen once, whether the app was closed or running', async () => {
  mockPhone.shared.push('first');
  const comeBack = await openApp();
  mockPhone.shared.push('second');
  // The share event and the return both ask for the text, and the one that comes second gets null.
  mockPhone.onShare();
  await comeBack();
  expect(jest.mocked(router.push).mock.calls).toEqual([opened('first'), opened('second')]);
});

test('the clipboard is read once for a fresh clip with a date, and the same text offered once', async () => {
  Object.assign(mockPhone, { copied: MESSAGE, copiedAt: null });
  const comeBack = await openApp();
  // Eleven minutes is too old and one minute is fresh, so the limit lies between them.
  mockPhone.copiedAt = Date.now() - 11 * MINUTE;
  await comeBack();
  expect(getStringAsync).not.toHaveBeenCalled();

  mockPhone.copiedAt = Date.now() - MINUTE;
  await comeBack();
  // Several listeners look on one return, and still the text is read once.
  expect(getStringAsync).toHaveBeenCalledTimes(1);
  await fireEvent.press(screen.getByRole('button', { name: 'View' }));
  expect(jest.mocked(router.push).mock.calls).toEqual([opened(MESSAGE)]);

  // A newer time with the same text: it was copied again, but is not offered again.
  mockPhone.copiedAt = Date.now();
  await comeBack();
  expect(screen.queryByRole('button', { name: 'View' })).toBeNull();
});

test('switched off, the clipboard is left alone', async () => {
  await writePreference('appointments.clipboard', false);
  // The clip is fresh and holds a date, so the preference alone keeps it from being read.
  Object.assign(mockPhone, { copied: MESSAGE, copiedAt: Date.now() + 1 });
  const comeBack = await openApp();
  await comeBack();
  expect(getStringAsync).not.toHaveBeenCalled();
});
