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

export function oval(cx: number, cy: number, rx: number, ry: number): string {
  return `M${cx - rx} ${cy}a${rx} ${ry} 0 1 1 ${2 * rx} 0a${rx} ${ry} 0 1 1 ${-2 * rx} 0Z`;
}

export function disc(cx: number, cy: number, r: number): string {
  return oval(cx, cy, r, r);
}

export function roundedBox(x: number, y: number, width: number, height: number, r: number): string {
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  const [across, down] = [width - 2 * r, height - 2 * r];
  return `M${x + r} ${y}h${across}${corner(r, r)}v${down}${corner(-r, r)}h${-across}${corner(-r, -r)}v${-down}${corner(r, -r)}Z`;
}

/** Five round petals that reach as far as `r`. */
export function blossom(cx: number, cy: number, r: number): string {
  const petals = times(5, (k) => disc(...onCircle(cx, cy, (24 / 45) * r, 72 * k - 90), (21 / 45) * r));
  return disc(cx, cy, (14 / 45) * r) + petals.join('');
}
