/*
 * Picks the look of a celebration's card from its address. Rows are built once, when the module
 * loads, and found by month, year, name or kind; an achievement's look is made on request from its
 * badge. What has no row gets one plain look. A preview may then replace the colour and the shape
 * of the row found, while the rest stays as it was.
 */
import { ACTIVITY_KINDS } from '@/data/entry/entry';
import type { HatKind } from '@/studio/drawings/hat-parts';
import { rowOf } from '@/studio/drawings/lists';
import { type ShapeKind, SHAPES } from '@/studio/drawings/shape';
import type { BurstKind } from '@/studio/festive/sunburst';
import type { RainKind } from '@/studio/look/look';
import { oneOf } from '@/studio/look/read-look';
import type { IconName } from '@/ui/kit/icons';
import type { MascotMood } from '@/ui/kit/mascot-face';
import type { PaletteName } from '@/ui/theme/theme';

import { type Achievement, ACHIEVEMENTS, PREGNANCY_ACHIEVEMENTS } from '../achievements';

/** How a celebration's card looks until the user designs it. */
export interface CelebrationDecor {
  /** Whose colours it has. */
  kind: PaletteName;
  icons: readonly IconName[];
  mood: MascotMood;
  hat: HatKind;
  shape: ShapeKind;
  burst: BurstKind;
  rain: RainKind;
  /** A party has balloons. */
  party: boolean;
}

/** A quiet celebration has a rain of its own in place of confetti and balloons. */
function decor(
  kind: PaletteName,
  icons: readonly IconName[],
  mood: MascotMood,
  hat: HatKind,
  shape: ShapeKind,
  burst: BurstKind,
  quiet?: RainKind,
): CelebrationDecor {
  // One argument decides two fields, so they can't contradict each other: with 'snow' the rain is
  // snow and `party` is false, and without it the rain is 'party' and `party` is true.
  return { kind, icons, mood, hat, shape, burst, rain: quiet ?? 'party', party: !quiet };
}

/**
 * Keyed by whole months from 1 to 11. Month 12 has no row and so gets the plain look; a first
 * birthday comes as year 1.
 */
const MONTH_DECOR = {
  1: decor('firsts', ['baby', 'star', 'heart'], 'excited', 'dots', 'star', 'rays'),
  2: decor('diaper', ['heart', 'thumbUp', 'sparkles'], 'laugh', 'stripes', 'heart', 'petals'),
  3: decor('sleep', ['sparkles', 'eye', 'star'], 'surprised', 'zigzag', 'cloud', 'swirl'),
  4: decor('feed', ['toy', 'heart', 'sparkles'], 'excited', 'dots', 'flower', 'rings'),
  5: decor('routine', ['toy', 'flame', 'star'], 'laugh', 'stripes', 'balloon', 'rays'),
  6: decor('growth', ['food', 'meal', 'heart'], 'proud', 'zigzag', 'block', 'stars'),
  7: decor('pump', ['trophy', 'star', 'sparkles'], 'proud', 'crown', 'star', 'rays'),
  8: decor('health', ['search', 'toy', 'star'], 'surprised', 'dots', 'flower', 'swirl'),
  9: decor('sleep', ['milestone', 'home', 'sparkles'], 'laugh', 'stripes', 'cloud', 'petals'),
  10: decor('firsts', ['story', 'heart', 'sparkles'], 'excited', 'zigzag', 'balloon', 'rings'),
  11: decor('diaper', ['flame', 'star', 'heart'], 'cozy', 'dots', 'star', 'stars'),
};

const YEAR_DECOR = {
  1: decor('sleep', ['sparkles', 'heart', 'star'], 'laugh', 'crown', 'cloud', 'rays'),
  2: decor('growth', ['toy', 'heart', 'sparkles'], 'laugh', 'stripes', 'flower', 'petals'),
  3: decor('pump', ['star', 'sparkles', 'flame'], 'surprised', 'zigzag', 'star', 'stars'),
  4: decor('feed', ['heart', 'sparkles', 'star'], 'excited', 'dots', 'circle', 'rings'),
  5: decor('firsts', ['trophy', 'story', 'star'], 'proud', 'grad', 'star', 'rays'),
};

/**
 * Serves two kinds of lookup: `days` and `record` are found by the address's kind, the others by
 * the value of a special one.
 */
const SPECIAL_DECOR = {
  days: decor('routine', ['sparkles', 'star', 'heart'], 'excited', 'dots', 'balloon', 'swirl'),
  record: decor('sleep', ['sleep', 'star', 'sparkles'], 'proud', 'nightcap', 'moon', 'stars', 'star'),
  mother: decor('pump', ['heart', 'sparkles', 'baby'], 'cozy', 'flowers', 'heart', 'petals', 'heart'),
  father: decor('feed', ['star', 'trophy', 'baby'], 'proud', 'bow', 'star', 'rings', 'star'),
  christmas: decor('diaper', ['star', 'sparkles', 'heart'], 'cozy', 'santa', 'snow', 'stars', 'snow'),
};

/**
 * The keys have to match the ids of the pregnancy moments, as the texts look the same value up in
 * that list. A moment without a row here would have its words but the plain look.
 */
const PREGNANCY_DECOR = {
  trimester2: decor(
    'pregnancy',
    ['pregnancy', 'heart', 'sparkles'],
    'excited',
    'flowers',
    'flower',
    'petals',
  ),
  halfway: decor('feed', ['pregnancy', 'star', 'heart'], 'laugh', 'dots', 'heart', 'rays'),
  trimester3: decor('routine', ['hospitalBag', 'heart', 'sparkles'], 'proud', 'flowers', 'flower', 'rings'),
  countdown30: decor('sleep', ['dueDate', 'star', 'sparkles'], 'cozy', 'none', 'star', 'stars', 'star'),
  term: decor('diaper', ['born', 'heart', 'star'], 'excited', 'crown', 'heart', 'swirl'),
  due: decor('firsts', ['born', 'sparkles', 'heart'], 'laugh', 'crown', 'balloon', 'rays'),
};

/**
 * Shared by every card that falls back to it, so a caller must not change it in place.
 */
const PLAIN_DECOR = decor('firsts', ['star'], 'happy', 'none', 'circle', 'rays');

/** As the address has it, so any of these may be anything. */
export interface CelebrationAddress {
  /**
   * Compared as written, so another spelling or case of a kind counts as unknown.
   */
  kind: string;
  value: string;
  /** From the testers' preview, which alone may choose a `color` and a `shape`. */
  demo?: string;
  /**
   * Checked against the known names before use; an unknown one leaves the row's own in place.
   */
  color?: string;
  shape?: string;
}

export function decorOf(address: CelebrationAddress): CelebrationDecor {
  const row = decorRow(address);
  if (!row) return PLAIN_DECOR;
  // Being present is enough, whatever the text, so even an empty `demo` counts as a preview.
  if (address.demo === undefined) return row;
  // A copy, because the row is shared between calls and a preview's choices would otherwise stick
  // to it. Colour and shape are settled separately, so one wrong name doesn't undo the other.
  return {
    ...row,
    kind: oneOf(ACTIVITY_KINDS)(address.color) ?? row.kind,
    shape: oneOf(SHAPES)(address.shape) ?? row.shape,
  };
}

/**
 * The kind is checked first, so that another kind's value can't match by chance. If both lists had
 * the same id, the first list would win. The texts rely on this too, so words and look agree on
 * which achievements exist.
 */
export function achievementOf({ kind, value }: CelebrationAddress): Achievement | undefined {
  if (kind !== 'achievement') return undefined;
  return [...ACHIEVEMENTS, ...PREGNANCY_ACHIEVEMENTS].find(({ id }) => id === value);
}

function decorRow(address: CelebrationAddress): CelebrationDecor | undefined {
  const { kind, value } = address;
  // Going through a number makes '06' find row 6, and turns a word into 'NaN', which has no row.
  if (kind === 'month') return rowOf(MONTH_DECOR, String(Number(value)));
  if (kind === 'year') return rowOf(YEAR_DECOR, String(Number(value)));
  // The value plays no part here: days with the value 'many' keep the routine colours though their
  // words are the plain ones.
  if (kind === 'days' || kind === 'record') return SPECIAL_DECOR[kind];
  // The value may be any text, so it goes through `rowOf` and doesn't index the table directly;
  // 'constructor' must end in no row.
  if (kind === 'special') return rowOf(SPECIAL_DECOR, value);
  if (kind === 'pregnancy') return rowOf(PREGNANCY_DECOR, value);
  const badge = achievementOf(address);
  // The badge gives the colours and the first icon, and the rest is the same for all achievements.
  // This object is new on each call, unlike the rows of the tables.
  return badge && decor(badge.kind, [badge.icon, 'star', 'sparkles'], 'proud', 'none', 'star', 'rings');
}
