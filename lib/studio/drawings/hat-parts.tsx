/*
 * Draws party hats as loose SVG parts, to be put inside an `Svg` by the caller. `hatParts` finds a
 * kind's function in a table and calls it with three colours and a stroke. Filled shapes go
 * through `ink` and bare lines through `pen`, each adding the stroke to any width of its own, so
 * one drawing serves at every stroke. Within a hat, later parts cover earlier ones.
 */
import type { ReactNode } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';

import { rowOf } from './lists';
import { ink, pen } from './outline';
import { blossom, disc, star } from './paths';

/** In the order in which the menus offer them. */
export const HATS = [
  'crown',
  'dots',
  'stripes',
  'zigzag',
  'flowers',
  'bow',
  'grad',
  'nightcap',
  'santa',
] as const;

/**
 * `none` is kept out of `HATS` and has no drawing. Any other kind added to the list needs a row in
 * `PARTS`, or the types don't fit.
 */
export type HatKind = (typeof HATS)[number] | 'none';

export interface HatColors {
  color: string;
  /** Bands, stripes, dots and brims. */
  accent: string;
  /** Pompoms, jewels, tassels and the hearts of flowers. */
  pom: string;
}

type Parts = (colors: HatColors, stroke: number) => ReactNode;

const CONE = 'M22 10Q25 4 28 10L44.5 50Q46 54 42 55.5Q25 61 8 55.5Q4 54 5.5 50Z';

/**
 * The pattern lies over the cone and under the pompom. Nothing clips it, so its coordinates have
 * to stay inside the cone themselves.
 */
function cone({ color, pom }: HatColors, stroke: number, pattern: ReactNode) {
  return (
    <>
      <Path d={CONE} {...ink(color, stroke)} />
      {pattern}
      <Circle cx={25} cy={6} r={5} {...ink(pom, stroke)} />
    </>
  );
}

/**
 * Joined path strings make one `Path` of all the dots.
 */
const DOTS = disc(18, 47, 3) + disc(33, 49, 3) + disc(23.5, 25, 2.4) + disc(28, 36, 2.6);
const STRIPES = 'M20.5 25L27.5 21.5M15.5 38.5L31.5 31.5M11.5 51.5L35.5 41.5';
const ZIGZAGS = 'M17 31L21 35L25 31L29 35L33 31M11.5 45L16 49.5L20.5 45L25 49.5L29.5 45L34 49.5L38.5 45';

const PARTS: Record<Exclude<HatKind, 'none'>, Parts> = {
  dots: (colors, stroke) => cone(colors, stroke, <Path d={DOTS} {...ink(colors.accent, stroke)} />),
  stripes: (colors, stroke) => cone(colors, stroke, <Path d={STRIPES} {...pen(colors.accent, 4 + stroke)} />),
  zigzag: (colors, stroke) => cone(colors, stroke, <Path d={ZIGZAGS} {...pen(colors.accent, 3 + stroke)} />),
  // The 2 in `2 + stroke` is the shape's own stroke, there even when `stroke` is 0, and rounds its
  // points. The jewels sit 2 units above the three tips: the middle tip is at y 15, its jewel at
  // 13.
  crown: ({ color, accent, pom }, stroke) => (
    <>
      <Path
        d="M7 48L5 22Q11 32 16 34Q21 27 25 15Q29 27 34 34Q39 32 45 22L43 48Z"
        {...ink(color, 2 + stroke)}
      />
      <Rect x={4} y={45} width={42} height={8} rx={3} {...ink(accent, stroke)} />
      <Path d={disc(5, 20, 3.2) + disc(25, 13, 3.6) + disc(45, 20, 3.2)} {...ink(pom, stroke)} />
    </>
  ),
  // The brim comes after the cap to cover its lower edge: the cap ends at y 48, the brim spans 45
  // to 56. `pom` isn't used, as the ball takes the brim's colour.
  santa: ({ color, accent }, stroke) => (
    <>
      <Path
        d="M6 48C7 30 12 9 27 9C37 9 44 15 46.5 24L42 26Q39 21 35 21Q33 22 34 25C37 33 42 40 44 48Z"
        {...ink(color, stroke)}
      />
      <Rect x={3} y={45} width={44} height={11} rx={5.5} {...ink(accent, stroke)} />
      <Circle cx={44.3} cy={26} r={5.5} {...ink(accent, stroke)} />
    </>
  ),
  // The board is drawn over the cap, and the cord starts at the board's middle, (25, 31), before
  // it drops to the tassel.
  grad: ({ color, pom }, stroke) => (
    <>
      <Path d="M12 35H38V47Q25 55 12 47Z" {...ink(color, 2 + stroke)} />
      <Path d="M25 21L49 31L25 41L1 31Z" {...ink(color, 2 + stroke)} />
      <Path d="M25 31L43 33.5V45" {...pen(pom, 2 + stroke)} />
      <Circle cx={43} cy={47} r={3.2} {...ink(pom, stroke)} />
    </>
  ),
  nightcap: ({ color, accent, pom }, stroke) => (
    <>
      <Path
        d="M7 49C6 31 10 10 25 10C37 10 44 18 46.5 29L43.5 30Q40 22 34.5 21Q32 21.5 33 25C35 34 41 41 43 49Z"
        {...ink(color, stroke)}
      />
      <Path d={star(21, 32, 5.5, 2.7)} {...ink(accent, 1.2 + stroke)} />
      <Rect x={4} y={46} width={42} height={9} rx={4.5} {...ink(accent, stroke)} />
      <Circle cx={45.2} cy={31} r={4.5} {...ink(pom, stroke)} />
    </>
  ),
  flowers: ({ color, accent, pom }, stroke) =>
    [6, 16, 26, 36, 46].map((x, index) => {
      // Flowers at even places sit at y 50 in `color`, those between them 4 units higher in
      // `accent`, which makes a wreath of three and two.
      const [y, petals] = index % 2 === 0 ? [50, color] : [46, accent];
      return (
        <G key={x}>
          <Path d={blossom(x, y, 6.5)} fill={petals} />
          <Circle cx={x} cy={y} r={2.4} {...ink(pom, stroke)} />
        </G>
      );
    }),
  bow: ({ color, accent }, stroke) => (
    <>
      <Path
        d="M25 32C19 25 11 20 7 22S3 40 7 42S19 39 25 32C31 25 39 20 43 22S47 40 43 42S31 39 25 32Z"
        {...ink(color, stroke)}
      />
      <Circle cx={25} cy={32} r={5} {...ink(accent, stroke)} />
    </>
  ),
};

/** One hat in a box of 50 × 60 units, every part swollen by the stroke. */
export function hatParts(
  kind: HatKind,
  fill: string,
  accent: string,
  pom: string,
  stroke: number,
): ReactNode {
  // `none` has no row, so the optional call returns undefined and React draws nothing.
  return rowOf(PARTS, kind)?.({ color: fill, accent, pom }, stroke);
}
