/*
 * Gives the boxes a code, enters text or Backspace in one of them, and checks the code that is
 * handed on.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { ThemeProvider } from '@/ui/theme/theme-context';

import { CodeBoxes } from './code-boxes';

/**
 * Stands in the text column for a key press, which brings no text.
 */
const BACKSPACE = null;

// Boxes count from 1, as in their labels. In "a digit beside the one that was there", box 2 holds
// 2, so "29" adds 9 and the code becomes "19".
test.each([
  ['a pasted code with spaces', '', 1, '123 456', '123456'],
  ['a pasted code behind three digits', '123', 4, '987654', '123987'],
  ['a pasted code over a digit that it has too', '4', 1, '123456', '123456'],
  ['a digit beside the one that was there', '123456', 2, '29', '19'],
  ['the same digit again', '123456', 2, '22', '12'],
  ['a letter', '12', 3, 'x', undefined],
  ['Backspace on a digit', '123456', 5, BACKSPACE, '1234'],
  ['Backspace in an empty box', '1234', 5, BACKSPACE, '123'],
  ['Backspace at the start', '', 1, BACKSPACE, undefined],
])('%s', async (_what, value, box, text, next) => {
  const onChange = jest.fn();
  await render(
    <ThemeProvider>
      <CodeBoxes label="Digit" value={value} onChange={onChange} />
    </ThemeProvider>,
  );
  const input = await screen.findByLabelText(`Digit ${box}`);
  if (text === BACKSPACE) await fireEvent(input, 'keyPress', { nativeEvent: { key: 'Backspace' } });
  else await fireEvent.changeText(input, text);
  // Undefined means that `onChange` was not called at all.
  expect(onChange.mock.lastCall?.[0]).toBe(next);
});
