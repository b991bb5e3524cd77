/*
 * Draws three rings that grow and fade over and over, each on a loop of its own that differs only
 * in its delay.
 */
import { Animated, StyleSheet } from 'react-native';

import { quadOut } from '@/ui/kit/easings';

import { between } from './mapped';
import { repeating, useLoop } from './use-loop';

interface RipplesProps {
  color: string;
  size: number;
}

/**
 * Each delay is also its ring's key, so they must differ. It belongs to every round: the rings
 * repeat after 2400, 3200 and 4000 ms.
 */
const DELAYS = [0, 800, 1600];
const SPREAD = 2400;

/** Rings that spread from behind a picture. The host centres them. */
export function Ripples(ring: RipplesProps) {
  return DELAYS.map((delay) => <Ring key={delay} {...ring} delay={delay} />);
}

function Ring({ color, size, delay }: RipplesProps & { delay: number }) {
  const p = useLoop(repeating(SPREAD, { delay, easing: quadOut }));
  const circle = { width: size, height: size, borderRadius: size / 2, borderColor: color };
  const spread = { opacity: between(p, 0.6, 0), transform: [{ scale: between(p, 0.7, 1.6) }] };
  return <Animated.View style={[styles.ring, circle, spread]} />;
}

const styles = StyleSheet.create({
  ring: { position: 'absolute', borderWidth: 4, pointerEvents: 'none' },
});
