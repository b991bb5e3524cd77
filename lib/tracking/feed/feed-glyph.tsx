/*
 * Draws a feeding method as vector shapes in the feed colours of the theme, with one set of shapes
 * for the breast and another for the bottle. The coordinates are fixed and stay within a square of
 * 40 units, so a new shape has to fit in there too.
 */
import { Circle, Path, Rect, Svg } from 'react-native-svg';

import { useGlyphPen } from '@/editor/use-glyph-pen';
import { useTheme } from '@/ui/theme/theme-context';

import type { MilkMethod } from './feed-method';

/** The drawing on the tile of a feeding method. */
export function FeedGlyph({ kind, size = 40 }: { kind: MilkMethod; size?: number }) {
  const { colors } = useTheme();
  // The on colour draws the outlines, while base fills the accents, such as the milk in the
  // bottle.
  const { base, on } = colors.activity.feed;
  return (
    <Svg {...useGlyphPen(size)} stroke={on}>
      {kind === 'breast' ? (
        <>
          <Path d="M5 36c0-10 5-16 13-16s17 5 17 16z" fill={colors.surface} />
          <Circle cx={16} cy={11} r={7} fill={colors.surface} />
          <Circle cx={25} cy={25} r={5} fill={base} />
          <Path d="M10 29c4 5 15 6 22 1" fill="none" />
        </>
      ) : (
        <>
          <Path d="M17 9V7a3 3 0 0 1 6 0v2" fill={colors.surface} />
          <Path d="M12 14v18a5 5 0 0 0 5 5h6a5 5 0 0 0 5-5V14z" fill={colors.surface} />
          <Path d="M12 23h16v9a5 5 0 0 1-5 5h-6a5 5 0 0 1-5-5z" fill={base} />
          <Rect x={10} y={9} width={20} height={5} rx={2} fill={base} />
          <Path d="M12 19h4M12 28h4" fill="none" />
        </>
      )}
    </Svg>
  );
}
