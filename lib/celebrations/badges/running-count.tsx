import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { cubicOut } from '@/ui/kit/easings';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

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
      run.stop();
      running.removeAllListeners();
    };
  }, [running, reduced, value, delay]);

  return reduced ? value : shown;
}

export function CountBar({ count, goal, color }: { count: number; goal: number; color: string }) {
  const { colors, radius } = useTheme();
  const width = `${100 * Math.min(1, count / Math.max(goal, 1))}%` as const;
  return (
    <View style={[styles.bar, { borderRadius: radius.pill, backgroundColor: colors.surface }]}>
      <View style={[styles.bar, { width, borderRadius: radius.pill, backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 10, overflow: 'hidden' },
});
