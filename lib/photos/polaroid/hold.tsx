/*
 * Draws the thing that holds a print up, as plain views laid over the print. `Hold` builds a set
 * of tools for the scale and colours, and the entry of `HOLDS` for its kind draws with them. Sizes
 * are written in print units, where the print is 78 wide and 0 is its top edge, and the tools
 * multiply them by `k`. A negative `top` therefore reaches above the print.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { Shape } from '@/studio/drawings/shape';
import type { ThemeColors } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { POLAROID_W } from './frames';

/** In the order in which the menu offers them. */
export const PHOTO_HOLDS = [
  'peg',
  'tape',
  'corners',
  'pin',
  'heart',
  'star',
  'clip',
  'magnet',
  'string',
] as const;

export type HoldKind = (typeof PHOTO_HOLDS)[number];

const MIDDLE = POLAROID_W / 2;
/**
 * Each half of the string runs from a top corner to a point 26 above the middle: about 46.9 long,
 * at a slope of about 33.7 degrees.
 */
const THREAD = { length: Math.hypot(MIDDLE, 26), degrees: (Math.atan2(26, MIDDLE) * 180) / Math.PI };

/** What the holds are drawn with, in the units of the print. */
function toolsFor(k: number, color: string, colors: ThemeColors) {
  // `centre` is the middle of the box across the print. A peg 8 wide has its centre at 39, so its
  // left edge is at 35.
  const box = (width: number, height: number, top: number, radius = 0, centre = MIDDLE): ViewStyle => ({
    position: 'absolute',
    left: (centre - width / 2) * k,
    top: top * k,
    width: width * k,
    height: height * k,
    borderRadius: radius * k,
  });
  return {
    k,
    color,
    colors,
    box,
    disc: (size: number, top: number, centre?: number) => box(size, size, top, size / 2, centre),
    solid: { backgroundColor: color, borderWidth: 1.5, borderColor: colors.border },
    tape: { backgroundColor: color, opacity: 0.75 },
  };
}

type Draw = (tools: ReturnType<typeof toolsFor>) => ReactNode;

/**
 * Positive degrees turn clockwise, about the middle of the view.
 */
const turn = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] });

function shaped(shape: 'heart' | 'star', { box, color, k }: Parameters<Draw>[0]) {
  return (
    <View style={box(16, 16, -7)}>
      <Shape shape={shape} size={16 * k} color={color} />
    </View>
  );
}

const HOLDS: Record<HoldKind, Draw> = {
  peg: ({ box, solid }) => <View style={[box(8, 18, -10, 3), solid]} />,
  tape: ({ box, tape }) => <View style={[box(34, 12, -7, 1.5), tape, turn(-6)]} />,
  // The strips are centred at 5 and 73 and turned by -38 and 38 degrees, so that each lies across
  // its corner.
  corners: ({ box, tape }) =>
    [-1, 1].map((side) => (
      <View key={side} style={[box(28, 10, -3, 0, MIDDLE + side * (MIDDLE - 5)), tape, turn(38 * side)]} />
    )),
  pin: ({ disc, solid }) => <View style={[disc(10, -4), solid]} />,
  heart: (tools) => shaped('heart', tools),
  star: (tools) => shaped('star', tools),
  clip: ({ box, solid, colors, k }) => (
    <>
      <View
        style={[box(12, 8, -12, 3), { borderWidth: 1.5 * k, borderColor: colors.textMuted }, styles.open]}
      />
      <View style={[box(18, 9, -4, 2), solid]} />
    </>
  ),
  // The gleam comes second, to lie on the disc, a little left of its middle.
  magnet: ({ disc, solid, colors }) => (
    <>
      <View style={[disc(18, -6), solid]} />
      <View style={[disc(5, -3, MIDDLE - 2.5), styles.gleam, { backgroundColor: colors.surface }]} />
    </>
  ),
  // Views turn about their middle, so each thread is centred halfway along its side, at 19.5 or
  // 58.5, and 13 above the print. Turned, it spans the height from 0 to 26. The disc, 8 across
  // with its top at -30, has its centre where both threads meet.
  string: ({ box, disc, solid, colors }) => (
    <>
      {[-1, 1].map((side) => (
        <View
          key={side}
          style={[
            box(THREAD.length, 1.5, -13.75, 0, MIDDLE + (side * MIDDLE) / 2),
            { backgroundColor: colors.textMuted },
            turn(side * THREAD.degrees),
          ]}
        />
      ))}
      <View style={[disc(8, -30), solid]} />
    </>
  ),
};

interface HoldProps {
  kind: HoldKind;
  k: number;
  color?: string;
  /** How far it has dropped into place, from 0 to 1. */
  holdIn: number;
}

/** What holds a print up, over the whole of it. */
export function Hold({ kind, k, color, holdIn }: HoldProps) {
  const { colors } = useTheme();
  const drawing = HOLDS[kind](toolsFor(k, color ?? colors.primary, colors));
  // At 0 the hold hasn't begun to drop, so nothing is drawn.
  if (holdIn <= 0) return null;
  const left = 1 - holdIn;
  // At `holdIn` 0.2, the hold is half opaque, 11.2 units too high and 1.2 times its size. From 0.4
  // on it is fully opaque, and at 1 `dropping` is false, which leaves the plain layer.
  const dropping = left > 0 && {
    opacity: Math.min(1, 2.5 * holdIn),
    transform: [{ translateY: -14 * k * left }, { scale: 1 + 0.25 * left }],
  };
  return <View style={[styles.layer, dropping]}>{drawing}</View>;
}

/**
 * `layer` lets touches through, as it covers a print that may be pressable. Its origin at the top
 * keeps the upper edge in place while the hold shrinks to its size.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, transformOrigin: 'top', pointerEvents: 'none' },
  open: { borderBottomWidth: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  gleam: { opacity: 0.6 },
});
