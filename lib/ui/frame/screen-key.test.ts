/*
 * Feeds addresses to `screenKey` and compares the names. The last two rows give null: a colon
 * isn't allowed in a key, and 41 characters are one over the limit.
 */
import { screenKey } from './screen-key';

test.each([
  ['/', 'home'],
  ['/(tabs)', 'home'],
  ['/(tabs)/history', 'history'],
  ['/entry/sleep?id=5b0c', 'entry/sleep'],
  ['/food/0b9c6a4e-1f6d-4c0e-9a53-2d1f0a7e5b11', 'food/id'],
  ['/pregnancy/week/12', 'pregnancy/week'],
  ['/photos/12', 'photos/id'],
  ['/Child', 'child'],
  // An invitation's code lets whoever knows it into the family.
  ['/invite/KXW7PQ', 'invite/id'],
  ['/invitar/baby', 'invitar/id'],
  ['/food/custom:1', null],
  [`/${'x'.repeat(41)}`, null],
])('%s is counted as %s', (path, key) => {
  expect(screenKey(path)).toBe(key);
});
