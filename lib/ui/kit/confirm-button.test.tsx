/*
 * Checks that an armed ConfirmButton falls back to its first label when the user has been away.
 * One press arms it, then one of two ways of leaving is played, and the first label must be back.
 * Screen focus is mocked by hand, while the return from another app goes through the listeners
 * registered on AppState.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { ThemeProvider } from '../theme/theme-context';
import { ConfirmButton } from './confirm-button';

/**
 * Jest lifts the mock below above the imports, and lets its factory use an outer variable only if
 * the name begins with "mock".
 */
const mockLeave = jest.fn<void, [focused: boolean]>();

jest.mock('@/platform/screen/screen-focus', () => ({
  useScreenFocus: () => ({
    isFocused: () => true,
    subscribe(listener: (focused: boolean) => void) {
      // Keeps the button's own listener as the implementation, so that calling mockLeave(false)
      // later tells the button that its screen has lost focus.
      mockLeave.mockImplementation(listener);
      return () => undefined;
    },
  }),
}));

/**
 * Calls each listener registered on AppState so far as if the app had just become active. It needs
 * the button to be mounted first, since its effect registers the listener.
 */
const comeBack = () =>
  jest.mocked(AppState.addEventListener).mock.calls.forEach(([, listener]) => listener('active'));

test.each([
  ['on another screen', () => mockLeave(false)],
  ['in another app', comeBack],
])('asks anew whoever has been %s since the first press', async (_place, leave) => {
  const button = (
    <ConfirmButton variant="secondary" label="Back" confirmLabel="Yes, go back" onConfirm={jest.fn()} />
  );
  await render(button, { wrapper: ThemeProvider });
  await fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(screen.getByRole('button', { name: 'Yes, go back' })).toBeOnTheScreen();
  // The listeners set state outside of any event, so act has to flush the new render before the
  // label is read.
  await act(async () => leave());
  expect(screen.getByRole('button', { name: 'Back' })).toBeOnTheScreen();
});
