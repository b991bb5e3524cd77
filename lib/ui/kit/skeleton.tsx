import { Animated, type DimensionValue, Easing, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { usePulse } from './use-pulse';
import { useReducedMotion } from './use-reduced-motion';

interface SkeletonProps {
  width?: DimensionValue;
  height?: number;
  radius?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

const HALF_PULSE = 700;
const EASING = Easing.inOut(Easing.quad);

/** A bar that stands for what is still being read. */
export function Skeleton({ width = '100%', height = 16, radius, color, style }: SkeletonProps) {
  const theme = useTheme();
  const reduced = useReducedMotion();
  const pulse = usePulse(!reduced, HALF_PULSE, EASING);
  const look = {
    width,
    height,
    borderRadius: radius ?? theme.radius.sm,
    backgroundColor: color ?? theme.colors.surfaceMuted,
    opacity: reduced ? 0.7 : pulse.interpolate({ inputRange: [0, 1], outputRange: [0.45, 1] }),
  };
  return <Animated.View aria-hidden style={[look, style]} />;
}
