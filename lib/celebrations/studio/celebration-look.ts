import type { BackdropKind } from '@/studio/backdrops/backdrop-kinds';
import { BADGE_SHAPES, type BadgeShape } from '@/studio/drawings/badge-path';
import { type HatKind, HATS } from '@/studio/drawings/hat-parts';
import { type BurstKind, BURSTS } from '@/studio/festive/sunburst';
import type { StudioLook } from '@/studio/look/look';
import { type FieldReaders, listOf, oneOf, readLook, STUDIO_FIELDS, text } from '@/studio/look/read-look';
import type { MascotMood } from '@/ui/kit/mascot-face';

/** These lists are in the order in which the menus offer them. */
export const BACKGROUNDS = [
  'vivid',
  'solid',
  'gradient',
  'sunset',
  'dots',
  'stripes',
  'grid',
  'sky',
  'patchwork',
  'patchStars',
  'patchStripes',
  'patchDots',
  'patchWaves',
  'confetti',
  'fullStars',
  'fullWaves',
  'fullZigzag',
  'fullDiagonal',
  'card',
  'nursery',
] as const satisfies readonly (BackdropKind | 'vivid')[];
export const DOODLES = ['star', 'heart', 'sparkles', 'crown', 'gift', 'music', 'sprout'] as const;
export const MOODS = ['happy', 'excited', 'laugh', 'proud', 'surprised', 'cozy', 'sleeping'] as const;
const HIDEABLE_TEXTS = ['eyebrow', 'title', 'statsIntro'] as const;

export type Background = (typeof BACKGROUNDS)[number];
export type HideableText = (typeof HIDEABLE_TEXTS)[number];

/** How the user has designed the card. What is absent is as the celebration has it. */
export interface CelebrationLook extends StudioLook {
  /** `vivid` is the one with drifting shapes, and the default. */
  background?: Background;
  doodles?: 'none' | readonly (typeof DOODLES)[number][];
  mood?: MascotMood;
  hat?: HatKind;
  burst?: BurstKind | 'none';
  /** The outline of the month's figures. */
  badge?: BadgeShape | 'none';
  /** The address of what stands in the mascot's place. */
  photo?: string | null;
  /** An empty one of these shows the default, while an empty `phrase` hides the caption. */
  titleText?: string;
  eyebrowText?: string;
  hidden?: readonly HideableText[];
}

const FIELDS: FieldReaders<CelebrationLook> = {
  ...STUDIO_FIELDS,
  background: oneOf(BACKGROUNDS),
  doodles: (stored) => (stored === 'none' ? stored : listOf(oneOf(DOODLES))(stored)),
  mood: oneOf(MOODS),
  hat: oneOf(['none', ...HATS]),
  burst: oneOf(['none', ...BURSTS]),
  badge: oneOf(['none', ...BADGE_SHAPES]),
  photo: text,
  titleText: text,
  eyebrowText: text,
  hidden: listOf(oneOf(HIDEABLE_TEXTS)),
};

export function readCelebrationLook(stored: unknown): CelebrationLook {
  return readLook(FIELDS, stored);
}
