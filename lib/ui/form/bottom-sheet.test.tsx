/*
 * Checks when the sheet keeps its content and when it creates it anew. The tests play the parent
 * by rerendering with other props, and read from the text of `Draft` which mount they are looking
 * at.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { t } from '@/i18n/i18n';

import { ThemeProvider } from '../theme/theme-context';
import { BottomSheet } from './bottom-sheet';

const onClose = jest.fn();

/** Keeps what it was opened with, as a form does. */
function Draft({ of }: { of: string }) {
  // Later values of `of` are ignored, so new text appears only after a remount.
  const [draft] = useState(of);
  return <Text>{draft}</Text>;
}

const sheet = (visible: boolean, row = 'Choices', about?: string) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <ThemeProvider>
      <BottomSheet visible={visible} onClose={onClose} label={row} about={about}>
        <Draft of={row} />
      </BottomSheet>
    </ThemeProvider>
  </SafeAreaInsetsContext>
);
const content = () => screen.queryByText('Choices');

test('only asks to be closed, and goes when it is told to', async () => {
  const { rerender } = await render(sheet(true));
  await fireEvent.press(screen.getByRole('button', { name: t('common.close') }));
  expect(onClose).toHaveBeenCalledTimes(1);
  // The mock leaves `visible` on, so a press alone must not remove the content.
  expect(content()).toBeOnTheScreen();
  await rerender(sheet(false));
  // The content goes only once the slide out has finished, hence the wait.
  await waitFor(() => expect(content()).toBeNull());
  await rerender(sheet(true));
  expect(content()).toBeOnTheScreen();
});

test('for another row it has nothing left of the one before, however soon that is pressed', async () => {
  const { rerender } = await render(sheet(true, 'Paracetamol'));
  await rerender(sheet(false, 'Paracetamol'));
  expect(screen.getByText('Paracetamol')).toBeOnTheScreen();
  await rerender(sheet(true, 'Ibuprofen'));
  expect(screen.getByText('Ibuprofen')).toBeOnTheScreen();
  // No closing in between: the changed label, standing in for `about`, is enough to begin anew.
  await rerender(sheet(true, 'Iron'));
  expect(screen.getByText('Iron')).toBeOnTheScreen();
});

test('what was typed stays when only the name of the thing changes', async () => {
  const { rerender } = await render(sheet(true, 'No name', 'eva'));
  // `about` stays "eva", so the old draft survives the new label.
  await rerender(sheet(true, 'Eva', 'eva'));
  expect(screen.getByText('No name')).toBeOnTheScreen();
});
