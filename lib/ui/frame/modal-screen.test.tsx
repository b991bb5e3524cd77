/*
 * Renders the modal frame inside the app's providers with an opened diary and looks at it as a
 * user would, by role and text. It covers what disappears or locks in a read-only diary and how
 * help opens and closes. The last table calls `titleSize` directly and renders nothing.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';

import { writePreference } from '@/data/diary/preferences';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { Toggle } from '../form/toggle';
import { ChunkyButton } from '../kit/chunky-button';
import { nursery } from '../theme/nursery';
import { ModalScreen } from './modal-screen';
import { titleSize } from './title-size';

/**
 * `props` are spread last, so a test can replace the default title and footer. The toggle is there
 * to show whether the children are locked.
 */
async function show(props: Partial<ComponentProps<typeof ModalScreen>>) {
  const { db } = await openDiary();
  await render(
    <InApp db={db}>
      <ModalScreen title="Doctor" footer={<ChunkyButton label="Save" />} {...props}>
        <Toggle label="Remind me" value onChange={jest.fn()} />
      </ModalScreen>
    </InApp>,
  );
}

test.each([
  [undefined, { banner: false, footer: true, locked: false }],
  ['inline', { banner: true, footer: true, locked: false }],
  ['footer', { banner: true, footer: false, locked: false }],
  ['form', { banner: true, footer: false, locked: true }],
] as const)('a screen that writes %s, in a diary that can only be read', async (writes, expected) => {
  // Stored before the first render, so that the screen finds the restriction when it reads its
  // preferences.
  await writePreference('data.scope', { familyId: null, readOnly: true });
  await show({ writes });
  // Once the stored choices are read.
  await new Promise((resolve) => setTimeout(resolve));
  // Compared as one object, so a failing row shows all three results together. With `undefined`
  // nothing changes, although the diary is read-only.
  expect({
    banner: screen.queryByText('View only') !== null,
    footer: screen.queryByRole('button', { name: 'Save' }) !== null,
    locked: screen.queryByRole('switch', { name: 'Remind me', disabled: true }) !== null,
  }).toEqual(expected);
});

test('help opens below the title, and a press anywhere closes it', async () => {
  await show({ title: 'Next visits', help: 'When you are due' });
  expect(screen.getByRole('heading', { name: 'Next visits' })).toBeOnTheScreen();
  await fireEvent.press(screen.getByRole('button', { name: 'Help', expanded: false }));
  expect(screen.getByText('When you are due')).toBeOnTheScreen();
  // Two buttons are called Close, and the second is pressed here. If there were only one, the
  // press would be skipped and the last expectation would fail.
  const [, anywhere] = screen.getAllByRole('button', { name: 'Close' });
  if (anywhere) await fireEvent.press(anywhere);
  expect(screen.queryByText('When you are due')).toBeNull();
});

// Length and room both count: 18 characters get 26 in a room of 272 but 23 in 232. Up to 14
// characters stay at 30 in the wide room.
test.each([
  [0, 272, 30],
  [14, 272, 30],
  [18, 272, 26],
  [24, 272, 22],
  [18, 232, 23],
  [18, 216, 22],
])('a title of %i characters in a room of %i', (length, room, size) => {
  expect(titleSize('x'.repeat(length), room, nursery.light.fontSize)).toBe(size);
});
