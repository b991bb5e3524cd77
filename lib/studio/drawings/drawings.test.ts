/*
 * Pins down exact results of the drawing helpers: the room a rim takes, the colours of a hat on a
 * given card, and the path strings of badges.
 */
import { nursery } from '@/ui/theme/nursery';

import { badgePath, scallop } from './badge-path';
import { hatColorsFor } from './hat';
import { outlined } from './outline';

test('a rim spills over the edges, and takes no place of its own', () => {
  expect(outlined(40, 100, undefined)).toEqual({ width: 40, height: 40, viewBox: '0 0 100 100' });
  // At size 100 a box of 50 has 2 pixels to a unit. The rim adds 5 units on each side, so 60 × 70
  // units become 120 × 140 pixels, and the margin of −10 takes the extra back from the layout.
  expect(outlined(100, 50, 'white', 1.2)).toEqual({
    width: 120,
    height: 140,
    viewBox: '-5 -5 60 70',
    style: { margin: -10 },
  });
});

test('a party hat never takes the colour of its card', () => {
  const { colors } = nursery.light;
  const { diaper, feed, firsts } = colors.activity;
  expect(hatColorsFor('dots', colors, 'diaper')).toMatchObject({ color: feed.depth, pom: firsts.depth });
  expect(hatColorsFor('dots', colors, 'firsts')).toMatchObject({ color: diaper.depth, pom: feed.depth });
});

test('badges are closed outlines that fill their square', () => {
  // The start, 89 points and the end make the 91 steps of `scallop`.
  expect(scallop(50)).toMatch(/^M100\.0 50\.0( L\d+\.\d \d+\.\d){89} L100\.0 50\.0 Z$/);
  expect(badgePath('square', 20)).toBe(
    'M7 0 L33 0 Q40 0 40 7 L40 33 Q40 40 33 40 L7 40 Q0 40 0 33 L0 7 Q0 0 7 0 Z',
  );
});
