/*
 * Builds a placeholder tile from Skeleton shapes in the colours of an activity. The first row
 * holds a circle, the lines of text and perhaps something trailing; a bar and a button can follow
 * below it. The height is given by the caller and doesn't grow with these parts.
 */
import { StyleSheet, View } from 'react-native';

import type { ActivityPalette } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { Skeleton } from './skeleton';
import { SkeletonCircle } from './skeleton-circle';

interface SkeletonTileProps {
  palette: ActivityPalette;
  height: number;
  /** The widths of its lines of text, as fractions. */
  lines?: readonly number[];
  /**
   * Takes the soft colour of the palette as background instead of the base.
   */
  soft?: boolean;
  /** With a push button, something at the end of its first row, a progress bar. */
  button?: boolean;
  trailing?: boolean;
  bar?: boolean;
  /**
   * Sets the padding above and below, and with it the gap between the parts: the smaller padding
   * comes with the smaller gap.
   */
  pad?: 'md' | 'lg';
  bubble?: number;
}

/** A coloured tile of the home screen. */
export function SkeletonTile({
  palette,
  height,
  lines = [0.35, 0.2, 0.45],
  soft = false,
  button = false,
  trailing = false,
  bar = false,
  pad = 'lg',
  bubble = 52,
}: SkeletonTileProps) {
  const { space, radius, colors, minTouch } = useTheme();
  // A single line is centred on the circle. Several start at its top, moved down by 4.
  const severalLines = lines.length > 1;
  const tile = {
    height,
    borderRadius: radius.xl,
    backgroundColor: soft ? palette.soft : palette.base,
    paddingHorizontal: space.md,
    paddingVertical: space[pad],
    gap: pad === 'md' ? space.sm : space.md,
  };
  return (
    <View style={[styles.tile, tile]}>
      <View style={[styles.row, { gap: space.md, alignItems: severalLines ? 'flex-start' : 'center' }]}>
        <SkeletonCircle size={bubble} color={colors.surface} />
        <View style={[styles.texts, { gap: space.sm, paddingTop: severalLines ? 4 : 0 }]}>
          {lines.map((width, index) => {
            // Only the middle one of exactly three lines is the title, and higher. By default that
            // is the line of 0.2, drawn 20% wide and 22 high.
            const isTitle = lines.length === 3 && index === 1;
            return (
              <Skeleton
                key={index}
                width={`${width * 100}%`}
                height={isTitle ? 22 : 14}
                color={palette.depth}
              />
            );
          })}
        </View>
        {trailing && <Skeleton width={36} height={24} color={palette.depth} />}
      </View>
      {bar && <Skeleton height={10} radius={radius.pill} color={colors.surface} />}
      {button && <Skeleton height={minTouch} radius={radius.pill} color={colors.surface} />}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { justifyContent: 'center' },
  row: { flexDirection: 'row' },
  texts: { flex: 1 },
});
