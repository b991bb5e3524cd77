import { limited } from '@/studio/look/look';
import type { Theme } from '@/ui/theme/theme';

const FACE = { least: 110, most: 210 };
/** Above a capsule, and where the answers leave it no more. */
const SMALL_FACE = { least: 64, most: 120 };
const BADGE = { least: 84, most: 118 };
const PER_ROW = 3;
/** The heights that are kept free. */
const ROOM = { statsIntro: 40, capsule: 360, capsuleTitle: 90, answers: 200 };
/** Of the face's size: the hat and the number reach above it, and a full card has no room to spare for them. */
export const HEADROOM = 0.12;

interface CardRoom {
  width: number;
  /** Of the column. */
  height: number;
  textsHeight: number;
  /** What stands under the texts: so many figures, or one of the capsule's two parts. */
  below: number | 'capsule' | 'answers';
}

interface CardSizes {
  /** 0 where face and texts give way to the capsule. */
  face: number;
  badge: number;
  /** How many of the figures fit. */
  badges: number;
}

export function cardSizes({ width, height, textsHeight, below }: CardRoom, space: Theme['space']): CardSizes {
  const noBadges = { badge: 0, badges: 0 };
  if (below === 'capsule') {
    const left = height - ROOM.capsule - ROOM.capsuleTitle;
    return { ...noBadges, face: left < SMALL_FACE.least ? 0 : Math.min(left, SMALL_FACE.most) };
  }
  const free = height - textsHeight - 2 * space.sm - 2 * space.md;
  if (below === 'answers')
    return {
      ...noBadges,
      face: limited((free - ROOM.answers) / (1 + HEADROOM), SMALL_FACE.least, FACE.most),
    };

  const room = free - FACE.least - ROOM.statsIntro;
  const across = (width - 2 * space.lg - (PER_ROW - 1) * space.sm) / PER_ROW;
  const badge = Math.floor(Math.min(BADGE.most, across, room - space.sm));
  const rows = badge < BADGE.least ? 0 : limited(Math.floor(room / (badge + space.sm)), 1, 2);
  const badges = Math.min(below, rows * PER_ROW);
  const taken = Math.ceil(badges / PER_ROW) * (badge + space.sm) + ROOM.statsIntro;
  return {
    face: limited(badges > 0 ? (free - taken) / (1 + HEADROOM) : free, FACE.least, FACE.most),
    badge,
    badges,
  };
}
