import { FOOD_TINTS, type FoodTint } from './food-tints';

/** The fill or the line of the food's own tint, the theme's surface, or a colour that is the same for every food. */
export type Paint = 'fill' | 'line' | 'surface' | 'none' | `#${string}`;

/** One stroke of a drawing on a grid of 40 units. */
export interface Part {
  path: string;
  fill: Paint;
  line: Paint;
  /** As a multiple of the pen's width. */
  weight: number;
}

/** Back to front. */
export type Shape = readonly Part[];

export const FULL = 1;
export const THIN = 0.6;
export const THICK = 1.3;
const DETAIL = 0.8;

type Point = readonly [x: number, y: number];

export function body(path: string, weight = FULL): Part {
  return { path, fill: 'fill', line: 'line', weight };
}

/** A body of another colour than the food's, such as its bowl. */
export function tinted(tint: FoodTint, path: string, weight = FULL): Part {
  return { path, ...FOOD_TINTS[tint], weight };
}

export function leaf(path: string, weight = FULL): Part {
  return tinted('green', path, weight);
}

/** Has the food's outline around another colour: a glass, a lid, a pea. */
export function inset(tint: FoodTint | 'surface', path: string, weight = FULL): Part {
  return { path, fill: tint === 'surface' ? tint : FOOD_TINTS[tint].fill, line: 'line', weight };
}

/** A surface without an outline. */
export function wash(path: string, fill: Paint = 'fill'): Part {
  return { path, fill, line: 'none', weight: 0 };
}

export function detail(path: string, weight = DETAIL): Part {
  return streak('line', path, weight);
}

export function lineIn(tint: FoodTint, path: string, weight = DETAIL): Part {
  return streak(FOOD_TINTS[tint].line, path, weight);
}

export function streak(line: Paint, path: string, weight = DETAIL): Part {
  return { path, fill: 'none', line, weight };
}

export function dots(points: readonly Point[], radius = 1.2, fill: Paint = 'line'): Part {
  return wash(points.map(([x, y]) => circle(x, y, radius)).join(''), fill);
}

export function circle(x: number, y: number, radius: number): string {
  return ellipse(x, y, radius, radius);
}

/** `tilt` turns it clockwise, in degrees. */
export function ellipse(x: number, y: number, across: number, down: number, tilt = 0): string {
  const angle = (tilt * Math.PI) / 180;
  const end = (side: number) =>
    `${(x + side * across * Math.cos(angle)).toFixed(2)} ${(y + side * across * Math.sin(angle)).toFixed(2)}`;
  const arc = `A${across} ${down} ${tilt} 0 1`;
  return `M${end(-1)}${arc} ${end(1)}${arc} ${end(-1)}z`;
}
