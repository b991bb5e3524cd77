/*
 * Checks that a lock around the form's fields stops every one of them from reporting a change. The
 * same helper renders all the fields, tries each way of changing them and returns the names of
 * those that answered. It runs first unlocked, which proves that its events do reach every field,
 * and then locked, where the same events must change nothing.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { nursery } from '../theme/nursery';
import { ThemeProvider } from '../theme/theme-context';
import { AmountField } from './amount-field';
import { Chip } from './chip';
import { FieldLock } from './field-lock';
import { NoteField } from './note-field';
import { QuickTimes } from './quick-times';
import { Segmented } from './segmented';
import { Select } from './select';
import { SizeSlider } from './size-slider';
import { TextField } from './text-field';
import { Toggle } from './toggle';
import { ToggleTile } from './toggle-tile';

const { feed } = nursery.light.colors.activity;
/**
 * One option is enough, because the handlers are expected to answer even when the value already
 * chosen is pressed again.
 */
const OPTIONS = [{ value: 'a', label: 'A' }];

/** Uses every field by finger, keyboard and screen reader, and tells which ones let it happen. */
async function changedFields({ locked }: { locked: boolean }): Promise<string[]> {
  const changed = new Set<string>();
  // Makes a handler that ignores what it is given and notes only the field's name. The set keeps a
  // name once, however many buttons of that field are pressed.
  const note = (field: string) => () => void changed.add(field);
  await render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <ThemeProvider>
        <FieldLock value={locked}>
          <Segmented options={OPTIONS} value="a" onChange={note('segments')} />
          <Toggle label="Toggle" value={false} onChange={note('toggle')} />
          <ToggleTile label="Tile" selected palette={feed} onPress={note('tile')} />
          <Chip label="Chip" selected onPress={note('chip')} />
          <QuickTimes onChoose={note('times')} />
          <AmountField label="Amount" value={1} step={1} onChange={note('amount')} />
          <TextField label="Text" value="" onChangeText={note('text')} />
          <NoteField label="Note" value="" onChange={note('note')} />
          <SizeSlider label="Size" value={0} color={feed.base} onChange={note('slider')} />
          <Select label="Select" options={OPTIONS} value="a" onChange={note('select')} />
        </FieldLock>
      </ThemeProvider>
    </SafeAreaInsetsContext>,
  );

  // getAllByRole throws when it finds nothing, so locked fields must still be there under their
  // roles. Pressing the combobox is also what opens the list for the radio step below.
  for (const role of ['tab', 'switch', 'button', 'combobox'] as const) {
    for (const element of screen.getAllByRole(role)) await fireEvent.press(element);
  }
  // Typing is sent apart from the presses, since a press alone changes no text.
  for (const label of ['Amount', 'Text', 'Note'])
    await fireEvent.changeText(screen.getByLabelText(label), '3');
  const slider = screen.getByRole('slider');
  // The event is made by hand, so it brings its own preventDefault for a handler that calls it.
  await fireEvent(slider, 'keyDown', { nativeEvent: { key: 'ArrowUp' }, preventDefault: () => undefined });
  // queryAll and not getAll: under the lock the list stays closed, and having no options must not
  // fail the test.
  for (const option of screen.queryAllByRole('radio')) await fireEvent.press(option);
  return [...changed].sort();
}

test('fields can be used, and none of them while they are locked', async () => {
  // In alphabetical order, because the helper sorts its names. A new field needs its name here and
  // an element in the helper.
  const all = ['amount', 'chip', 'note', 'segments', 'select', 'slider', 'text', 'tile', 'times', 'toggle'];
  expect(await changedFields({ locked: false })).toEqual(all);
  // Takes the first form down, so that the second run finds only locked fields.
  await screen.unmount();
  expect(await changedFields({ locked: true })).toEqual([]);
  expect(screen.getByRole('switch')).toBeDisabled();
  expect(screen.getByRole('slider')).toBeDisabled();
});
