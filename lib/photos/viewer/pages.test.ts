/*
 * Pins how a wanted page is brought into range, also without photos.
 */
import { nearestPage } from './pages';

test.each([
  ['2', 3, 2],
  ['7', 3, 2],
  ['-1', 3, 0],
  ['x', 3, 0],
  [undefined, 3, 0],
  ['1', 0, 0],
])('index %s of %i photos', (index, count, page) => {
  expect(nearestPage(index, count)).toBe(page);
});
