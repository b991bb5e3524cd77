/*
 * Checks where likelyWaking puts its guess, with and without known wakings, and how it rounds.
 */
import { likelyWaking } from './wakings';

/**
 * Hours beyond 23 roll over into the next day, so at(30) is six in the morning and a night can be
 * written as 22 to 30.
 */
const at = (hours: number, minutes = 0, seconds = 0) => new Date(2025, 5, 1, hours, minutes, seconds);

test.each([
  ['the middle of the sleep', [], at(22), at(30), at(26)],
  ['the middle of the first of two equal halves', [at(26)], at(22), at(30), at(24)],
  ['the middle of the longest stretch', [at(23), at(24)], at(22), at(30), at(27)],
  ['a full minute, half of one counting as whole', [], at(22), at(22, 3), at(22, 2)],
  ['a time inside, when there is no full minute', [], at(22, 0, 10), at(22, 0, 30), at(22, 0, 10)],
])('a forgotten waking was likely at %s', (_, wakings, start, end, expected) => {
  expect(likelyWaking(wakings, start, end)).toEqual(expected);
});
