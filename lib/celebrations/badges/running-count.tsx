/*
 * Counts a number towards its new value by copying each step of an animation into React state,
 * which redraws the text that shows it.
 */
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

import { cubicOut } from '@/ui/kit/easings';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';

const DURATION = 900;

/** Runs from where it stands, 0 at first, to each new value. */
export function useRunningCount(value: number, delay: number): number {
  const reduced = useReducedMotion();
  const running = useAnimatedValue(0);
  const [shown, setShown] = useState(0);

  useEffect(() => {
    if (reduced) return;
    running.addListener((step) => setShown(step.value));
    // A text changes only from script.
    const run = Animated.timing(running, {
      toValue: value,
      delay,
      duration: DURATION,
      easing: cubicOut,
      useNativeDriver: false,
    });
    run.start();
    return () => {
      // The cleanup comes before the next run, which then starts from where the number stands.
      // Without it the old listeners would pile up.
      run.stop();
      running.removeAllListeners();
    };
  }, [running, reduced, value, delay]);

  return reduced ? value : shown;
}
