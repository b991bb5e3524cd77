import { clamp } from '@/data/values/statistics';
import type { CardColor } from '@/ui/theme/theme';

import type { BuntingKind } from '../bunting/flag';
import type { BalloonKind } from '../drawings/balloon-glyph';
import type { ShapeKind } from '../drawings/shape';
import type { StickerFields } from '../stickers/sticker-kinds';
import type { ShareFormat } from './formats';

/** Where the user has put an element, from where the card's layout has it. */
export interface Place {
  /** Parts of the card's width and height, so that they hold at any size. */
  x: number;
  y: number;
  /** Scale. */
  s: number;
  /** Whole degrees, clockwise. */
  r: number;
}

export const NO_PLACE: Place = { x: 0, y: 0, s: 1, r: 0 };

export const TONES = ['soft', 'vivid'] as const;
/** `party` is plain confetti. */
export const RAINS = ['party', 'heart', 'star', 'snow', 'flower'] as const;
export const BUNTING_SPOTS = ['top', 'corner'] as const;
export const BUNTING_COLORS = ['rainbow', 'single'] as const;

export type RainKind = (typeof RAINS)[number];

/**
 * What the looks of all cards have in common. A look is a value: it is never changed, as the history shares it.
 * What a field's absence means is up to the card.
 */
export interface StudioLook extends StickerFields {
  format?: ShareFormat;
  color?: CardColor;
  tone?: (typeof TONES)[number];
  shape?: ShapeKind | 'none';
  rain?: RainKind | 'none';
  balloons?: BalloonKind | 'none';
  bunting?: BuntingKind | 'none';
  buntingCurve?: boolean;
  buntingSpot?: (typeof BUNTING_SPOTS)[number];
  buntingColors?: (typeof BUNTING_COLORS)[number];
  phrase?: string;
  /** By the id of the element. */
  place?: Readonly<Record<string, Place>>;
  /** Where an older look has its first sticker, in parts of the card. */
  stickerAt?: { x: number; y: number };
  /** The ids of the layers, from the back. */
  order?: { all?: readonly string[] };
  /** The groups of elements that don't move. */
  still?: readonly string[];
}

/** The look with these fields set; one that is set to undefined is left out. */
export function withFields<Look extends StudioLook>(look: Look, fields: Look | StudioLook): Look {
  const next: Look = { ...look, ...fields };
  for (const name in next) if (next[name] === undefined) delete next[name];
  return next;
}

export function limited(value: number, least: number, most: number): number {
  // Adding 0 turns −0 into the 0 that it would be once it is stored.
  return clamp(value, least, most) + 0;
}

/** The same direction, from −180 to 180 degrees. */
export function wrapped(degrees: number): number {
  return ((((degrees + 540) % 360) + 360) % 360) - 180;
}

/** Neither out of reach, nor too small or too large to be taken again. */
export function withinBounds({ x, y, s, r }: Place): Place {
  return {
    x: limited(x, -0.9, 0.9),
    y: limited(y, -0.9, 0.9),
    s: limited(s, 0.3, 4),
    r: Math.round(wrapped(r)) + 0,
  };
}

/** For a backdrop: it can be zoomed and panned, and always covers the card. */
export function covering({ x, y, s }: Place): Place {
  const zoom = limited(s, 1, 3);
  const overhang = (zoom - 1) / 2;
  return { x: limited(x, -overhang, overhang), y: limited(y, -overhang, overhang), s: zoom, r: 0 };
}
