/*
 * Checks `mergeNotes` with small texts: first plain merges from one known text, then those where
 * our own text was sent but no answer came, so that it stands among the texts before.
 */
import { LONGEST_TEXT } from '../values/longest-text';
import { mergeNotes } from './merge-notes';

/**
 * Fits by itself; the other text and a line break push it over the limit.
 */
const LONG = 'x'.repeat(LONGEST_TEXT);

test.each<[what: string, before: string, ours: string, theirs: string, merged: string | undefined]>([
  ['two first texts', '', 'ours', 'theirs', 'theirs\nours'],
  ['lines below', 'a', 'a\nours', 'a\ntheirs', 'a\ntheirs\nours'],
  ['a line beside a change', 'a', 'A', 'above\n\na\nbelow', 'above\n\nA\nbelow'],
  ['a line beside a deletion', 'a', 'a\nours', '', 'ours'],
  ['what theirs has already', '', 'ours', 'theirs\nours', 'theirs\nours'],
  ['what ours has already', 'a', 'a\ntheirs\nours', 'a\ntheirs', 'a\ntheirs\nours'],
  ['two changes of a line', 'a', 'ours', 'theirs', 'theirs\nours'],
  ['a word that only begins alike', 'a', 'ab\nours', 'a\ntheirs', 'ab\nours\ntheirs'],
  ['a line that is there once more', 'milk', 'milk\nnap\nmilk', 'milk\ntheirs', 'milk\ntheirs\nnap\nmilk'],
  ['more than a note can hold', '', LONG, 'theirs', undefined],
])('%s', (_, before, ours, theirs, merged) => {
  expect(mergeNotes([before], ours, theirs)).toBe(merged);
});

test.each([
  ['that never arrived', 'a\ntheirs', 'ours\ntheirs'],
  ['that they have replaced since', 'theirs', 'theirs'],
  ['that they have gone on with', 'ours\n\ntheirs', 'ours\n\ntheirs'],
])('a change that was sent without an answer, %s', (_, theirs, merged) => {
  // The second older text adds a blank line and a `b` that ours lacks; neither may change the
  // result.
  for (const before of ['a', 'a\n\nb']) expect(mergeNotes([before, 'ours'], 'ours', theirs)).toBe(merged);
});

test.each([
  ['that never arrived', 'a\n\ntheirs', 'a\n\ntheirs\nours\nmore'],
  ['of which they have taken something out since', 'a\n\nours\ntheirs', 'a\n\nours\ntheirs'],
])('lines that were added, and sent without an answer, %s', (_, theirs, merged) => {
  // Only adds to `a`, so just `ours` or `more` in their text shows that they have seen it. The
  // blank line both share proves nothing.
  const ours = 'a\n\nours\nmore';
  expect(mergeNotes(['a', ours], ours, theirs)).toBe(merged);
});
