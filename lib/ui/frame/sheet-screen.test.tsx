/*
 * Drives `SheetScreen` through presses, with mocks in place of the real saving and deleting. The
 * tests cover saves that are running, refused or failed, a form that takes over the button, the
 * read-only diary and logging for several babies. Each one starts with a diary of its own from
 * `beforeEach`, which the helpers and `createBaby` share.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactElement, useState } from 'react';

import { ReadOnlyError } from '@/data/diary/data-state';
import { readPreference, writePreference } from '@/data/diary/preferences';
import type { ActivityKind } from '@/data/entry/entry';
import { createBaby } from '@/data/records/babies';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { Chip } from '../form/chip';
import { SwitchRow } from '../form/switch-row';
import { useSheetAction } from './sheet-action';
import { SheetScreen } from './sheet-screen';

let diary: Awaited<ReturnType<typeof openDiary>>;

beforeEach(async () => {
  diary = await openDiary();
  // Takes back the read-only scope that one of the tests stores, so that the order of the tests
  // doesn't matter.
  await writePreference('data.scope', null);
});

const show = (sheet: ReactElement) => render(<InApp db={diary.db}>{sheet}</InApp>);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('what is pressed while a save still runs does nothing, and a refused save can be tried again', async () => {
  // Keeps the reject function of each save, so the test decides when a save ends. Until then its
  // promise stays pending.
  const running: ((error: Error) => void)[] = [];
  const save = jest.fn(() => new Promise((_, refuse) => running.push(refuse)));
  const remove = jest.fn();
  await show(<SheetScreen kind="sleep" title="Sleep" onSave={save} onDelete={remove} />);

  // Only the first press gets through: the second Save and the Delete arrive while the save is
  // pending.
  await press('Save');
  await press('Save');
  await press('Delete');
  expect(save).toHaveBeenCalledTimes(1);
  expect(remove).not.toHaveBeenCalled();

  // Refuses the first save. `act` lets the sheet take in the rejection before the next press,
  // which would otherwise still be ignored.
  await act(async () => running[0]?.(new ReadOnlyError()));
  await press('Save');
  expect(save).toHaveBeenCalledTimes(2);
});

test('a save that fails says so, and can be tried again', async () => {
  const failure = new Error('disk full');
  const log = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // Only the first call rejects; the second returns undefined and so counts as a success.
  const save = jest.fn().mockRejectedValueOnce(failure);
  await show(<SheetScreen kind="sleep" title="Sleep" onSave={save} />);

  await press('Save');
  expect(await screen.findByText('Something went wrong. Try again.')).toBeOnTheScreen();
  // The message on the screen is a general one, so the real error has to reach the log. The first
  // argument is left open.
  expect(log).toHaveBeenCalledWith(expect.anything(), failure);
  await press('Save');
  expect(save).toHaveBeenCalledTimes(2);
  log.mockRestore();
});

test('a form that sets the button gets its press with its latest values, and gives it back', async () => {
  const finish = jest.fn();
  function Form() {
    const [count, setCount] = useState(0);
    // The task closes over `count`. After one press on More it must be called with 1; a sheet that
    // kept the first closure would pass 0.
    useSheetAction('Finish', () => finish(count));
    return <Chip label="More" selected={false} onPress={() => setCount(count + 1)} />;
  }
  const { rerender } = await show(
    <SheetScreen kind="feed" title="Feed">
      <Form />
    </SheetScreen>,
  );
  await press('More');
  await press('Finish');
  expect(finish).toHaveBeenCalledWith(1);

  // The same sheet without the form: unmounting it runs the cleanup of `useSheetAction`, which
  // sets the action back to null.
  await rerender(
    <InApp db={diary.db}>
      <SheetScreen kind="feed" title="Feed" />
    </InApp>,
  );
  expect(screen.queryByRole('button', { name: 'Finish' })).toBeNull();
});

test('a diary that can only be read shows the entry and nothing to change it with', async () => {
  await writePreference('data.scope', { familyId: null, readOnly: true });
  const change = jest.fn();
  await show(
    <SheetScreen kind="feed" title="Feed" onSave={jest.fn()} onDelete={jest.fn()}>
      <SwitchRow label="Burped" value onChange={change} />
    </SheetScreen>,
  );
  // Waits for the banner first. The queries below don't wait, and before the stored scope is read
  // they could still find the buttons.
  expect(await screen.findByText('View only')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
  expect(screen.queryByRole('button', { name: 'Delete' })).toBeNull();
  expect(screen.getByRole('switch', { name: 'Burped' })).toBeDisabled();
});

test('new entries can also be logged for the other babies who are born', async () => {
  await createBaby(diary.db, { name: 'Teo', sex: 'boy', birthDate: new Date(2025, 0, 1) });
  // Far enough ahead that Nil counts as unborn when the test runs, and so must not be offered.
  const due = '2099-01-01';
  await createBaby(diary.db, {
    name: 'Nil',
    sex: null,
    birthDate: new Date(due),
    pregnancy: { dueDate: due },
  });
  // Lists the labels of all switches, so an unexpected one for Nil fails the comparison too.
  // Without switches it is an empty list, not an error.
  const switches = () => screen.queryAllByRole('switch').map((row) => row.props.accessibilityLabel);
  const sheet = (kind: ActivityKind, onDelete?: () => void) => (
    <InApp db={diary.db}>
      <SheetScreen kind={kind} title="Entry" onDelete={onDelete} />
    </InApp>
  );
  const { rerender } = await render(sheet('feed'));
  const teo = await screen.findByRole('switch', { name: 'Also for Teo' });
  expect(switches()).toEqual(['Also for Teo']);
  await fireEvent.press(teo);
  expect(teo).toBeChecked();

  // Growth offers nobody else, and neither does a feed with `onDelete`, which here stands for an
  // entry that already exists.
  await rerender(sheet('growth'));
  expect(switches()).toEqual([]);
  await rerender(sheet('feed', jest.fn()));
  expect(switches()).toEqual([]);
  // The choice made on the feed sheet holds for another kind of entry as well, since it is kept as
  // a preference; the next line finds the one baby stored there.
  await rerender(sheet('sleep'));
  expect(screen.getByRole('switch', { name: 'Also for Teo' })).toBeChecked();
  expect(await readPreference('twins.alsoFor', [])).toHaveLength(1);
});
