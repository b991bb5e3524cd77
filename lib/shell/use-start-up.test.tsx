/*
 * Proves that the start-up depends on its time limits alone: everything it waits for is replaced
 * by promises that never settle, and the clock is moved by hand.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import type * as StartUp from './use-start-up';

/**
 * Jest lifts its mocks above the imports, and lets their factories use outside names only when
 * these begin with mock.
 */
function mockHanging() {
  return new Promise(() => undefined);
}
jest.mock('expo-font', () => ({ loadAsync: mockHanging }));
jest.mock('@/platform/database/key-value-store', () => ({ keyValueStore: { get: mockHanging } }));
jest.mock('@/platform/database/open-database', () => ({ openDatabase: mockHanging }));

test('the app opens though neither fonts nor settings nor the diary ever answer', async () => {
  jest.useFakeTimers();
  // Only now: it begins when it is read.
  const { useStartUp } = jest.requireActual<typeof StartUp>('./use-start-up');
  function App() {
    const { started, ready } = useStartUp();
    return <Text>{`started: ${started}, ready: ${ready}`}</Text>;
  }

  await render(<App />);
  screen.getByText('started: false, ready: false');
  // The fonts are given up on after 2000. The texts could take up to 5000, so the language has to
  // settle without its stored setting.
  await act(() => jest.advanceTimersByTimeAsync(2000));
  screen.getByText('started: true, ready: false');
  // The time that the screens get to settle before they take touches.
  await act(() => jest.advanceTimersByTimeAsync(120));
  screen.getByText('started: true, ready: true');
});
