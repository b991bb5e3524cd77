/** A stored look may come from another version of the app: what this one doesn't know counts as absent. */
import { isRecord } from '@/data/records/stored-values';
import { CARD_COLORS } from '@/ui/theme/theme';

import { BUNTINGS } from '../bunting/flag';
import { BALLOON_KINDS } from '../drawings/balloon-glyph';
import { SHAPES } from '../drawings/shape';
import { STICKERS } from '../stickers/sticker-kinds';
import { SHARE_FORMATS } from './formats';
import {
  BUNTING_COLORS,
  BUNTING_SPOTS,
  type Place,
  RAINS,
  type StudioLook,
  TONES,
  withinBounds,
} from './look';

/**
 * Gives the value if it is valid, else undefined, which stands for absent.
 */
type Reader<Value> = (stored: unknown) => Value | undefined;

/**
 * `-?` demands a reader even for optional fields, so a field added to a look doesn't compile until
 * it can be read back.
 */
export type FieldReaders<Look> = { [Name in keyof Look]-?: Reader<Look[Name]> };

/**
 * Walks the readers and not the stored keys, so unknown fields fall away. Anything but a record
 * gives an empty look.
 */
export function readLook<Look>(readers: FieldReaders<Look>, stored: unknown): Partial<Look> {
  const look: Partial<Look> = {};
  if (!isRecord(stored)) return look;
  for (const name in readers) {
    const read: Reader<Look[typeof name]> = readers[name];
    const value = read(stored[name]);
    // A rejected field gets no key at all, so spreading the result over another look can't
    // overwrite a value with undefined.
    if (value !== undefined) look[name] = value;
  }
  return look;
}

export function oneOf<const Value>(values: readonly Value[]): Reader<Value> {
  return (stored) => values.find((value) => value === stored);
}

/** Each item once. */
export function listOf<Item>(read: Reader<Item>): Reader<Item[]> {
  // Repeats go before reading, and bad items go singly: ['size', 'size', 5] read as stickers gives
  // ['size'].
  return (stored) =>
    Array.isArray(stored) ? [...new Set(stored)].map(read).filter((item) => item !== undefined) : undefined;
}

export const text: Reader<string> = (stored) => (typeof stored === 'string' ? stored : undefined);

function readPlace(stored: unknown): Place | undefined {
  if (!isRecord(stored)) return undefined;
  // Only a missing `r` becomes 0; a null one rejects the place.
  const { x, y, s, r = 0 } = stored;
  if (typeof x !== 'number' || typeof y !== 'number' || typeof s !== 'number') return undefined;
  // Brings numbers into range instead of rejecting them: an x of 2 becomes 0.9, an r of 270
  // becomes −90.
  return typeof r === 'number' ? withinBounds({ x, y, s, r }) : undefined;
}

/**
 * A bad place costs only its own element; the others are kept.
 */
function readPlaces(stored: unknown): Record<string, Place> | undefined {
  if (!isRecord(stored)) return undefined;
  const places = Object.entries(stored).flatMap(([id, value]) => {
    const place = readPlace(value);
    return place ? [[id, place] as const] : [];
  });
  return Object.fromEntries(places);
}

/**
 * 'none' is read as a value of its own, since a card may treat it differently from an absent
 * field.
 */
export const STUDIO_FIELDS: FieldReaders<StudioLook> = {
  format: oneOf(SHARE_FORMATS),
  color: oneOf(CARD_COLORS),
  tone: oneOf(TONES),
  shape: oneOf(['none', ...SHAPES]),
  rain: oneOf(['none', ...RAINS]),
  balloons: oneOf(['none', ...BALLOON_KINDS]),
  sticker: oneOf(['none', 'size', ...STICKERS]),
  stickers: listOf(oneOf(['size', ...STICKERS])),
  bunting: oneOf(['none', ...BUNTINGS]),
  buntingCurve: oneOf([true, false]),
  buntingSpot: oneOf(BUNTING_SPOTS),
  buntingColors: oneOf(BUNTING_COLORS),
  phrase: text,
  place: readPlaces,
  stickerAt: (stored) =>
    isRecord(stored) && typeof stored.x === 'number' && typeof stored.y === 'number'
      ? { x: stored.x, y: stored.y }
      : undefined,
  // A record without a valid `all` gives an empty order, not undefined.
  order: (stored) =>
    isRecord(stored) ? readLook<{ all?: string[] }>({ all: listOf(text) }, stored) : undefined,
  still: listOf(text),
};
