import type { PaletteName, ThemeColors } from '@/ui/theme/theme';

import { type HatColors, type HatKind, hatParts } from './hat-parts';
import { Outlined } from './outline';

interface HatProps extends HatColors {
  kind: HatKind;
  /** Its width; it is 1.2 times as high. */
  size: number;
  /** The party hat with dots never has one. */
  outline?: string;
}

export function Hat({ kind, size, color, accent, pom, outline }: HatProps) {
  if (kind === 'none') return null;
  return (
    <Outlined
      size={size}
      box={50}
      aspect={1.2}
      outline={kind === 'dots' ? undefined : outline}
      rim={8}
      spills={kind === 'flowers'}
    >
      {(paint, stroke) => hatParts(kind, paint(color), paint(accent), paint(pom), stroke)}
    </Outlined>
  );
}

/** `colorKind` is the card's colour, in which a hat would be lost. */
export function hatColorsFor(kind: HatKind, colors: ThemeColors, colorKind?: PaletteName): HatColors {
  const { diaper, feed, firsts, health, sleep } = colors.activity;
  switch (kind) {
    case 'santa':
      return { color: colors.danger, accent: colors.surface, pom: colors.surface };
    case 'crown':
      return colorKind === 'firsts'
        ? { color: feed.depth, accent: diaper.base, pom: feed.depth }
        : { color: firsts.base, accent: diaper.base, pom: firsts.base };
    case 'grad':
      return { color: colors.text, accent: diaper.base, pom: firsts.base };
    case 'flowers':
      return { color: diaper.depth, accent: firsts.depth, pom: colors.surface };
    case 'nightcap':
      return {
        color: (colorKind === 'sleep' ? health : sleep).depth,
        accent: firsts.base,
        // A white one would read as a point before the hours of a record.
        pom: firsts.base,
      };
    default:
      return {
        color: (colorKind === 'diaper' ? feed : diaper).depth,
        accent: colors.surface,
        pom: (colorKind === 'firsts' ? feed : firsts).depth,
      };
  }
}
