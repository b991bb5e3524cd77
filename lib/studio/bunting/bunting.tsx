import { StyleSheet, View } from 'react-native';
import { Path } from 'react-native-svg';

import { SharpSvg } from '@/platform/capture/sharp';
import { useTheme } from '@/ui/theme/theme-context';

import { cycled, times } from '../drawings/lists';
import { type BuntingKind, Flag, SLOT } from './flag';
import { galleryAccent } from './gallery';

interface BuntingProps {
  flags: number;
  /** Where in the cycle of colours it begins. */
  offset?: number;
  /** The scale of every size. */
  k?: number;
  /** In place of the gallery's. */
  colors?: readonly string[];
  kind?: BuntingKind;
  /** Further degrees by which a flag is turned. */
  swing?: (flag: number) => number;
  /** The string sags. */
  curve?: boolean;
}

const SAG = 1.2 * SLOT.height;

/** A row of flags on a string. */
export function Bunting({
  flags,
  offset = 0,
  k = 1,
  colors,
  kind = 'triangle',
  swing,
  curve = false,
}: BuntingProps) {
  const theme = useTheme();
  const width = flags * SLOT.width * k;
  const sag = curve ? SAG * k : 0;
  const string = { color: theme.colors.border, width: Math.max(1, 1.2 * k) };
  const flagHeight = (kind === 'triangle' ? 1 : 1.3) * SLOT.height * k;
  // Triangles touch each other, and need no string to hold together.
  const straight = !curve &&
    kind !== 'triangle' && { borderTopWidth: string.width, borderTopColor: string.color };

  return (
    <View aria-hidden style={[styles.row, { width }, curve && { height: flagHeight + sag }, straight]}>
      {curve && (
        <SharpSvg width={width} height={sag + 4 * k} style={styles.string}>
          <Path
            d={`M0 ${k}Q${width / 2} ${2 * sag + k} ${width} ${k}`}
            fill="none"
            stroke={string.color}
            strokeWidth={string.width}
          />
        </SharpSvg>
      )}
      {times(flags, (index) => {
        const { drop, tilt } = hangOf(index, flags, sag, width);
        const transform = [{ translateY: drop }, { rotate: `${tilt + (swing?.(index) ?? 0)}deg` }];
        const color = colors ? cycled(colors, index + offset) : galleryAccent(theme, index + offset);
        return (
          <View key={index} style={[styles.slot, { width: SLOT.width * k, transform }]}>
            <Flag kind={kind} color={color} k={k} />
          </View>
        );
      })}
    </View>
  );
}

/** How far the string has sunk where a flag hangs, and its slope there in degrees. */
export function hangOf(index: number, flags: number, sag: number, width: number) {
  const fromMiddle = (2 * index + 1) / flags - 1;
  const slope = (-4 * sag * fromMiddle) / width;
  return { drop: sag * (1 - fromMiddle ** 2), tilt: (Math.atan(slope) * 180) / Math.PI };
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'center', alignItems: 'flex-start' },
  string: { position: 'absolute', top: 0, left: 0 },
  slot: { alignItems: 'center', transformOrigin: 'top' },
});
