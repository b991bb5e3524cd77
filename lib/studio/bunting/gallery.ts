import type { ActivityPalette, Theme } from '@/ui/theme/theme';

import { cycled } from '../drawings/lists';

/** Whatever stands in a row takes these colours in turn. */
export const GALLERY_COLORS = ['feed', 'sleep', 'diaper', 'firsts', 'pump', 'health'] as const;

/** The width at which albums and photo walls are designed. */
const SKETCH_WIDTH = 246;

export function galleryScale(width: number): number {
  return width / SKETCH_WIDTH;
}

/** The palette of the thing at that place in a row. */
export function galleryPalette(theme: Theme, index: number): ActivityPalette {
  return theme.colors.activity[cycled(GALLERY_COLORS, index)];
}

/** Its colour for pegs, flags and the like, which shows by day and by night. */
export function galleryAccent(theme: Theme, index: number): string {
  return galleryPalette(theme, index)[theme.gallery.accent];
}
