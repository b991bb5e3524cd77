/*
 * Lets its children fade and grow slightly in one slow rhythm: a single pulse between 0 and 1
 * drives both opacity and scale.
 */
import type { ReactNode } from 'react';
import { Animated } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { sinInOut } from './easings';
import { usePulse } from './use-pulse';
import { useReducedMotion } from './use-reduced-motion';

const HALF_BREATH = 2400;

/** A slow pulse, for what is running. */
export function Breathing({ active, children }: { active: boolean; children?: ReactNode }) {
  const { breathe } = useTheme().motion;
  const reduced = useReducedMotion();
  // At 0 both output ranges shrink to 1, so the children stand still inside the same view. With
  // 0.04, opacity would reach 0.96 and scale 1.04.
  const amplitude = active && !reduced ? breathe : 0;
  const breath = usePulse(amplitude > 0, HALF_BREATH, sinInOut);

  const opacity = breath.interpolate({ inputRange: [0, 1], outputRange: [1, 1 - amplitude] });
  const scale = breath.interpolate({ inputRange: [0, 1], outputRange: [1, 1 + amplitude] });
  return <Animated.View style={{ opacity, transform: [{ scale }] }}>{children}</Animated.View>;
}
