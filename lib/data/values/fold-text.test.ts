/*
 * Each row holds three spellings that `foldText` must make equal, so their set has one member.
 */
import { foldText } from './fold-text';

test.each([
  ['PLÀTAN', 'plàtan', 'platan'],
  ['Piña', 'piña', 'pina'],
  ['Cigró', 'CIGRÓ', 'cigro'],
  ['Vitamina\u00a0D', 'vitamina d', 'Vitamina D'],
  ['Cow’s milk', "Cow's milk", 'cow´s milk'],
  ['Straße', 'STRAßE', 'straße'],
])('%s is found as %s and as %s', (...forms) => {
  expect(new Set(forms.map(foldText)).size).toBe(1);
});
