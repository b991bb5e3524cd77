import { isRecord } from '@/data/records/stored-values';
import { withItem } from '@/data/values/with-item';
import type { BackdropKind } from '@/studio/backdrops/backdrop-kinds';
import { rowOf } from '@/studio/drawings/lists';
import { SHAPES } from '@/studio/drawings/shape';
import { limited, type StudioLook, withFields } from '@/studio/look/look';
import { type FieldReaders, oneOf, readLook, STUDIO_FIELDS, text } from '@/studio/look/read-look';
import { CARD_COLORS, type CardColor } from '@/ui/theme/theme';

import { type FrameStyle, PHOTO_FRAME_STYLES } from '../polaroid/frames';
import { type HoldKind, PHOTO_HOLDS } from '../polaroid/hold';

/** These lists are in the order in which the menus offer them. */
export const PHOTO_BACKGROUNDS = [
  'sky',
  'patchwork',
  'patchStars',
  'patchStripes',
  'patchDots',
  'patchWaves',
  'fullStars',
  'fullWaves',
  'fullZigzag',
  'fullDiagonal',
  'confetti',
  'nursery',
  'card',
  'night',
  'solid',
  'gradient',
  'sunset',
  'dots',
  'stripes',
  'grid',
  'line',
] as const satisfies readonly BackdropKind[];
export const PHOTO_COLORS = CARD_COLORS;
export const PHOTO_SHAPES = withItem(SHAPES, 'block', false);
export const PHOTO_BUNTINGS = [
  'triangle',
  'swallow',
  'round',
  'pennant',
  'diamond',
  'hearts',
  'stars',
  'pompom',
] as const;
export const PHOTO_TILTS = [-12, -8, -4, 0, 4, 8, 12] as const;
export const PHOTO_LABELS = ['nameAge', 'colorful', 'name', 'age', 'date'] as const;
export const PHOTO_LAYOUTS = ['single', 'previous', 'first', 'collage'] as const;

export type PhotoLabel = (typeof PHOTO_LABELS)[number] | 'none';
export type PhotoLayout = (typeof PHOTO_LAYOUTS)[number];

/** How the user has designed the card. What is absent is as `PHOTO_LOOK_DEFAULTS` has it. */
export interface PhotoLook extends StudioLook {
  background?: BackdropKind;
  layout?: PhotoLayout;
  /** Degrees. */
  tilt?: number;
  /** From 0 to 1, like `stickerSize`. */
  size?: number;
  hold?: HoldKind | 'none';
  frameStyle?: FrameStyle;
  /** The tint of the frame. */
  frame?: CardColor | 'white';
  stickerSize?: number;
  label?: PhotoLabel;
  /** `auto` is the suggested phrase, `custom` the look's own. */
  phraseMode?: 'none' | 'auto' | 'custom';
  /** Shows the weight and the length. */
  data?: boolean;
  /** A corner that the first sticker keeps clear of. */
  logo?: string;
}

/** Also the fields that tell one design from another. Without a `color` the holds take turns. */
export const PHOTO_LOOK_DEFAULTS = {
  still: [],
  format: 'portrait',
  background: 'sky',
  color: undefined,
  shape: 'none',
  layout: 'single',
  tilt: -4,
  size: 0.5,
  hold: 'peg',
  frameStyle: 'polaroid',
  frame: 'white',
  bunting: 'triangle',
  buntingColors: 'rainbow',
  buntingCurve: false,
  buntingSpot: 'top',
  tone: 'soft',
  rain: 'none',
  balloons: 'none',
  order: {},
  sticker: 'none',
  label: 'nameAge',
  phraseMode: 'none',
  data: false,
  logo: 'br',
  stickerSize: 0.35,
} as const satisfies PhotoLook;

export const STICKER_SIZES = { small: 0.08, medium: 0.33, big: 0.72 };

export function withDefaults(look: PhotoLook) {
  return { ...PHOTO_LOOK_DEFAULTS, ...look };
}

/** Whether two are the same design. The list of stickers, the places and the phrase don't count. */
export function sameLook(a: PhotoLook, b: PhotoLook): boolean {
  return designText(a) === designText(b);
}

function designText(look: PhotoLook): string {
  const fields: Record<string, unknown> = withDefaults(withoutPhrase(look));
  return JSON.stringify(Object.keys(PHOTO_LOOK_DEFAULTS).map((name) => fields[name]));
}

/** A phrase of the user's own is for one card. */
export function withoutPhrase(look: PhotoLook): PhotoLook {
  const phraseMode = look.phraseMode === 'custom' ? 'none' : look.phraseMode;
  return withFields(look, { phrase: undefined, phraseMode });
}

/** Older looks name their sizes. */
const sizeOf = (named: Record<string, number>) => (stored: unknown) => {
  if (typeof stored === 'number') return limited(stored, 0, 1);
  return typeof stored === 'string' ? rowOf(named, stored) : undefined;
};

const FIELDS: FieldReaders<PhotoLook> = {
  ...STUDIO_FIELDS,
  background: oneOf(PHOTO_BACKGROUNDS),
  layout: oneOf(PHOTO_LAYOUTS),
  tilt: (stored) => (typeof stored === 'number' ? stored : undefined),
  size: sizeOf({ medium: 0.25 }),
  hold: oneOf(['none', ...PHOTO_HOLDS]),
  frameStyle: oneOf(PHOTO_FRAME_STYLES),
  frame: oneOf(['white', ...PHOTO_COLORS]),
  stickerSize: sizeOf(STICKER_SIZES),
  label: oneOf(['none', ...PHOTO_LABELS]),
  phraseMode: oneOf(['none', 'auto', 'custom']),
  data: oneOf([true, false]),
  logo: text,
};

export function readPhotoLook(stored: unknown): PhotoLook {
  const look = readLook(FIELDS, stored);
  // Older looks have the flags' colours in the place of their kind.
  return isRecord(stored) && stored.bunting === 'single' ? { ...look, buntingColors: 'single' } : look;
}
