/*
 * Moves one animated value from 0 to 1 on an eased curve, led by a motion clock where there is one
 * and by a timing animation of its own otherwise.
 */
import { useContext, useEffect } from 'react';
import { Animated } from 'react-native';

import { NATIVE_DRIVER } from '@/platform/screen/native-driver';

import { clamp01, cubicOut } from './easings';
import { AllInPlace, useClocked, useMotionClock } from './motion-clock';
import { useAnimatedValue } from './use-animated-value';
import { useReducedMotion } from './use-reduced-motion';

/** Goes from 0 to 1, once. With less motion, or for an image, it is 1 at once, whatever the clock says. */
export function useEntrance(delay: number, duration: number): Animated.Value {
  const inPlace = useContext(AllInPlace);
  const reduced = useReducedMotion() || inPlace;
  const clock = useMotionClock();
  const clocked = clock !== null;
  const progress = useAnimatedValue(reduced ? 1 : 0);

  // With a delay of 200 and a duration of 400, time 300 gives 0.25 before easing; times before 200
  // clamp to 0, those after 600 to 1.
  useClocked(progress, reduced ? null : clock, (time) => cubicOut(clamp01((time - delay) / duration)));

  useEffect(() => {
    // The starting value counts on the first render only, so a later switch to less motion has to
    // be set here.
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

  return progress;
}
