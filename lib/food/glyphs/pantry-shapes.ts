/*
 * Draws dairy and packed foods, mostly as a container with its contents or label on top. Parts are
 * painted in array order, so a lid, label or filling comes after the body that it covers. `body`
 * and `wash` take the food's own tint, which lets one container serve foods of different colours,
 * while `tinted` and `lineIn` fix a colour for details such as a straw.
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
  wash,
} from './glyph-parts';

/**
 * Used twice in `glass`: first as a filled surface, then as a bare line at the end. The drink
 * between them runs down to the same corners, (28, 36) and (12, 36), and has no outline, so it
 * paints over the inner half of the first line. The second pass brings that back. The sides slope
 * from 22 units wide at the top to 16 at the bottom, and the drink's edges follow them.
 */
const GLASS = 'M9 5h22l-3 31H12z';

/** Dairy, and what comes in a jar, a can or a packet. */
export const PANTRY_SHAPES = {
  glass: [inset('surface', GLASS), wash('M10 14.5c4-2.5 7 1.5 10 0s6-2 10 0L28 36H12z'), detail(GLASS, FULL)],
  cheese: [
    body('M4 19L26 7.5c6 1.5 9.5 6 10 11.5v13H4z'),
    detail('M4 19h32'),
    dots(
      [
        [13, 26.5],
        [26, 24.5],
      ],
      2.4,
    ),
  ],
  block: [body('M4 17l12-7.5 20 4v11L25 33 4 28.5z'), detail('M4 17l21 4.5 11-8M25 21.5V33')],
  yogurt: [
    body('M8.5 14h23L28 34c-.2 1.3-1 2-2.5 2h-11c-1.5 0-2.3-.7-2.5-2z'),
    inset('surface', 'M6.5 9.5h27V15h-27z'),
    detail('M27 9.5l7-6 2 3'),
    tinted('pink', circle(20, 25, 4), THIN),
  ],
  carton: [
    body('M14 3.5h12V8l5 7v21.5H9V15l5-7z'),
    detail('M14 8h12M9 15h22M18.5 11.5h3'),
    lineIn('blue', 'M12.5 26c2.5-4 5-3 7.5 0s5 4 7.5 0', THIN),
  ],
  juice: [
    inset('surface', 'M9 12h20l-2.5 24.5h-15z'),
    wash('M11 19h16l-1.6 16.3H12.6z'),
    lineIn('red', 'M20 30L15 5.5 9 3.5'),
    tinted('orange', circle(29.5, 12, 5.5), THIN),
  ],
  jar: [
    body('M12 10h16c0 3 4 3 4 7v15.5c0 2.5-1.5 4-4 4H12c-2.5 0-4-1.5-4-4V17c0-4 4-4 4-7z'),
    inset('surface', 'M10.5 4h19v6h-19z'),
    inset('surface', 'M13.5 20h13v10h-13z', THIN),
  ],
  can: [
    body('M7 12v17c0 8 26 8 26 0V12z'),
    inset('gray', ellipse(20, 12, 13, 6)),
    lineIn('gray', ellipse(20, 12, 7.5, 2.4), THIN),
    detail('M7 22.5c2 7 24 7 26 0', THIN),
  ],
  honey: [
    body('M7.5 14h19l-1.5 4c4 2 5.5 5.5 5.5 9 0 6-4 9.5-8 9.5h-11c-4 0-8-3.5-8-9.5 0-3.5 1.5-7 5.5-9z'),
    detail('M9 19c2 0 2.5 1 2.5 3s3.5 2 3.5 0 3.5-2 3.5 0v3c0 2.5 3.5 2.5 3.5 0v-3c0-2 1-3 3-3'),
    lineIn('brown', 'M28 10.5L35 3'),
    tinted('brown', ellipse(26.5, 12, 5, 3.6, 40), THIN),
  ],
  shaker: [
    inset('surface', 'M11.5 14c0-14 17-14 17 0L31 33c.3 2.2-1 3.5-3 3.5H12c-2 0-3.3-1.3-3-3.5z'),
    wash('M11.7 22h16.6l1.5 11.3c.1 1.3-.6 2-1.8 2H12c-1.2 0-1.9-.7-1.8-2z'),
    dots(
      [
        [16.3, 10.5],
        [20, 8],
        [23.7, 10.5],
      ],
      1.1,
    ),
    detail('M11.5 15h17'),
  ],
  drop: [
    body('M20 3.5C26 11.5 32 17.5 32 25a12 12 0 0 1-24 0c0-7.5 6-13.5 12-21.5z'),
    detail('M13.5 25a6.5 6.5 0 0 0 5 6.3'),
  ],
  cubes: [
    body('M3 22l8.5-4 8.5 4v10.5l-8.5 4-8.5-4z'),
    detail('M3 22l8.5 4 8.5-4M11.5 26v10.5'),
    body('M20 7.5l8.5-4 8.5 4V18l-8.5 4-8.5-4z'),
    detail('M20 7.5l8.5 4 8.5-4M28.5 11.5V22'),
  ],
  bar: [body('M9 4h22v32H9z'), detail('M20 4v32M9 14.7h22M9 25.3h22')],
  avoid: [body(circle(20, 20, 15)), detail('M9.5 30.5l21-21', FULL)],
} satisfies Record<string, Shape>;
