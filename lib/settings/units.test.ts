/*
 * Checks the unit converters in both directions, for metric and imperial units, and the text that
 * comes out, including the decimal sign of the language.
 */
import { poundsAndOunces, unitConverters } from './units';

const metric = unitConverters({ volumeUnit: 'ml', weightUnit: 'kg', lengthUnit: 'cm' }, 'en');
const imperial = unitConverters({ volumeUnit: 'oz', weightUnit: 'lb', lengthUnit: 'in' }, 'en');

// The rounding for display must not shift what is stored: 3456 g is 7.619 lb, shown as 7.62, which
// gives 3456.4 g and so 3456 again.
test.each([
  { converter: metric.weight, stored: 3456, shown: 3.456, text: '3.456\u00A0kg' },
  { converter: imperial.weight, stored: 3456, shown: 7.62, text: '7.62\u00A0lb' },
  { converter: metric.length, stored: 505, shown: 50.5, text: '50.5\u00A0cm' },
  { converter: imperial.length, stored: 505, shown: 19.88, text: '19.88\u00A0in' },
])('$stored is shown as $text and stored again as it was', ({ converter, stored, shown, text }) => {
  expect(converter.toDisplay(stored)).toBe(shown);
  expect(converter.fromDisplay(shown)).toBe(stored);
  expect(converter.format(stored)).toBe(text);
});

// Volumes typed in ounces come back unrounded: 4.1 times 29.5735 is about 121.25 ml.
test('volumes', () => {
  expect(metric.formatVolume(90)).toBe('90\u00A0mL');
  expect(metric.fromDisplayVolume(90)).toBe(90);
  expect(imperial.formatVolume(120)).toBe('4.1\u00A0oz');
  expect(imperial.fromDisplayVolume(4.1)).toBeCloseTo(121.25, 2);
});

test('numbers are written as the language does', () => {
  const { formatWeight } = unitConverters(
    { volumeUnit: 'ml', weightUnit: 'kg', lengthUnit: 'cm' },
    'ca',
  ).formatters;
  expect(formatWeight(3456)).toBe('3,456\u00A0kg');
});

// Rounding is done on the total of ounces, so 15.99 lb makes 256 ounces and carries to 16 lb
// instead of showing 15 lb 16 oz.
test.each([
  [9.14, '9 lb 2 oz'],
  [9.875, '9 lb 14 oz'],
  [15.99, '16 lb 0 oz'],
])('%s lb come to %s', (pounds, text) => {
  expect(poundsAndOunces(imperial.weight.fromDisplay(pounds)).replaceAll('\u00A0', ' ')).toBe(text);
});
