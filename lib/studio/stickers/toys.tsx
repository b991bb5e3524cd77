/*
 * Draws four toys as layered SVG paths. A builder for each kind turns the theme into parts on a
 * 100-unit box, and Toy paints them in list order, so a later part covers an earlier one.
 */
import { Ellipse, Path } from 'react-native-svg';

import type { Theme } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { galleryPalette } from '../bunting/gallery';
import { times } from '../drawings/lists';
import { ink, Outlined } from '../drawings/outline';
import { disc, oval, onCircle, roundedBox, star } from '../drawings/paths';

/** A path in a box of 100 units and its colour, from back to front. */
type Part = [path: string, color: string];

const TOYS = { cake, ball, rings, block };

/**
 * The ball's highlight comes after its parts and apart from them, because a Part has no place for
 * opacity.
 */
export function Toy({ kind, size }: { kind: keyof typeof TOYS; size: number }) {
  const theme = useTheme();
  const { surface } = theme.colors;
  const parts = TOYS[kind](theme);
  return (
    <Outlined size={size} box={100} outline={surface} rim={12}>
      {(paint, stroke) => (
        <>
          {parts.map(([path, color], index) => (
            <Path key={index} d={path} {...ink(paint(color), stroke)} />
          ))}
          {kind === 'ball' && <Ellipse cx={34} cy={30} rx={10} ry={6} fill={surface} opacity={0.4} />}
        </>
      )}
    </Outlined>
  );
}

function cake({ colors }: Theme): Part[] {
  const { feed, firsts, growth, health, sleep } = colors.activity;
  // Each tier overlaps the one below by 2 units: the middle one spans 46 to 68, and the lowest
  // starts at 66.
  return [
    [oval(50, 92, 44, 6), health.base],
    [roundedBox(14, 66, 72, 24, 5), sleep.base],
    [roundedBox(22, 46, 56, 22, 5), growth.base],
    [roundedBox(30, 28, 40, 20, 5), feed.soft],
    [times(6, (i) => disc(20 + 12 * i, 67, 2.6)).join(''), firsts.base],
    [times(4, (i) => disc(32 + 12 * i, 57, 3)).join(''), health.base],
    [roundedBox(47, 12, 6, 16, 2), sleep.depth],
    ['M50 1C53 5 54.5 7 54.5 9A4.5 4 0 0 1 45.5 9C45.5 7 47 5 50 1Z', firsts.base],
    [star(6, 30, 5) + star(10, 48, 5) + star(92, 34, 5) + star(88, 52, 5), health.depth],
  ];
}

function ball(theme: Theme): Part[] {
  const rim = (slice: number) => onCircle(50, 50, 44, 60 * slice).join(' ');
  // A slice runs from the centre to the rim, along a sixth of it and back. The arc's radius has to
  // equal the 44 in `rim`, or the edge leaves the circle.
  const slices = times(6, (j): Part => [
    `M50 50L${rim(j)}A44 44 0 0 1 ${rim(j + 1)}Z`,
    galleryPalette(theme, j).base,
  ]);
  // The hub covers the point where the six tips meet.
  return [...slices, [disc(50, 50, 8), theme.colors.surface]];
}

/**
 * The rings go from y 84 with a half-width of 36 up to y 32 with 16. Base and knob come later and
 * hide the pole's ends.
 */
function rings(theme: Theme): Part[] {
  const { firsts, health } = theme.colors.activity;
  return [
    [roundedBox(46, 18, 8, 70, 4), firsts.depth],
    ...times(5, (j): Part => [oval(50, 84 - 13 * j, 36 - 5 * j, 8), galleryPalette(theme, j).base]),
    [roundedBox(10, 88, 80, 9, 4), firsts.base],
    [disc(50, 16, 10), health.base],
  ];
}

function block({ colors }: Theme): Part[] {
  const { firsts } = colors.activity;
  // The last square lies 8 units inside the front, which leaves a frame.
  return [
    // Top and side reach behind the front, so that no gap shows at its round corners.
    ['M15.5 30L38 12H92L69 31L66 34Z', firsts.soft],
    ['M66 33L92 12V68L70 84.5L66 86Z', firsts.depth],
    [roundedBox(14, 28, 58, 58, 6), firsts.base],
    [roundedBox(22, 36, 42, 42, 4), colors.surface],
  ];
}
