/*
 * Takes the splash through both of its ends on a fake clock: first by time, with an early touch
 * that has no effect, then by a touch once it is ready.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { AnimatedSplash } from './animated-splash';

test('the splash goes by itself or at a touch, but no touch ends it before the screens are ready', async () => {
  jest.useFakeTimers();
  const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
  // It has no name to look for.
  const covered = () => screen.toJSON()?.children?.length === 2;
  const splash = (ready: boolean) => (
    <AnimatedSplash ready={ready} onShown={() => undefined}>
      <Text>Home</Text>
    </AnimatedSplash>
  );
  const touch = () => fireEvent(screen.getByText('Home'), 'touchStart');

  await render(splash(false));
  await touch();
  await wait(5000);
  expect(covered()).toBe(true);
  await screen.rerender(splash(true));
  // The delay of 650 ms is over, but the cover stays mounted until its fade ends too.
  await wait(700);
  expect(covered()).toBe(true);
  await wait(400);
  expect(covered()).toBe(false);

  // A fresh mount forgets that the splash was gone.
  await screen.unmount();
  await render(splash(true));
  await wait(700);
  expect(covered()).toBe(true);
  await touch();
  expect(covered()).toBe(false);
});
