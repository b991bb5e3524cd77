/*
 * Splits a card's text into medicines: blank lines fall away, and only the first spaced dash parts
 * name from dose.
 */
import { splitMeds } from './card-lists';

test('a card holds a medicine a line, with or without its dose', () => {
  const text = '\n  Vitamina D — 3 gotas \nHierro\n\nApiretal — 2 ml — cada 6 h\n';
  expect(splitMeds(text)).toEqual([
    { name: 'Vitamina D', dose: '3 gotas' },
    { name: 'Hierro', dose: '' },
    { name: 'Apiretal', dose: '2 ml — cada 6 h' },
  ]);
  expect(splitMeds(undefined)).toEqual([]);
});
