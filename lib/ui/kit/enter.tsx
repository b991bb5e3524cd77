/*
 * Wraps its children in an animated view driven by a single progress value from useEntrance.
 * Opacity is that value itself, while offset and scale are interpolated from it, so the three
 * cannot drift apart.
 */
import type { ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

import { useEntrance } from './use-entrance';

interface EnterProps {
  children?: ReactNode;
  /**
   * Passed on with the duration to useEntrance. Different delays let neighbours enter one after
   * another.
   */
  delay?: number;
  /** How far it rises. */
  distance?: number;
  duration?: number;
  /** Grows past its size and settles. */
  pop?: boolean;
  /**
   * Comes first in the style list, so an opacity or a transform given here is replaced by those of
   * the entrance.
   */
  style?: StyleProp<ViewStyle>;
}

/** Fades and rises into place. */
export function Enter({
  children,
  delay = 0,
  distance = 12,
  duration = 260,
  pop = false,
  style,
}: EnterProps) {
  const progress = useEntrance(delay, duration);
  // Runs from the distance down to 0: at a progress of 0.875 a distance of 12 leaves 1.5.
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [distance, 0] });
  // With pop the scale goes from 0.6 past full size to 1.06 at a progress of 0.7, then back to 1.
  // Without it all three stops are 1, so the transform keeps the same shape and has no visible
  // scale.
  const scale = progress.interpolate({
    inputRange: [0, 0.7, 1],
    outputRange: pop ? [0.6, 1.06, 1] : [1, 1, 1],
  });
  return (
    <Animated.View style={[style, { opacity: progress, transform: [{ translateY }, { scale }] }]}>
      {children}
    </Animated.View>
  );
}
