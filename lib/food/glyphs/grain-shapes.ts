/*
 * Draws grains, bread, pulses, nuts and seeds from the helpers in glyph-parts. An array's order is
 * its painting order, and it decides what hides what: `rice` puts its grains on the heap and then
 * the bowl over both, while `flakes` starts with the bowl so that the flakes lie on it. The heap,
 * the bowl and the small ellipse helpers are shared, so moving one of them shifts several
 * drawings. `satisfies` checks each entry as a `Shape` and still keeps the exact keys in the type.
 */
import {
  body,
  circle,
  detail,
  dots,
  ellipse,
  FULL,
  inset,
  lineIn,
  type Shape,
  THIN,
  tinted,
} from './glyph-parts';

/**
 * Its flat side runs from x 7 to 33 at y 22, the height of the bowl's rim, which is wider at 4 to
 * 36. Move one and the other has to follow, or a gap opens between them.
 */
const HEAP = body('M7 22c0-8 6-13 13-13s13 5 13 13z');
const BOWL = tinted('blue', 'M4 22h32c0 6-4 10-9.5 11.5V36h-13v-2.5C8 32 4 28 4 22z');

/**
 * Filled with the surface, as the heap beneath already has the food's own fill and a `body` would
 * be told apart by its outline alone.
 */
const grain = (x: number, y: number, tilt: number) => inset('surface', ellipse(x, y, 2.4, 1.4, tilt), 0.5);
const flake = (x: number, y: number, tilt: number) => body(ellipse(x, y, 5, 3.4, tilt), THIN);
const seed = (x: number, y: number, tilt: number) => body(ellipse(x, y, 4.6, 2.7, tilt), THIN);
/**
 * Taller than wide, so it stands upright at tilt 0. In `wheat`, -30 on the left and 30 on the
 * right lean the tips away from the stalk.
 */
const ear = (x: number, y: number, tilt: number) => body(ellipse(x, y, 3, 5, tilt), THIN);

/** With the pulses, nuts and seeds. */
export const GRAIN_SHAPES = {
  bowl: [HEAP, BOWL],
  rice: [
    HEAP,
    grain(12, 18.5, -30),
    grain(17.5, 18.5, 25),
    grain(23, 18.5, -20),
    grain(28.5, 18.5, 35),
    grain(16.5, 13.5, -25),
    grain(22.5, 13.5, 20),
    BOWL,
    lineIn('brown', 'M26 12l6-9M29.5 14.5L37.5 7'),
  ],
  grains: [
    HEAP,
    dots(
      [
        [12.5, 18.5],
        [17.5, 18.5],
        [22.5, 18.5],
        [27.5, 18.5],
        [15, 14.5],
        [20, 13.5],
        [25, 14.5],
      ],
      1.1,
    ),
    BOWL,
  ],
  flakes: [
    BOWL,
    flake(15, 12.5, -35),
    flake(25, 12, 30),
    flake(10.5, 19, -15),
    flake(29.5, 19, 20),
    flake(20, 18.5, 10),
  ],
  bread: [
    body('M3.5 24c0-9 8-13.5 16.5-13.5S36.5 15 36.5 24c0 4-2 6-5.5 6H9c-3.5 0-5.5-2-5.5-6z'),
    detail('M14 15.5l-3 6M21.5 15l-3 6.5M29 16l-3 5.5'),
  ],
  pasta: [
    body(
      'M17 17L7 9.5l-3 3 1.5 3.7-2 3.8 2 3.8L4 27.5l3 3L17 23h6l10 7.5 3-3-1.5-3.7 2-3.8-2-3.8 1.5-3.7-3-3L23 17z',
    ),
    body('M17 16.5c1.5-1.5 4.5-1.5 6 0v7c-1.5 1.5-4.5 1.5-6 0z'),
    detail('M11 20h6M23 20h6'),
  ],
  wheat: [
    detail('M20 12v25.5', FULL),
    ...[27.5, 21, 14.5].flatMap((y) => [ear(15.7, y, -30), ear(24.3, y, 30)]),
    ear(20, 7.5, 0),
  ],
  popcorn: [
    body(circle(15, 9.5, 5)),
    body(circle(24.5, 8.5, 5)),
    body(circle(11, 16, 5)),
    body(circle(29, 15.5, 5)),
    body(circle(20, 15.5, 5)),
    tinted('red', 'M8 19h24l-4 18H12z'),
  ],
  croissant: [
    body(
      'M20 9c5 0 7 1.5 8 3.5 5 1 7 5 6.5 8 3 3 3 8 .5 10.5-3 0-5-3-6-5.5-2 .5-4 0-5.5-1.5-2 1-5 1-7 0-1.5 1.5-3.5 2-5.5 1.5C10 28 8 31 5 31c-2.5-2.5-2.5-7.5.5-10.5-.5-3 1.5-7 6.5-8 1-2 3-3.5 8-3.5z',
    ),
    detail('M12 12.5L16.5 24M28 12.5L23.5 24M5.5 20.5l5.5 5'),
  ],
  bean: [
    body('M26 5c7 0 10 7 8 14-2.5 9.5-11 17-20 16.5C6 35 3 27 7.5 22.5c3-3 7-2 9.5-5C20 14 18 5 26 5z'),
    detail('M17 25c4-1 7-4 8-8'),
  ],
  nut: [
    body('M20 3.5c3 3 13 5 13 17 0 10-6 16-13 16s-13-6-13-16c0-12 10-14 13-17z'),
    detail('M20 4v32M15 13c-4 3 1 5-1.5 8s0 5 1.5 7.5M25 13c4 3-1 5 1.5 8s0 5-1.5 7.5'),
  ],
  seeds: [
    seed(14, 8, -30),
    seed(26.5, 8.5, 40),
    seed(7.5, 18, 65),
    seed(19.5, 17.5, -55),
    seed(32, 19.5, -20),
    seed(10, 30, -35),
    seed(20.5, 28.5, 70),
    seed(30.5, 31, 25),
  ],
} satisfies Record<string, Shape>;
