/*
 * Types into an amount field and presses its step buttons, then checks the text it shows and the
 * amounts it reports. Form hands each reported amount back as the value, so the tests also show
 * whether that overwrites what was typed.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { i18n } from '@/i18n/i18n';

import { ThemeProvider } from '../theme/theme-context';
import { AmountField } from './amount-field';

const reported = jest.fn();

function Form({ start, step }: { start: number; step: number }) {
  const [value, setValue] = useState(start);
  const report = (next: number) => {
    reported(next);
    setValue(next);
  };
  return <AmountField label="Weight" value={value} step={step} onChange={report} />;
}

async function show(start: number, { step = 1, language = 'en' } = {}) {
  // The language is shared by all tests, so it is set each time, also to the default, before the
  // field renders.
  await act(() => i18n.changeLanguage(language));
  await render(<Form start={start} step={step} />, { wrapper: ThemeProvider });
}

const input = () => screen.getByLabelText('Weight');
const text = () => input().props.value;
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

beforeEach(() => reported.mockClear());

// 1.1 + 0.05 is slightly more than 1.15 in floating point, and 2.37 + 1 is expected as 3.4, so
// results are rounded. Below zero they stop at 0, which is reported even if it was 0 already.
test.each([
  [12, 5, '+5', 17],
  [1.1, 0.05, '+0.05', 1.15],
  [2.37, 1, '+1', 3.4],
  [0.3, 0.5, '−0.5', 0],
  [0, 1, '−1', 0],
])('%d in steps of %d: %s gives %d', async (start, step, sign, result) => {
  await show(start, { step });
  await press(`Weight ${sign}`);
  expect(reported.mock.calls).toEqual([[result]]);
});

test.each(['en', 'es', 'ca'])(
  'both separators can be typed in %s, and what is typed stays',
  async (language) => {
    await show(7, { language });
    for (const [typed, amount] of [
      ['1', 1],
      ['1.', 1],
      ['1.5', 1.5],
      ['1,50', 1.5],
      [',5', 0.5],
    ] as const) {
      await fireEvent.changeText(input(), typed);
      // "1." reports 1 but must stay "1.", or no decimals could be typed after it.
      expect([text(), reported.mock.lastCall]).toEqual([typed, [amount]]);
    }
  },
);

test('what is no amount is refused', async () => {
  await show(7);
  // 308 nines still make a finite number and 320 make Infinity; both are refused.
  for (const typed of ['1.2.3', '1,2.3', '-1', '1 0', '1e3', 'x', '9'.repeat(308), '9'.repeat(320)]) {
    await fireEvent.changeText(input(), typed);
    expect(text()).toBe('7');
  }
  expect(reported).not.toHaveBeenCalled();
});

test('a field without digits is 0, also with a separator left in it', async () => {
  await show(7);
  await fireEvent.changeText(input(), '.');
  expect([text(), reported.mock.lastCall]).toEqual(['.', [0]]);
  await fireEvent.changeText(input(), '');
  expect([text(), reported.mock.lastCall]).toEqual(['', [0]]);
});

test('a step replaces what was typed, in the separator of the language', async () => {
  await show(2.5, { step: 0.5, language: 'es' });
  expect(text()).toBe('2,5');
  await fireEvent.changeText(input(), '4.0');
  // The typed 4.0 counts as 4, and the sum is written anew with the Spanish comma.
  await press('Weight +0,5');
  expect(text()).toBe('4,5');
});
