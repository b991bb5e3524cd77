/*
 * Draws one of three pictures for a diaper's state, with line and fill colours from the theme.
 */
import { Circle, Path, Svg } from 'react-native-svg';

import { useGlyphPen } from '@/editor/use-glyph-pen';
import { useTheme } from '@/ui/theme/theme-context';

export type DiaperState = 'wet' | 'dirty' | 'dry';

/**
 * Share of the pen's line width for the shine on the drop: a pen of 2 would draw it at 1.6.
 */
const HIGHLIGHT = 0.8;

interface DiaperGlyphProps {
  state: DiaperState;
  size?: number;
}

/** A drop, a heap or a sun. */
export function DiaperGlyph({ state, size = 40 }: DiaperGlyphProps) {
  const { colors } = useTheme();
  // The size goes to the pen alone. The shapes below keep the same coordinates at any size, from 4
  // to 36 around a centre of 20, and a new one has to fit them.
  const pen = useGlyphPen(size);
  // The colours are borrowed from other activities: sleep for wet, feed for dirty, growth for dry.
  const palette = colors.activity[state === 'wet' ? 'sleep' : state === 'dirty' ? 'feed' : 'growth'];
  return (
    <Svg {...pen} stroke={palette.on} fill={palette.base}>
      {state === 'wet' && (
        <>
          <Path d="M20 4c6 7.5 11 13.5 11 20a11 11 0 0 1-22 0c0-6.5 5-12.5 11-20z" />
          <Path d="M14 24.5a6 6 0 0 0 4.5 5.8" fill="none" strokeWidth={HIGHLIGHT * pen.strokeWidth} />
        </>
      )}
      {state === 'dirty' && (
        <>
          <Path d="M11.5 25a4.8 4.8 0 0 1 1.8-9.2h1.2C13 12 17 11.5 18.5 5c5 1.5 8 6 6 10.8h2.2A4.8 4.8 0 0 1 28.5 25a4.7 4.7 0 0 1 1.5 9.2H10A4.7 4.7 0 0 1 11.5 25z" />
          <Path d="M4 34.2h32M14.5 25h11M17 15.8h7" fill="none" />
        </>
      )}
      {state === 'dry' && (
        <>
          <Circle cx={20} cy={20} r={8} />
          <Path d="M20 4v4M31.3 8.7l-2.8 2.8M36 20h-4M31.3 31.3l-2.8-2.8M20 36v-4M8.7 31.3l2.8-2.8M4 20h4M8.7 8.7l2.8 2.8" />
        </>
      )}
    </Svg>
  );
}
