/*
 * Checks on a faked clock that both time hooks catch up after being hidden, and that the timer
 * behind the minute outlives the component that started it.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Activity } from 'react';
import { Text } from 'react-native';

import { MINUTE } from '@/data/time/dates';

import { useMinute } from './use-minute';
import { useNow } from './use-now';

function Clocks() {
  return (
    <>
      <Text>{`now ${useNow()}`}</Text>
      <Text>{`minute ${useMinute()}`}</Text>
    </>
  );
}

const show = (mode: 'visible' | 'hidden') => (
  <Activity mode={mode}>
    <Clocks />
  </Activity>
);

test('what comes back after a while tells the time at once', async () => {
  jest.useFakeTimers({ now: 0 });
  await render(show('visible'));
  await screen.rerender(show('hidden'));
  // A hidden `Activity` keeps its state but has its effects cleaned up, so the right time below
  // has to come from the look taken on subscribing again.
  await act(() => jest.advanceTimersByTime(20 * MINUTE));
  await screen.rerender(show('visible'));
  screen.getByText(`now ${20 * MINUTE}`);
  screen.getByText(`minute ${20 * MINUTE}`);
});

test('the minute goes on for who still asks when another has left', async () => {
  jest.useFakeTimers({ now: MINUTE / 2 });
  const Minute = () => <Text>{`minute ${useMinute()}`}</Text>;
  const leaving = await render(<Minute />);
  await render(<Minute />);
  await leaving.unmount();
  for (const minute of [1, 2]) {
    // From half past minute 0, the two steps end at 1.5 and 2.5 minutes, which show as minutes 1
    // and 2.
    await act(() => jest.advanceTimersByTime(MINUTE));
    screen.getByText(`minute ${minute * MINUTE}`);
  }
});
