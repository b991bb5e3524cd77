import { toothLabel } from '@/data/entry/schedule-title';
import type { Translate } from '@/i18n/i18n';

/** From the middle outwards: central and lateral incisor, canine, first and second molar. */
const TOOTH_TYPES = ['ci', 'li', 'c', 'm1', 'm2'] as const;
/** Upper and lower. */
export const ARCHES = ['u', 'l'] as const;

export type ToothType = (typeof TOOTH_TYPES)[number];
export type Arch = (typeof ARCHES)[number];

export interface Tooth {
  /** What a first stores of it. */
  key: string;
  arch: Arch;
  /** The child's own right or left. */
  side: 'r' | 'l';
  type: ToothType;
}

/** In months. */
interface AgeRange {
  from: number;
  to: number;
}

/** When teeth usually come in, by the chart of the American Dental Association. */
const ERUPTION: Readonly<Record<Arch, Readonly<Record<ToothType, AgeRange>>>> = {
  u: {
    ci: { from: 8, to: 12 },
    li: { from: 9, to: 13 },
    c: { from: 16, to: 22 },
    m1: { from: 13, to: 19 },
    m2: { from: 25, to: 33 },
  },
  l: {
    ci: { from: 6, to: 10 },
    li: { from: 10, to: 16 },
    c: { from: 17, to: 23 },
    m1: { from: 14, to: 18 },
    m2: { from: 23, to: 31 },
  },
};

/** Each arch from left to right, as whoever looks into the mouth sees it. */
export const TEETH: readonly Tooth[] = ARCHES.flatMap((arch) => [
  ...[...TOOTH_TYPES].reverse().map((type) => tooth(arch, 'r', type)),
  ...TOOTH_TYPES.map((type) => tooth(arch, 'l', type)),
]);

/** Each type with the ages of both arches together, the earliest first. */
export const ERUPTION_BY_TYPE = TOOTH_TYPES.map((type) => ({
  type,
  from: Math.min(ERUPTION.u[type].from, ERUPTION.l[type].from),
  to: Math.max(ERUPTION.u[type].to, ERUPTION.l[type].to),
})).sort((a, b) => a.from - b.from);

function tooth(arch: Arch, side: Tooth['side'], type: ToothType): Tooth {
  return { key: `${arch}-${side}-${type}`, arch, side, type };
}

export function eruptionOf({ arch, type }: Tooth): AgeRange {
  return ERUPTION[arch][type];
}

/** Of those that aren't in yet, the one that usually comes first. */
export function nextTooth(teethIn: ReadonlyMap<string, unknown>): Tooth | undefined {
  return TEETH.filter(({ key }) => !teethIn.has(key)).sort(
    (a, b) => eruptionOf(a).from - eruptionOf(b).from,
  )[0];
}

/** Its label without the word "Tooth", for where all are teeth. */
export function shortToothName({ key }: Tooth, t: Translate): string {
  return toothLabel(key, t).replace(/^[^:]*:\s*/, '');
}
