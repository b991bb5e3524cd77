/*
 * Builds the outlines of badges as SVG path strings. All but the square are one waved polygon with
 * different waves and depths.
 */
import { times } from './lists';
import { onCircle, polygon } from './paths';

export const BADGE_SHAPES = ['scallop', 'circle', 'flower', 'square'] as const;

export type BadgeShape = (typeof BADGE_SHAPES)[number];

/** A wavy circle that fills a square of side 2r. */
export function scallop(r: number, waves = 14, depth = 0.07): string {
  // 91 steps of 4° run from 0° to 360°, so the last point meets the first. The radius swings
  // between `r` and `r * (1 - 2 * depth)`: for 50 and 0.07, between 50 and 43.
  const points = times(91, (step) => {
    const degrees = 4 * step;
    const wave = Math.cos((waves * degrees * Math.PI) / 180);
    return onCircle(r, r, r * (1 - depth + depth * wave), degrees);
  });
  return polygon(points);
}

/** The outline of a badge in a square of side 2r. */
export function badgePath(shape: BadgeShape, r: number): string {
  // A depth of 0 flattens the waves, whatever their number.
  if (shape === 'circle') return scallop(r, 14, 0);
  if (shape === 'flower') return scallop(r, 6, 0.1);
  if (shape === 'square') return roundedSquare(2 * r, 0.35 * r);
  return scallop(r);
}

function roundedSquare(side: number, corner: number): string {
  const far = side - corner;
  return [
    `M${corner} 0`,
    `L${far} 0 Q${side} 0 ${side} ${corner}`,
    `L${side} ${far} Q${side} ${side} ${far} ${side}`,
    `L${corner} ${side} Q0 ${side} 0 ${far}`,
    `L0 ${corner} Q0 0 ${corner} 0`,
    'Z',
  ].join(' ');
}
