/*
 * Checks how lines are balanced to a width and where non-breaking spaces go.
 */
import { balanceLines, noOrphan, wellBroken } from './line-breaks';

// At 17, "Leo is six months old" needs two lines; both still fit at 10, while 9 would take three.
// A balloon counts as one character, though it is two UTF-16 units.
test.each([
  ['Hello, Ana!', 17, ['Hello, Ana!']],
  ['Leo is six months old', 17, ['Leo is six', 'months old']],
  ['One\nand  two', 17, ['One', 'and two']],
  ['Hip hurraaaaaaay', 8, ['Hip', 'hurraa', 'aaaaay']],
  ['Hello, Anne-Sophie-Charlotte!', 17, ['Hello,', 'Anne-Sophie-', 'Charlotte!']],
  ['Jean-Maximilianus', 8, ['Jean-', 'Maximi', 'lianus']],
  ['🎈🎈🎈 🎈🎈🎈🎈', 8, ['🎈🎈🎈 🎈🎈🎈🎈']],
])('balances %j in lines of %i', (text, chars, lines) => {
  expect(balanceLines(text, chars)).toEqual(lines);
});

test('ties only the last word to its neighbour', () => {
  expect(noOrphan('All of it is kept.')).toBe('All of it is\u00a0kept.');
  expect(noOrphan('Hello')).toBe('Hello');
});

test('keeps a number with what it counts', () => {
  expect(wellBroken('En marcha · 20 ratos de ejercicio')).toBe('En marcha · 20\u00a0ratos de\u00a0ejercicio');
});
