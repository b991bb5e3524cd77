/** Pieces of path text. Joined, a whole pattern is one element, which a capture copies far faster than hundreds. */
import { times } from './lists';

export type Point = readonly [x: number, y: number];

/** `degrees` run clockwise from the right. */
export function onCircle(cx: number, cy: number, radius: number, degrees: number): Point {
  const angle = (degrees * Math.PI) / 180;
  return [cx + radius * Math.cos(angle), cy + radius * Math.sin(angle)];
}

export function polygon(points: readonly Point[], decimals = 1): string {
  return `M${points.map(([x, y]) => `${x.toFixed(decimals)} ${y.toFixed(decimals)}`).join(' L')} Z`;
}

/** Five points, the first straight up. */
export function star(cx: number, cy: number, outer: number, inner = 0.45 * outer): string {
  const corners = times(10, (k) => onCircle(cx, cy, k % 2 === 0 ? outer : inner, 36 * k - 90));
  return polygon(corners, 2);
}

export function disc(cx: number, cy: number, r: number): string {
  return `M${cx - r} ${cy}a${r} ${r} 0 1 1 ${2 * r} 0a${r} ${r} 0 1 1 ${-2 * r} 0Z`;
}
