import { View } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { clamp01 } from './easings';

interface FillBarProps {
  /** How full it is, from 0 to 1. */
  share: number;
  color: string;
  /** The surface's, which suits a coloured card, unless given. */
  trackColor?: string;
  height?: number;
}

/** Only a picture: for a figure that is told beside it. */
export function FillBar({ share, color, trackColor, height = 10 }: FillBarProps) {
  const { colors, radius } = useTheme();
  const bar = { height, borderRadius: radius.pill };
  return (
    <View style={[bar, { backgroundColor: trackColor ?? colors.surface, overflow: 'hidden' }]}>
      <View style={[bar, { width: `${100 * clamp01(share)}%`, backgroundColor: color }]} />
    </View>
  );
}

interface ProgressBarProps extends Omit<FillBarProps, 'share'> {
  label: string;
  value: number;
  max: number;
  /** Where it is drawn finer than the value. */
  share?: number;
}

/** A bar that screen readers tell. */
export function ProgressBar({ label, value, max, share = value / max, ...look }: ProgressBarProps) {
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={max}
      aria-valuenow={value}
    >
      <FillBar {...look} share={share} />
    </View>
  );
}
