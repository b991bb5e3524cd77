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
  await act(() => jest.advanceTimersByTime(20 * MINUTE));
  await screen.rerender(show('visible'));
  screen.getByText(`now ${20 * MINUTE}`);
  screen.getByText(`minute ${20 * MINUTE}`);
});
