/*
 * Swaps lines in one place by driving a single `phase` value: 0 is below and unseen, 1 is at rest,
 * 2 is above and unseen. An interval starts the leaving; when that has finished, the next line is
 * put in and comes up. With reduced motion no interval is set.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { AppText } from '@/ui/kit/app-text';
import { cubicOut } from '@/ui/kit/easings';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';

/**
 * Milliseconds from one leaving to the next: less 350 to leave and 450 to come, a line stands for
 * 3000.
 */
const EVERY = 3800;
const RISE = 8;

/** A line comes from below, stands, and leaves upwards. */
const PHASES = [0, 1, 2];
const COME = { toValue: 1, duration: 450, easing: cubicOut, useNativeDriver: NATIVE_DRIVER };
const LEAVE = { toValue: 2, duration: 350, easing: Easing.in(Easing.cubic), useNativeDriver: NATIVE_DRIVER };

/** One line at a time; with less motion, only the last. */
export function RotatingText({ lines }: { lines: readonly string[] }) {
  const reduced = useReducedMotion();
  const phase = useAnimatedValue(1);
  const [turn, setTurn] = useState(0);

  useEffect(() => {
    if (reduced) return;
    const timer = setInterval(() => {
      Animated.timing(phase, LEAVE).start(({ finished }) => {
        // An interrupted leaving ends here too, and must not move on to the next line.
        if (!finished) return;
        setTurn((before) => before + 1);
        // Jumps from above to below while the opacity is 0 at both ends, so nobody sees it.
        phase.setValue(0);
        Animated.timing(phase, COME).start();
      });
    }, EVERY);
    return () => {
      clearInterval(timer);
      // Which also stops what is under way.
      phase.setValue(1);
    };
  }, [phase, reduced]);

  // Laid out unseen to reserve the height, since the moving line is positioned absolutely and
  // takes up none.
  const longest = lines.reduce((long, line) => (line.length > long.length ? line : long), '');
  const opacity = phase.interpolate({ inputRange: PHASES, outputRange: [0, 1, 0] });
  const translateY = phase.interpolate({ inputRange: PHASES, outputRange: [RISE, 0, -RISE] });
  return (
    <View style={styles.wide}>
      <AppText aria-hidden style={[styles.centered, styles.unseen]}>
        {longest}
      </AppText>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity, transform: [{ translateY }] }]}>
        <AppText muted style={styles.centered}>
          {lines.at(reduced ? -1 : turn % lines.length)}
        </AppText>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  wide: { alignSelf: 'stretch' },
  centered: { textAlign: 'center' },
  unseen: { opacity: 0 },
});
