/*
 * Checks how CSV text is split into rows and when it is refused, and how bytes that aren't all
 * UTF-8 are decoded.
 */
import { atOnce } from '@/platform/runtime/in-slices';

import { parseCsv } from './csv';
import { utf8 } from './utf8';

test.each([
  ['\uFEFFa,b\nc\r\nd\re', [['a', 'b'], ['c'], ['d'], ['e']]],
  ['"a,\r\n""b""",""', [['a,\r\n"b"', '']]],
  ['a"b,c"d, e', [['ab,cd', ' e']]],
  [',,\n\na,', [['a', '']]],
])('splits %j', (text, rows) => {
  expect(atOnce(parseCsv(text))).toEqual(rows);
});

test.each(['a,"b\nc,d\n', 'a,"b""'])('refuses the open quote of %j', (text) => {
  expect(() => atOnce(parseCsv(text))).toThrow();
});

test('a Latin-1 letter swallows no separator, and leaves the rest UTF-8', () => {
  // In Latin-1 "é" is the single byte E9, which in UTF-8 opens a sequence of three and could so
  // take the comma with it.
  const bytes = Buffer.concat([Buffer.from('Zoé,1,ñ', 'latin1'), Buffer.from(',día 👶\uFFFD')]);
  expect(atOnce(utf8(bytes))).toBe('Zoé,1,ñ,día 👶\uFFFD');
});

test('no letter is cut between two blocks', () => {
  const text = '\uFEFF' + '👶é€'.repeat(20_000);
  expect(atOnce(utf8(Buffer.from(text)))).toBe(text);
});
