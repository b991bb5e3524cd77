/*
 * The base of the placeholders: it works out size, radius and colour once, then shows them
 * pulsing, or still for those who want less motion.
 */
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { PulsingView } from './pulsing-view';
import { useReducedMotion } from './use-reduced-motion';

interface SkeletonProps {
  width?: DimensionValue;
  height?: number;
  radius?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * Between the faintest and the full opacity of the pulse.
 */
const STILL = { opacity: 0.7 };

/** A bar that stands for what is still being read. */
export function Skeleton({ width = '100%', height = 16, radius, color, style }: SkeletonProps) {
  const theme = useTheme();
  const reduced = useReducedMotion();
  // The caller's style comes after this one, so it wins where both set something.
  const look = {
    width,
    height,
    borderRadius: radius ?? theme.radius.sm,
    backgroundColor: color ?? theme.colors.surfaceMuted,
  };
  return reduced ? <View aria-hidden style={[look, STILL, style]} /> : <PulsingView style={[look, style]} />;
}
