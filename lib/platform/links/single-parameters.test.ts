/*
 * Checks that the first value of a repeated parameter wins, that the order stays, and that
 * repetitions after `#` are left alone.
 */
import { singleParameters } from './single-parameters';

test.each([
  ['/entry/feed', '/entry/feed'],
  ['/entry/feed?id=1&section=milk#top', '/entry/feed?id=1&section=milk#top'],
  ['zelto://entry/feed?id=1&id=2&section=milk&id=3', 'zelto://entry/feed?id=1&section=milk'],
  ['/auth-callback#code=1&code=2', '/auth-callback#code=1&code=2'],
])('%s has each parameter once', (address, result) => {
  expect(singleParameters(address)).toBe(result);
});
