/*
 * Presses a rendered button and counts what reaches `onPress` and the mocked vibration, on phones
 * where vibrating works or fails and on a disabled button.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { impactAsync } from 'expo-haptics';

import { ThemeProvider } from '../theme/theme-context';
import { ChunkyButton } from './chunky-button';

jest.mock('expo-haptics', () => ({
  impactAsync: jest.fn(),
  ImpactFeedbackStyle: { Light: 'light' },
}));

const impact = jest.mocked(impactAsync);

async function pressed(props: { disabled?: boolean }): Promise<number> {
  const onPress = jest.fn();
  await render(<ChunkyButton label="Save" onPress={onPress} {...props} />, { wrapper: ThemeProvider });
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  return onPress.mock.calls.length;
}

// The button vibrates before it calls `onPress`, so an error thrown there and not caught would
// lose the press. Failure is tried both as a rejected promise and as an immediate throw.
test.each([
  ['vibrates', () => Promise.resolve()],
  ["can't vibrate", () => Promise.reject(new Error('no motor'))],
  [
    'knows nothing of vibrating',
    () => {
      throw new Error('not available');
    },
  ],
])('works on a phone that %s', async (_, vibrate) => {
  impact.mockClear().mockImplementation(vibrate);
  expect(await pressed({})).toBe(1);
  expect(impact).toHaveBeenCalledTimes(1);
});

test('does nothing while disabled, and says so', async () => {
  // The mock is shared by the whole file, so calls from the cases above must not count here.
  impact.mockClear();
  expect(await pressed({ disabled: true })).toBe(0);
  expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled();
  expect(impact).not.toHaveBeenCalled();
});
