import type { ActivityPalette, PaletteName, Theme } from '@/ui/theme/theme';

import { cycled, times } from '../drawings/lists';

export type Shades = Pick<ActivityPalette, 'base' | 'soft' | 'depth'>;

/** What every backdrop is drawn on, and with. */
export interface Sheet {
  width: number;
  height: number;
  k: number;
  theme: Theme;
  /** Of the card's own colour. */
  own: Shades;
  shadesOf(kind: PaletteName): Shades;
}

const PAPER_COLORS = ['firsts', 'sleep', 'diaper', 'feed', 'growth', 'pump', 'health'] as const;

export function paperShades(sheet: Sheet, index: number): Shades {
  return sheet.shadesOf(cycled(PAPER_COLORS, index));
}

export function shadesOf(theme: Theme, kind: PaletteName, vivid: boolean): Shades {
  if (!vivid) return theme.colors.activity[kind];
  const strong = theme.gallery.vivid[kind];
  return { base: strong, depth: strong, soft: theme.colors.surface };
}

/** One path text out of that many. */
export function repeated(count: number, path: (index: number) => string): string {
  return times(count, path).join('');
}

/** One mark for every cell, the odd rows shifted by half a cell, up to and over the edges. */
export function staggered(
  { width, height }: Sheet,
  cell: number,
  mark: (x: number, y: number, index: number) => string,
): string {
  const columns = Math.ceil(width / cell) + 1;
  return repeated(Math.ceil(height / cell) + 1, (row) =>
    repeated(columns, (column) => mark((column + (row % 2) / 2) * cell, row * cell, row * columns + column)),
  );
}
