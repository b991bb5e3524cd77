import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';

import { useTheme } from '@/ui/theme/theme-context';

/** Of the print at each position: its tilt in degrees, and when it begins to sway. */
export const LINE_TILTS = [-4, 2, -2] as const;
export const LINE_DELAYS = [0, 400, 800] as const;
export const PER_LINE = LINE_TILTS.length;

const LINE_HEIGHT = 150;

interface ClotheslineProps {
  k: number;
  width: number;
  /** How far the line runs on beyond both sides. */
  bleed: number;
  children: readonly ReactNode[];
}

/** Up to three prints on a sagging line. */
export function Clothesline({ k, width, bleed, children }: ClotheslineProps) {
  const { gallery } = useTheme();
  const length = width + 2 * bleed;
  return (
    <View style={{ width, height: LINE_HEIGHT * k }}>
      <Svg aria-hidden width={length} height={40 * k} style={[styles.placed, { left: -bleed, top: 4 * k }]}>
        <Path
          d={`M0 ${6 * k}Q${length / 2} ${34 * k} ${length} ${6 * k}`}
          fill="none"
          stroke={gallery.line}
          strokeOpacity={0.55}
          strokeWidth={2}
        />
      </Svg>
      {children.map((print, at) => (
        <View key={at} style={[styles.placed, { left: (2 + 86 * at) * k, top: (at === 1 ? 28 : 18) * k }]}>
          {print}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  placed: { position: 'absolute' },
});
