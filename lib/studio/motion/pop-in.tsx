/*
 * Lets its children rise, grow and fade in once, all driven by the one value that `useEntrance`
 * gives for the delay and duration.
 */
import type { ReactNode } from 'react';
import { Animated } from 'react-native';

import { useEntrance } from '@/ui/kit/use-entrance';

import { between, through } from './mapped';

interface PopInProps {
  delay?: number;
  /** How far below its place it begins. */
  from?: number;
  /** How small it begins. */
  scale?: number;
  children?: ReactNode;
}

const DURATION = 380;

export function PopIn({ delay = 0, from = 24, scale = 0.6, children }: PopInProps) {
  const p = useEntrance(delay, DURATION);
  const transform = [{ translateY: between(p, from, 0) }, { scale: between(p, scale, 1) }];
  // Opacity is full once `p` reaches 0.4, while rise and growth go on to 1.
  return (
    <Animated.View style={{ opacity: through(p, [0, 0], [0.4, 1]), transform }}>{children}</Animated.View>
  );
}
