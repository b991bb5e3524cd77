/*
 * Draws stickers made of several shapes in a square of the given size. `Cluster` looks its shapes
 * up in a table and places them freely; `BalloonBunch` sets three balloons in a row. Both multiply
 * shares by `size`, so a sticker looks the same at any size, and both take their colours from the
 * theme.
 */
import { StyleSheet, View } from 'react-native';

import type { PaletteName } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { BalloonGlyph } from '../drawings/balloon-glyph';
import { Shape, type ShapeKind } from '../drawings/shape';

/** All lengths are parts of the sticker's size. */
interface Member {
  shape: ShapeKind;
  size: number;
  kind: PaletteName;
  /**
   * Without it the shape takes the `base` colour of its kind.
   */
  shade?: 'soft';
  left: number;
  top: number;
}

/**
 * A later shape lies over an earlier one, so the circles in `flowers` must come after the flowers.
 * Each has the same centre as its flower: 0 + 0.58 / 2 = 0.29 across, and 0.21 + 0.16 / 2 = 0.29.
 * For every shape here `left + size` and `top + size` are at most 1, which keeps it inside the
 * square.
 */
const CLUSTERS = {
  stars: [
    { shape: 'star', size: 0.4, kind: 'firsts', left: 0, top: 0.09 },
    { shape: 'star', size: 0.31, kind: 'feed', left: 0.69, top: 0 },
    { shape: 'star', size: 0.46, kind: 'diaper', left: 0.28, top: 0.54 },
  ],
  hearts: [
    { shape: 'heart', size: 0.62, kind: 'diaper', left: 0, top: 0.38 },
    { shape: 'heart', size: 0.42, kind: 'feed', left: 0.58, top: 0 },
  ],
  moon: [
    { shape: 'moon', size: 0.8, kind: 'firsts', left: 0, top: 0 },
    { shape: 'star', size: 0.26, kind: 'firsts', shade: 'soft', left: 0.74, top: 0.05 },
    { shape: 'star', size: 0.18, kind: 'firsts', shade: 'soft', left: 0.7, top: 0.74 },
  ],
  flowers: [
    { shape: 'flower', size: 0.58, kind: 'diaper', left: 0, top: 0.2 },
    { shape: 'flower', size: 0.42, kind: 'feed', left: 0.58, top: 0 },
    { shape: 'flower', size: 0.36, kind: 'growth', left: 0.56, top: 0.64 },
    { shape: 'circle', size: 0.16, kind: 'firsts', left: 0.21, top: 0.41 },
    { shape: 'circle', size: 0.12, kind: 'firsts', left: 0.73, top: 0.15 },
    { shape: 'circle', size: 0.1, kind: 'firsts', left: 0.69, top: 0.77 },
  ],
} satisfies Record<string, Member[]>;

/** A few shapes side by side. */
export function Cluster({ of, size }: { of: keyof typeof CLUSTERS; size: number }) {
  const { activity, surface } = useTheme().colors;
  // Widened to `Member[]`, as the entries that name no `shade` have no such field in the table's
  // own type.
  const members: Member[] = CLUSTERS[of];
  return (
    <View style={{ width: size, height: size }}>
      {members.map(({ shape, size: share, kind, shade, left, top }, index) => (
        <View key={index} style={[styles.member, { left: left * size, top: top * size }]}>
          <Shape
            shape={shape}
            size={share * size}
            color={activity[kind][shade ?? 'base']}
            outline={surface}
          />
        </View>
      ))}
    </View>
  );
}

/**
 * `kind` is also the React key, so no two balloons may share one. `lower` counts from the top of
 * the row: at size 100 the outer two hang 12 lower than the middle one. The negative margins of
 * two neighbours add up, and bring them 12 closer together.
 */
const BUNCH = [
  { kind: 'feed', tilt: -12, lower: 0.12 },
  { kind: 'diaper', tilt: 0, lower: 0 },
  { kind: 'sleep', tilt: 12, lower: 0.12 },
] as const;

export function BalloonBunch({ size }: { size: number }) {
  const { activity, surface } = useTheme().colors;
  return (
    <View style={[styles.bunch, { width: size, height: size }]}>
      {BUNCH.map(({ kind, tilt, lower }) => (
        <View
          key={kind}
          style={{
            marginHorizontal: -0.06 * size,
            marginTop: lower * size,
            transform: [{ rotate: `${tilt}deg` }],
          }}
        >
          <BalloonGlyph color={activity[kind].base} size={0.5 * size} outline={surface} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  member: { position: 'absolute' },
  bunch: { flexDirection: 'row', justifyContent: 'center', alignItems: 'flex-start' },
});
