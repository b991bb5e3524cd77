import type { PaletteName } from '@/ui/theme/theme';

export const PLAIN_BACKDROPS = [
  'solid',
  'gradient',
  'sunset',
  'dots',
  'stripes',
  'grid',
  'sky',
  'night',
  'line',
] as const;

export const PAPER_BACKDROPS = [
  'patchwork',
  'patchStars',
  'patchStripes',
  'patchDots',
  'patchWaves',
  'fullStars',
  'fullWaves',
  'fullZigzag',
  'fullDiagonal',
  'card',
  'nursery',
  'confetti',
] as const;

export type PlainBackdropKind = (typeof PLAIN_BACKDROPS)[number];
export type PaperBackdropKind = (typeof PAPER_BACKDROPS)[number];
export type BackdropKind = PlainBackdropKind | PaperBackdropKind;

export function isPaperBackdrop(kind: string | undefined): kind is PaperBackdropKind {
  return PAPER_BACKDROPS.some((paper) => paper === kind);
}

const WHITE_BACKDROPS: readonly string[] = [
  'grid',
  'card',
  'confetti',
  'patchwork',
  'patchStars',
  'patchStripes',
  'patchDots',
  'patchWaves',
] satisfies BackdropKind[];

const PALE_BACKDROPS: readonly string[] = [
  'dots',
  'stripes',
  'sky',
  'line',
  'fullDiagonal',
  'nursery',
] satisfies BackdropKind[];

/** White in the middle, where a white area would have no edge. */
export function isWhiteBackdrop(kind: string): boolean {
  return WHITE_BACKDROPS.includes(kind);
}

/** Too light for white letters. */
export function isLightBackdrop(kind: string): boolean {
  return isWhiteBackdrop(kind) || PALE_BACKDROPS.includes(kind);
}

export interface BackdropProps<Kind = BackdropKind> {
  kind: Kind;
  /** The card's colour. */
  kindColor: PaletteName;
  width: number;
  height: number;
  /** The scale of every detail: the card's width over 360. */
  k: number;
  /** Strong colours for the paper kinds. */
  vivid?: boolean;
}
