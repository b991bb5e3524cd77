import type { PaletteName, Theme } from '@/ui/theme/theme';
import { withOpacity } from '@/ui/theme/with-opacity';

export interface ChartColors {
  bar: string;
  /** The bar of the hour or the day that is still running. */
  runningBar: string;
  /** Dots, lines and borders. */
  mark: string;
}

/** By night a palette's `soft` and `depth` are as dark as the card that they would be drawn on. */
export function chartColors({ scheme, colors }: Theme, kind: PaletteName): ChartColors {
  const { base, soft, depth, onMuted } = colors.activity[kind];
  return scheme === 'dark'
    ? { bar: withOpacity(onMuted, 0.6), runningBar: base, mark: onMuted }
    : { bar: base, runningBar: soft, mark: depth };
}
