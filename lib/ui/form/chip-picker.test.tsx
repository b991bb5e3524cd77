/*
 * Drives the picker through presses and typing, and compares the full list of calls each callback
 * got. The callbacks are mocks that change no props, so the picker stays as chosen until a test
 * rerenders it.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { t } from '@/i18n/i18n';

import { ThemeProvider } from '../theme/theme-context';
import { ChipPicker } from './chip-picker';

const onToggle = jest.fn();
const onCustomChange = jest.fn();
const onOpenSelected = jest.fn();

const OPTIONS = [
  { key: 'fever', label: 'Fever' },
  { key: 'cough', label: 'Cough' },
];

const picker = (more: Partial<ComponentProps<typeof ChipPicker>> = {}) => (
  <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <ThemeProvider>
      <ChipPicker
        title="Symptoms"
        options={OPTIONS}
        selected={['fever', 'gone']}
        onToggle={onToggle}
        custom={['Hiccups']}
        onCustomChange={onCustomChange}
        kind="health"
        addLabel="Another"
        addPlaceholder="Write it"
        {...more}
      />
    </ThemeProvider>
  </SafeAreaInsetsContext>
);
const show = (more?: Parameters<typeof picker>[0]) => render(picker(more));

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

// The mocks are shared, and calls left from one test would break the exact lists of the next.
beforeEach(() => jest.clearAllMocks());

// The last two columns list calls, each an array of its arguments: `[[['Hiccups', 'Red ear']]]` is
// one call with one array.
test.each([
  ['an own text', ' Red ear ', [], [[['Hiccups', 'Red ear']]]],
  ['an option in other letters', 'COUGH', [['cough']], []],
  ['an option that is chosen already', 'fever', [], []],
  ['an own text that is there already', 'hiccups', [], []],
  ['nothing', '  ', [], []],
])('adding %s', async (_, typed, toggled, changed) => {
  await show();
  await press('Another');
  await fireEvent.changeText(screen.getByPlaceholderText('Write it'), typed);
  await press(t('common.add'));
  expect(onToggle.mock.calls).toEqual(toggled);
  expect(onCustomChange.mock.calls).toEqual(changed);
});

test('chosen ones are counted, and a press takes them away', async () => {
  await show();
  // Fever and Hiccups count; the selected key "gone" matches no option and is left out.
  expect(screen.getByText('Symptoms · 2')).toBeOnTheScreen();
  await press('Fever');
  await press('Hiccups');
  expect(onToggle.mock.calls).toEqual([['fever']]);
  expect(onCustomChange.mock.calls).toEqual([[[]]]);
});

test('an own one that was taken away can come back, also when it is typed again', async () => {
  await show();
  // Plays the parent that accepted the removal; the chip must stay in sight, no longer chosen.
  await screen.rerender(picker({ custom: [] }));
  expect(screen.getByText('Symptoms · 1')).toBeOnTheScreen();
  await press('Hiccups');
  await press('Another');
  await fireEvent.changeText(screen.getByPlaceholderText('Write it'), 'Hiccups');
  await press(t('common.add'));
  // Both calls are alike because `custom` is still empty when the text is typed, so it isn't
  // turned down as a duplicate.
  expect(onCustomChange.mock.calls).toEqual([[['Hiccups']], [['Hiccups']]]);
});

test('where chosen ones can be opened, a press never takes them away', async () => {
  await show({ onOpenSelected });
  await press('Fever');
  await press('Hiccups');
  // An option is opened by its key, an own text by the text itself.
  expect(onOpenSelected.mock.calls).toEqual([['fever'], ['Hiccups']]);
  expect(onToggle).not.toHaveBeenCalled();
  expect(onCustomChange).not.toHaveBeenCalled();
});
