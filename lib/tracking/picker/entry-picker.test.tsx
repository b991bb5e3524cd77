/*
 * Walks through the picker as a user would: open health, go back, choose milk, then open health
 * again and choose a vaccine. The router's replace is spied on, so a choice is checked by the
 * route it asks for.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';

import { takeBackButton } from '@/platform/screen/back-button';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { EntryPicker } from './entry-picker';

// The mock has to return a function, because the picker's effect hands that result to React as its
// cleanup.
jest.mock('@/platform/screen/back-button', () => ({ takeBackButton: jest.fn(() => jest.fn()) }));

const button = (name: string) => screen.getByRole('button', { name });

test('health has choices of its own, which the back button leaves first', async () => {
  const replace = jest.spyOn(router, 'replace').mockReturnValue();
  const { db } = await openDiary();
  await render(
    <InApp db={db}>
      <EntryPicker kinds={['feed', 'health']} />
    </InApp>,
  );
  await fireEvent.press(button('Health'));
  expect(button('Milk')).toBeDisabled();
  // The latest call holds the handler that was registered when health opened.
  const [onBack] = jest.mocked(takeBackButton).mock.lastCall!;
  await act(async () => onBack());
  await fireEvent.press(button('Milk'));
  expect(replace).toHaveBeenLastCalledWith('/entry/feed?section=milk');

  await fireEvent.press(button('Health'));
  await fireEvent.press(button('Vaccine'));
  expect(replace).toHaveBeenLastCalledWith('/entry/health?type=vaccine');
});
