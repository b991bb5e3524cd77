import { type ReactNode, useEffect } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';

import { NATIVE_DRIVER } from '@/platform/screen/native-driver';

import { clamp01, cubicOut } from './easings';
import { useClocked, useMotionClock } from './motion-clock';
import { useAnimatedValue } from './use-animated-value';
import { useReducedMotion } from './use-reduced-motion';

interface EnterProps {
  children?: ReactNode;
  delay?: number;
  /** How far it rises. */
  distance?: number;
  duration?: number;
  /** Grows past its size and settles. */
  pop?: boolean;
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
  const reduced = useReducedMotion();
  const clock = useMotionClock();
  const clocked = clock !== null;
  const progress = useAnimatedValue(reduced ? 1 : 0);

  useClocked(progress, reduced ? null : clock, (time) => cubicOut(clamp01((time - delay) / duration)));

  useEffect(() => {
    if (reduced) progress.setValue(1);
    if (reduced || clocked) return;
    const rise = Animated.timing(progress, {
      toValue: 1,
      delay,
      duration,
      easing: cubicOut,
      useNativeDriver: NATIVE_DRIVER,
    });
    rise.start();
    return () => rise.stop();
  }, [progress, reduced, clocked, delay, duration]);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [distance, 0] });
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
