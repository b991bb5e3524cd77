/*
 * Shows a number that grows from 0 to its value. Without a clock, a script-driven animation feeds
 * the count into state; under a motion clock the number is computed from the time alone, so any
 * frame can be drawn by itself. With neither, the final value stands there at once.
 */
import { useContext, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { roundToTenth } from '@/data/values/statistics';
import { AppText, type TextVariant } from '@/ui/kit/app-text';
import { cubicOut } from '@/ui/kit/easings';
import { AllInPlace, useMotionClock } from '@/ui/kit/motion-clock';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';

import { progress } from './timing';

interface CountUpProps {
  value: number;
  delay?: number;
  duration?: number;
  variant?: TextVariant;
  color?: string;
  format?: (shown: number) => string;
  /** The first one given counts. */
  easing?: (t: number) => number;
}

/** Counts from 0 to the value: in whole steps if that is whole, else in tenths. */
export function CountUp({
  value,
  delay = 0,
  duration = 1200,
  variant = 'hero',
  color,
  format = String,
  easing = cubicOut,
}: CountUpProps) {
  const clock = useMotionClock();
  const reduced = useReducedMotion();
  // Keeps the first easing, because an inline function is new on each render and would restart the
  // effect.
  const [ease] = useState(() => easing);
  const [counted, setCounted] = useState(0);
  // What an image has shown whole doesn't begin again after it.
  const inPlace = useContext(AllInPlace);
  const [whole, setWhole] = useState(inPlace);
  // Set during render and only once; it never goes back to false, so the count stays finished
  // after `inPlace` ends.
  if (inPlace && !whole) setWhole(true);
  const running = clock === null && !reduced && !whole;

  useEffect(() => {
    if (!running) return;
    const part = new Animated.Value(0);
    part.addListener((step) => setCounted(partOf(value, step.value)));
    // A text changes only from script.
    const count = Animated.timing(part, {
      toValue: 1,
      delay,
      duration,
      easing: ease,
      useNativeDriver: false,
    });
    count.start();
    return () => {
      // The listener goes first, so that stopping can't report another step; the reset lets the
      // next run wait out its delay at 0.
      part.removeAllListeners();
      count.stop();
      setCounted(0);
    };
  }, [running, value, delay, duration, ease]);

  // For 12 with a delay of 100, 700 ms is halfway: cubicOut gives 0.875, so 10.5, shown as 11.
  const still = clock === null ? value : partOf(value, ease(progress(clock, delay, duration)));
  return (
    <AppText variant={variant} color={color} style={styles.digits}>
      {format(running ? counted : still)}
    </AppText>
  );
}

function partOf(value: number, part: number): number {
  // The end is the exact value, so 7.25 isn't left rounded to tenths.
  if (part === 1) return value;
  const tenths = roundToTenth(part * value);
  return Number.isInteger(value) ? Math.round(tenths) : tenths;
}

const styles = StyleSheet.create({
  digits: { fontVariant: ['tabular-nums'] },
});
