/*
 * Checks where a Spanish date may break, by rendering it in windows of different widths and letter
 * sizes and splitting the result at its plain spaces.
 */
import { render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';

import { ThemeProvider } from '../theme/theme-context';
import { AppText } from './app-text';

const DATE = calendarText(new Date(2026, 8, 16), 'date', 'es');

// "16 de septiembre" has 16 characters: at × 1.3 half a line holds that many on 412 px but not on
// 320 px.
test.each([
  { fontScale: 1, width: 320, lines: ['16 de septiembre', 'de 2026'] },
  { fontScale: 1.3, width: 412, lines: ['16 de septiembre', 'de 2026'] },
  { fontScale: 1.3, width: 320, lines: ['16', 'de', 'septiembre', 'de 2026'] },
  { fontScale: 2, width: 360, lines: ['16', 'de', 'septiembre', 'de 2026'] },
])('in letters × $fontScale on $width px a date may break at $lines', async ({ fontScale, width, lines }) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ fontScale, width, height: 640, scale: 2 });
  await render(<AppText>{DATE}</AppText>, { wrapper: ThemeProvider });
  const text = String(screen.getByText(/septiembre/).props.children);
  expect(text.split(' ').map((line) => line.replaceAll('\u00a0', ' '))).toEqual(lines);
});
