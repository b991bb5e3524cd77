/*
 * Puts its children in an animated view and, whenever `scale` or `shift` changes, runs both values
 * to the new fit side by side over 320 ms.
 */
import { type ReactNode, useEffect } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { useAnimatedValue } from '@/ui/kit/use-animated-value';

import { easeInOut } from '../motion/timing';
import { glide } from '../motion/use-loop';

const DURATION = 320;

/** Shrinks and lowers what is inside from its top, gliding from one fit to the next. */
export function FitScale({ scale, shift, children }: { scale: number; shift: number; children: ReactNode }) {
  const shownScale = useAnimatedValue(scale);
  const shownShift = useAnimatedValue(shift);

  useEffect(() => {
    const fit = Animated.parallel([
      glide(shownScale, scale, DURATION, { easing: easeInOut }),
      glide(shownShift, shift, DURATION, { easing: easeInOut }),
    ]);
    fit.start();
    // Stops a glide that is still under way when the fit changes again, before the next effect
    // starts its own on the same two values.
    return () => fit.stop();
  }, [scale, shift, shownScale, shownShift]);

  // The shift stands before the scale, so it counts in screen pixels: 30 lowers the card by 30
  // even at a scale of 0.5, where the other order would give 15.
  const transform = [{ translateY: shownShift }, { scale: shownScale }];
  return <Animated.View style={[styles.hanging, { transform }]}>{children}</Animated.View>;
}

/**
 * `fitCard` reckons the shift from the top edge, so the scaling must leave that edge where it is.
 */
const styles = StyleSheet.create({
  hanging: { transformOrigin: 'top' },
});
