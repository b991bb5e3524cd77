/*
 * Replays short scripts of steps through the pure history functions and compares the outcome as
 * one string. A script is folded from START, and the result is printed as past, current look in
 * brackets, then future, which reads in order of time.
 */
import { type History, redone, stepped, undone } from './history';

const START: History<string> = { look: '0', past: [], future: [] };

/** `<` undoes, `>` redoes, and `b:title` changes to the look b by typing into the title. */
function after(steps: string): History<string> {
  return steps.split(' ').reduce((history, step) => {
    if (step === '<') return undone(history);
    if (step === '>') return redone(history);
    // A step without a colon leaves `key` undefined, and such a step never joins the one before
    // it.
    const [look = '', key] = step.split(':');
    return stepped(history, look, key);
  }, START);
}

test.each([
  ['each option is a step', 'a b', '0a[b]'],
  ['undo and redo walk the steps', 'a b c < < >', '0a[b]c'],
  ['there is nothing beyond either end', 'a < < > >', '0[a]'],
  ['a run of typing is one step', 'a:phrase b:phrase c:phrase <', '[0]c'],
  ['another field is another step', 'a:phrase b:title', '0a[b]'],
  ['an option ends a run of typing', 'a:title b c:title', '0ab[c]'],
  ['so does an undo', 'a b:title < c:title', '0a[c]'],
  ['a change ends what could be redone', 'a b < < c', '0[c]'],
  ['choosing what is chosen is no step', 'a b < a', '0[a]b'],
])('%s', (_, steps, expected) => {
  const { past, look, future } = after(steps);
  expect(`${past.join('')}[${look}]${future.join('')}`).toBe(expected);
});

test('the oldest of 51 steps is forgotten', () => {
  // The looks 1 to 51 follow '0', so the past would be 0 to 50; the cut to 50 drops '0'.
  const { past } = after(Array.from({ length: 51 }, (_, index) => index + 1).join(' '));
  expect([past.length, past[0]]).toEqual([50, '1']);
});
