import type { ReactNode } from 'react';
import { View } from 'react-native';

import { SharpSvg } from '@/platform/capture/sharp';

/** The room for a rim on every side of a drawing, as a part of its width. */
const OUTLINE_PAD = 0.1;

const ROUND = { strokeLinejoin: 'round', strokeLinecap: 'round' } as const;

/** The canvas for a drawing `box` units wide. With an outline it is larger, and takes the same place all the same. */
export function outlined(width: number, box: number, outline: string | boolean | undefined, aspect = 1) {
  const share = outline ? OUTLINE_PAD : 0;
  const [pad, spill] = [share * box, share * width];
  return {
    width: width + 2 * spill,
    height: width * aspect + 2 * spill,
    viewBox: `${-pad} ${-pad} ${box + 2 * pad} ${box * aspect + 2 * pad}`,
    style: outline ? { margin: -spill } : undefined,
  };
}

/** The paint of a filled part, swollen by the stroke. */
export function ink(fill: string, strokeWidth: number) {
  return strokeWidth ? { fill, stroke: fill, strokeWidth, ...ROUND } : { fill };
}

/** The paint of a line. */
export function pen(stroke: string, strokeWidth: number) {
  return { fill: 'none', stroke, strokeWidth, ...ROUND };
}

interface OutlinedProps {
  size: number;
  box: number;
  aspect?: number;
  outline?: string;
  /** The stroke that makes the rim, in units of the box. */
  rim: number;
  /** Parts reach over the edge of the box even without a rim. */
  spills?: boolean;
  /** Draws the parts. `paint` gives the colour to use for a part's own, and `stroke` is to be added to each. */
  children: (paint: (color: string) => string, stroke: number) => ReactNode;
}

/** A drawing, over a swollen copy of itself in the colour of its outline: it looks cut out, like a sticker. */
export function Outlined({ size, box, aspect = 1, outline, rim, spills = false, children }: OutlinedProps) {
  return (
    <View aria-hidden style={{ width: size, height: size * aspect }}>
      <SharpSvg {...outlined(size, box, outline ?? spills, aspect)}>
        {outline && children(() => outline, rim)}
        {children((color) => color, 0)}
      </SharpSvg>
    </View>
  );
}
