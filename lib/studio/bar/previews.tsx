/** The small drawings in the options of both studios. */
import { StyleSheet, View } from 'react-native';
import { Path, Rect, Svg } from 'react-native-svg';

import { BalloonGlyph, type BalloonKind } from '../drawings/balloon-glyph';
import { cycled, times } from '../drawings/lists';
import { pen } from '../drawings/outline';
import { Shape, type ShapeKind } from '../drawings/shape';

/**
 * Half the size as radius makes the square a circle.
 */
export function Dot({ size, color, opacity }: { size: number; color: string; opacity?: number }) {
  return (
    <View style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: color, opacity }} />
  );
}

/** Two by two. */
export function FourDots({ colors }: { colors: readonly string[] }) {
  // The box is 27 wide: two dots of 12 and a gap of 2 take 26, so the third wraps. A shorter list
  // of colours starts again from its beginning.
  return (
    <View style={styles.dots}>
      {times(4, (index) => (
        <Dot key={index} size={12} color={cycled(colors, index)} />
      ))}
    </View>
  );
}

/**
 * Offsets and turns in degrees within the 40 by 40 box of the glyph, uneven so that the drops seem
 * to fall.
 */
const DROPS = [
  { left: 6, top: 4, turn: -15 },
  { left: 24, top: 12, turn: 20 },
  { left: 12, top: 24, turn: 35 },
];

/** Bits of paper, or the shape. */
export function RainGlyph({ colors, shape }: { colors: readonly string[]; shape?: ShapeKind }) {
  // Without a shape each drop is a small rounded strip. The turn is separated from the offsets
  // because it has to go into a transform.
  return (
    <View style={styles.rain}>
      {DROPS.map(({ turn, ...spot }, index) => {
        const color = cycled(colors, index);
        return (
          <View key={index} style={[styles.drop, spot, { transform: [{ rotate: `${turn}deg` }] }]}>
            {shape ? (
              <Shape shape={shape} size={14} color={color} />
            ) : (
              <View style={[styles.paper, { backgroundColor: color }]} />
            )}
          </View>
        );
      })}
    </View>
  );
}

export function BalloonsGlyph({ kind, colors }: { kind: BalloonKind; colors: readonly string[] }) {
  // Three small balloons for `mini`, the middle one larger, and a single big one for any other
  // kind.
  return (
    <View style={styles.balloons}>
      {(kind === 'mini' ? [14, 17, 14] : [26]).map((size, index) => (
        <BalloonGlyph key={index} kind={kind} size={size} color={cycled(colors, index)} />
      ))}
    </View>
  );
}

/**
 * Paths in a box of 32 by 32. The curve starts and ends at 11 and is pulled towards 29, so it sags
 * to 20 in the middle. `top` and `corner` are placed to fit the card outline that StringGlyph
 * draws around them.
 */
const STRINGS = { straight: 'M3 16H29', curve: 'M3 11Q16 29 29 11', top: 'M8 9H24', corner: 'M8 16L20 5' };

/** How a bunting hangs, or where on a card. */
export function StringGlyph({ way, color }: { way: keyof typeof STRINGS; color: string }) {
  // The outline of a card appears only for the two spots, where the place on it matters. It comes
  // first and at half opacity, so the string lies over it and stands out.
  return (
    <Svg width={32} height={32}>
      {(way === 'top' || way === 'corner') && (
        <Rect x={5} y={2} width={22} height={28} rx={4} opacity={0.5} {...pen(color, 1.5)} />
      )}
      <Path d={STRINGS[way]} {...pen(color, 2.5)} />
    </Svg>
  );
}

/**
 * Drops are positioned absolutely, so their offsets count from the corner of the rain's box.
 */
const styles = StyleSheet.create({
  dots: { width: 27, flexDirection: 'row', flexWrap: 'wrap', gap: 2 },
  rain: { width: 40, height: 40 },
  drop: { position: 'absolute' },
  paper: { width: 6, height: 12, borderRadius: 2 },
  balloons: { height: 30, flexDirection: 'row', alignItems: 'flex-start' },
});
