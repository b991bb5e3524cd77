/*
 * Lets the cover fade out while it grows, and its content move up and down. A single value running
 * from 0 to 1 drives both parts of the exit. The two motions sit on nested views, so the breathing
 * never touches the cover's own transform.
 */
import { useEffect } from 'react';
import { Animated } from 'react-native';

import { cubicOut, sinInOut } from '@/ui/kit/easings';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { usePulse } from '@/ui/kit/use-pulse';

import { FADE, GROWN, HALF_BREATH, RISE, type SplashCoverProps } from './splash-cover-types';

/**
 * On the native driver only properties such as opacity and transforms can follow this value, not
 * layout.
 */
const EXIT = { toValue: 1, duration: FADE, easing: cubicOut, useNativeDriver: true };

export function SplashCover({ fading, breathing, style, children, ...props }: SplashCoverProps) {
  const exit = useAnimatedValue(0);
  const breath = usePulse(breathing, HALF_BREATH, sinInOut);

  useEffect(() => {
    // Nothing leads back: `fading` turning false again leaves the exit as it is, so a new cover
    // takes a new mount.
    if (fading) Animated.timing(exit, EXIT).start();
  }, [exit, fading]);

  // Halfway, at an exit of 0.5, the opacity is 0.5 and the scale 1.06.
  const opacity = Animated.subtract(1, exit);
  const scale = exit.interpolate({ inputRange: [0, 1], outputRange: [1, GROWN] });
  const translateY = breath.interpolate({ inputRange: [0, 1], outputRange: [0, RISE] });
  return (
    <Animated.View {...props} style={[style, { opacity, transform: [{ scale }] }]}>
      <Animated.View style={{ transform: [{ translateY }] }}>{children}</Animated.View>
    </Animated.View>
  );
}
