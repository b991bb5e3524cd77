import { clamp } from '@/data/values/statistics';

import type { Arch } from './teeth';

/** The area in which the teeth are placed; the gums reach beyond it. */
export const MOUTH = { width: 300, height: 264 } as const;

const TEETH_IN_ARCH = 10;
/** From the edge to the middle of the last molar. */
const INSET = 13;
const BOW = 88;
/** Where the two half ellipses would end. */
const BASE = { u: 103, l: 161 } as const;

interface Point {
  x: number;
  y: number;
}

/** The middle of the tooth at a position from 0 to 9; beyond the ends, that of the last one. */
function anchor(arch: Arch, position: number): Point {
  const last = TEETH_IN_ARCH - 1;
  const middle = MOUTH.width / 2;
  const x = INSET + (clamp(position, 0, last) * (MOUTH.width - 2 * INSET)) / last;
  const bow = BOW * Math.sqrt(1 - ((x - middle) / middle) ** 2);
  return { x, y: arch === 'u' ? BASE.u - bow : BASE.l + bow };
}

/** The way the arch runs at a tooth: from its one neighbour to the other. */
function direction(arch: Arch, position: number): Point {
  const before = anchor(arch, position - 1);
  const after = anchor(arch, position + 1);
  return { x: after.x - before.x, y: after.y - before.y };
}

export function toothPlace(arch: Arch, position: number): Point & { degrees: number } {
  const { x, y } = direction(arch, position);
  return { ...anchor(arch, position), degrees: (Math.atan2(y, x) * 180) / Math.PI };
}

/** A Catmull-Rom curve through the teeth. */
export function gumPath(arch: Arch): string {
  const point = (position: number, pull = 0) => {
    const { x, y } = anchor(arch, position);
    const along = direction(arch, position);
    return `${(x + pull * along.x).toFixed(1)} ${(y + pull * along.y).toFixed(1)}`;
  };
  const curves = Array.from(
    { length: TEETH_IN_ARCH - 1 },
    (_, from) => `C${point(from, 1 / 6)} ${point(from + 1, -1 / 6)} ${point(from + 1)}`,
  );
  return `M${point(0)}${curves.join('')}`;
}
