/*
 * Draws a filled shape and, over it, a smaller dashed outline of the same shape, both on one
 * square canvas.
 */
import { StyleSheet } from 'react-native';
import { Path } from 'react-native-svg';

import { SharpSvg } from '@/platform/capture/sharp';
import { badgePath, type BadgeShape, scallop } from '@/studio/drawings/badge-path';
import { useTheme } from '@/ui/theme/theme-context';

interface StitchedBadgeProps {
  shape: BadgeShape;
  size: number;
  color: string;
  /** How far inside the edge the seam runs. */
  inset: number;
}

/** A patch with a seam, behind whatever stands in its parent. */
export function StitchedBadge({ shape, size, color, inset }: StitchedBadgeProps) {
  const { colors } = useTheme();
  // Half the seam's width. The seam is drawn at this smaller radius and then moved by the inset,
  // which centres it: size 100 and inset 8 give 42, and 8 + 42 is 50 again.
  const inner = size / 2 - inset;
  return (
    <SharpSvg aria-hidden width={size} height={size} style={StyleSheet.absoluteFill}>
      <Path d={badgePath(shape, size / 2)} fill={color} />
      <Path
        d={shape === 'scallop' ? scallop(inner, 14, 0.04) : badgePath(shape, inner)}
        transform={`translate(${inset} ${inset})`}
        fill="none"
        stroke={colors.surface}
        strokeWidth={2}
        strokeDasharray={[4, 5]}
      />
    </SharpSvg>
  );
}
