/*
 * Draws a round check mark that springs from nothing to full size when it is mounted. With reduced
 * motion it stands at full size from the start.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { NATIVE_DRIVER } from '@/platform/screen/native-driver';

import { Icon } from '../kit/icon';
import { useAnimatedValue } from '../kit/use-animated-value';
import { useReducedMotion } from '../kit/use-reduced-motion';
import { useTheme } from '../theme/theme-context';

export const BADGE_SIZE = 28;
/**
 * Negative, so the badge sticks out 4 beyond the top and right edges.
 */
const OVERLAP = -4;
const POP = { toValue: 1, friction: 5, tension: 160, useNativeDriver: NATIVE_DRIVER };

/** The check mark of a chosen card; with `corner`, over the card's top right one. */
export function CheckBadge({ corner = false }: { corner?: boolean }) {
  const { chosen } = useTheme().colors.meaning;
  const reduced = useReducedMotion();
  const scale = useAnimatedValue(reduced ? 1 : 0);

  useEffect(() => {
    // Also covers a setting that changes while the badge is shown: the cleanup stops the spring
    // first, then the scale jumps to its end.
    if (reduced) {
      scale.setValue(1);
      return;
    }
    const pop = Animated.spring(scale, POP);
    pop.start();
    return () => pop.stop();
  }, [reduced, scale]);

  const look = { borderColor: chosen.depth, backgroundColor: chosen.soft, transform: [{ scale }] };
  return (
    <Animated.View style={[styles.badge, corner && styles.corner, look]}>
      <Icon name="check" size="sm" color={chosen.on} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  badge: {
    width: BADGE_SIZE,
    height: BADGE_SIZE,
    borderRadius: BADGE_SIZE / 2,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  corner: { position: 'absolute', top: OVERLAP, right: OVERLAP },
});
