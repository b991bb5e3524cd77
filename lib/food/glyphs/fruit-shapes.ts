/*
 * Holds the outlines of the fruits as lists of parts, built by the helpers of glyph-parts and
 * drawn by FoodGlyph in the order given, so a later part covers an earlier one. Coordinates lie
 * within a square of about 40 units. Most colours are left to the tint of the food, while tinted,
 * lineIn and the colours passed to wash and dots stay fixed, as the brown stone of the avocado
 * does.
 */
import { FOOD_TINTS } from './food-tints';
import {
  body,
  circle,
  detail,
  dots,
  ellipse,
  inset,
  leaf,
  lineIn,
  type Shape,
  THIN,
  tinted,
  wash,
} from './glyph-parts';

/**
 * Order matters: the stalks of the cherries come first so that the fruits cover their ends, and
 * the kiwi is stacked from brown (radius 16) over lime (13) to cream (4.5), which leaves a brown
 * rim of 3. Its seeds lie 7.5 from the centre: 20 - 7.5 = 12.5 straight up, and about 5.3 each way
 * on the diagonal. The spokes of the citrus likewise end on its inner circle, 22.5 - 10.3 = 12.2,
 * so circle and spokes must move together. With satisfies the keys stay exact, and FoodShape can
 * be derived from them.
 */
export const FRUIT_SHAPES = {
  round: [
    body(circle(20, 23, 13.5)),
    detail('M20 11V4.5'),
    leaf('M21 7.5c2-4 7-5 11-3.5-2 4-7 5-11 3.5z', THIN),
  ],
  apple: [
    body('M20 13c-4-3-14-3-14 8 0 8 5 15 10 15 2 0 2.5-1 4-1s2 1 4 1c5 0 10-7 10-15 0-11-10-11-14-8z'),
    detail('M20 15c0-5-1-8-3-10'),
    leaf('M21.5 9c0-4 4-6.5 9-5.5 0 4-4 6.5-9 5.5z', THIN),
  ],
  banana: [
    body('M28 4l4.5.5-.5 5c6 8 3 22-9 25.5-7 2-15-.5-19-6.5l1-3c11 2 22-3 22.5-16z'),
    detail('M27.5 9.5H32'),
  ],
  pear: [
    body(
      'M20 8.5c4 0 5.5 3.5 6 7 .6 4 6 6 6 12 0 6.5-6 9.5-12 9.5S8 34 8 27.5c0-6 5.4-8 6-12 .5-3.5 2-7 6-7z',
    ),
    detail('M20 10c0-3.5 1-5.5 3.5-7'),
  ],
  avocado: [
    body('M20 3.5c5 0 6.5 4.5 8 8.5s5 7.5 5 13c0 7.5-6 12-13 12S7 32.5 7 25c0-5.5 3.5-9 5-13s3-8.5 8-8.5z'),
    tinted('brown', circle(20, 24.5, 6)),
  ],
  berries: [
    body(circle(20, 31, 5.8)),
    body(circle(13.5, 23.5, 5.8)),
    body(circle(26.5, 23.5, 5.8)),
    body(circle(14.2, 14.5, 5.8)),
    body(circle(25.8, 14.5, 5.8)),
    detail('M20 13c0-5 1-8 4-10'),
  ],
  cherries: [
    lineIn('green', 'M12 22c2-8 6-14 12-18M28 24c0-8-1-14-4-20'),
    body(circle(11, 27.5, 7.2)),
    body(circle(28.5, 29.5, 7.2)),
  ],
  strawberry: [
    body('M20 10c6-2 13 0 13 7 0 8-8 20-13 20S7 25 7 17c0-7 7-9 13-7z'),
    leaf('M20 7l7.5-3.5-1 5 3 4.5-6-.5L20 16l-3.5-3.5-6 .5 3-4.5-1-5z'),
    dots([
      [13, 19.5],
      [27, 19.5],
      [17, 24.5],
      [23, 24.5],
      [20, 30.5],
    ]),
  ],
  slice: [
    leaf('M2.5 12h35c0 11-7.5 19-17.5 19S2.5 23 2.5 12z'),
    wash('M7 13.2h26C32.5 21 27.5 26.5 20 26.5S7.5 21 7 13.2z'),
    dots(
      [
        [14, 17.5],
        [20, 21],
        [26, 17.5],
      ],
      1.5,
    ),
  ],
  pineapple: [
    leaf('M16 16L10 6l6.5 2.5L20 2.5l3.5 6L30 6l-6 10z'),
    body(ellipse(20, 26, 10.5, 11.5)),
    detail('M17 15.5l13 13M10.5 22l13.5 14M23 15.5l-13 13M29.5 22L16 36'),
  ],
  citrus: [
    body(circle(19, 22.5, 14.5)),
    detail(circle(19, 22.5, 10.3), THIN),
    detail('M19 12.2v20.6M8.7 22.5h20.6M11.7 15.2l14.6 14.6M26.3 15.2L11.7 29.8', THIN),
    leaf('M25 9.5c1-5 6-7 12-6-1 5-6 8-12 6z', THIN),
  ],
  kiwi: [
    tinted('brown', circle(20, 20, 16)),
    wash(circle(20, 20, 13), FOOD_TINTS.lime.fill),
    wash(circle(20, 20, 4.5), FOOD_TINTS.cream.fill),
    dots(
      [
        [20, 12.5],
        [25.3, 14.7],
        [27.5, 20],
        [25.3, 25.3],
        [20, 27.5],
        [14.7, 25.3],
        [12.5, 20],
        [14.7, 14.7],
      ],
      1.3,
      FOOD_TINTS.brown.line,
    ),
  ],
  peach: [
    body('M20 11C13 7 5 12 5 21c0 9 9 13 15 16 6-3 15-7 15-16 0-9-8-14-15-10z'),
    detail('M20 11c5 5 5.5 13 2 19'),
    leaf('M20 10c0-5 5-8 11-7-1 5-5 8-11 7z', THIN),
  ],
  plum: [
    body(ellipse(20, 23, 12, 14, 15)),
    detail('M22 10.5c-6 6-7.5 14-5 21'),
    lineIn('brown', 'M22.5 9.5c0-3 1.5-5.5 4-6.5'),
  ],
  mango: [
    body('M24 8c7 0 11.5 6 10.5 13C33 31 22 37.5 11 35.5c-5-1-6.5-5-3.5-8.5C13 20.5 12 8 24 8z'),
    lineIn('green', 'M25.5 9c0-3 1-4.5 3-6'),
  ],
  fig: [
    body('M17.5 8h5c1 7 11.5 9 11.5 18 0 7.5-7 10.5-14 10.5S6 33.5 6 26c0-9 10.5-11 11.5-18z'),
    lineIn('green', 'M20 8c0-2.5 1-4 3-5'),
    detail('M17 31.5c2 1.5 4 1.5 6 0'),
  ],
  pomegranate: [
    body(circle(20, 23.5, 13.5)),
    body('M16 11l-2.5-7L18 6l2-3 2 3 4.5-2L24 11z'),
    dots(
      [
        [20, 19.5],
        [15, 24.5],
        [25, 24.5],
        [20, 29.5],
      ],
      2,
    ),
  ],
  coconut: [
    body(circle(20, 20.5, 16)),
    inset('cream', circle(22, 17.5, 9.5), THIN),
    detail('M8.5 21.5c0 2 .5 3.5 1.5 5M13 29.5l2.5 2M20.5 32c2 .2 3.5 0 5-1'),
  ],
} satisfies Record<string, Shape>;
