/*
 * Moves its children up and back by `distance` for as long as it is mounted, beginning after
 * `delay` milliseconds. With reduced motion the pulse isn't switched on.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

import { sinInOut } from '@/ui/kit/easings';
import { usePulse } from '@/ui/kit/use-pulse';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';

interface FloatProps {
  children: ReactNode;
  delay?: number;
  distance?: number;
  /** Of each way. */
  duration?: number;
  style?: StyleProp<ViewStyle>;
}

/** Bobs up and down. */
export function Float({ children, delay = 0, distance = 6, duration = 1500, style }: FloatProps) {
  const reduced = useReducedMotion();
  const [started, setStarted] = useState(false);
  const lift = usePulse(started && !reduced, duration, sinInOut);

  // Cleared on unmount, so the timer can't set state afterwards.
  useEffect(() => {
    const timer = setTimeout(() => setStarted(true), delay);
    return () => clearTimeout(timer);
  }, [delay]);

  // Negative because y grows downwards: at half the pulse, a distance of 6 lifts by 3.
  const translateY = lift.interpolate({ inputRange: [0, 1], outputRange: [0, -distance] });
  return <Animated.View style={[style, { transform: [{ translateY }] }]}>{children}</Animated.View>;
}
