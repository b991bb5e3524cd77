/*
 * Draws a baby's face as an SVG over a gradient, with an optional badge in the corner. The index
 * picks a palette, from which the theme's scheme then takes the colours of the single parts. The
 * drawing is laid out on a grid of 60 by 60 and scales with `size`, while the badge is a view of
 * its own on top and computes its measures from the same `size`.
 */
import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle, Defs, LinearGradient, Path, Rect, Stop, Svg } from 'react-native-svg';

import type { PaletteName, Theme } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { withOpacity } from '../theme/with-opacity';
import { Icon } from './icon';
import type { IconName } from './icons';

/**
 * The order decides which colours an index gets, so moving an entry recolours faces.
 */
export const PLACEHOLDER_KINDS = [
  'feed',
  'sleep',
  'diaper',
  'firsts',
  'pump',
  'health',
  'routine',
  'growth',
] as const satisfies readonly PaletteName[];

interface BabyPlaceholderProps {
  size: number;
  /** Neighbours with indexes of their own get colours of their own. */
  index: number;
  badge?: IconName;
  /** Makes the badge stand out. */
  strong?: boolean;
  radius?: number;
}

/** The drawn face of a baby where a photo may come. */
export function BabyPlaceholder({ size, index, badge, strong = false, radius = 0 }: BabyPlaceholderProps) {
  const theme = useTheme();
  // On the web, ids count for the whole document: with a fixed one, several faces would share the
  // first one's gradient.
  const gradient = useId();
  const { from, to, head, tuft, face, cheeks } = placeholderColors(theme, index);
  return (
    <View style={[styles.square, { width: size, height: size, borderRadius: radius }]}>
      <Svg aria-hidden width={size} height={size} viewBox="0 0 60 60">
        <Defs>
          <LinearGradient id={gradient} x1={0.2} y1={0} x2={0.8} y2={1}>
            <Stop offset={0} stopColor={from} />
            <Stop offset={1} stopColor={to} />
          </LinearGradient>
        </Defs>
        <Rect width={60} height={60} fill={`url(#${gradient})`} />
        <Circle cx={30} cy={34} r={17} fill={head} />
        <Circle cx={30} cy={17} r={5} fill={tuft} />
        <Circle cx={24} cy={33} r={2} fill={face} />
        <Circle cx={36} cy={33} r={2} fill={face} />
        <Path d="M26 40Q30 43 34 40" fill="none" stroke={face} strokeWidth={2} strokeLinecap="round" />
        <Circle cx={20} cy={38} r={2.6} fill={cheeks} />
        <Circle cx={40} cy={38} r={2.6} fill={cheeks} />
      </Svg>
      {badge && <Badge name={badge} size={size} strong={strong} />}
    </View>
  );
}

function placeholderColors({ scheme, colors }: Theme, index: number) {
  const { activity, surface } = colors;
  // Indexes wrap around after the eighth kind: 9 % 8 = 1 gives `sleep`. A negative index finds no
  // entry and falls back to `feed`.
  const kind = PLACEHOLDER_KINDS[index % PLACEHOLDER_KINDS.length] ?? 'feed';
  const { base, soft, on, onMuted } = activity[kind];
  // Head and cheeks come from fixed palettes, so they stay the same for every index; the index
  // changes the ground, tuft, eyes and mouth.
  return scheme === 'light'
    ? { from: base, to: surface, head: activity.feed.soft, tuft: base, face: on, cheeks: activity.pump.base }
    : {
        from: onMuted,
        to: base,
        head: activity.feed.on,
        tuft: on,
        face: soft,
        cheeks: activity.pump.onMuted,
      };
}

function Badge({ name, size, strong }: { name: IconName; size: number; strong: boolean }) {
  const { colors } = useTheme();
  // At size 60 the badge is round(20.4) = 20 wide and stands 3 from the right and bottom edges.
  const diameter = Math.round(0.34 * size);
  const circle = {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    right: 0.05 * size,
    bottom: 0.05 * size,
    backgroundColor: withOpacity(colors.surface, strong ? 0.95 : 0.7),
    borderWidth: strong ? 2 : 0,
    borderColor: colors.primary,
  };
  return (
    <View style={[styles.badge, circle]}>
      <Icon name={name} size="sm" color={strong ? colors.primary : colors.textMuted} />
    </View>
  );
}

const styles = StyleSheet.create({
  square: { overflow: 'hidden' },
  badge: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
});
