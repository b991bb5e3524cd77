import { useState } from 'react';
import type { Animated } from 'react-native';

import { useClocked, useMotionClock } from '@/ui/kit/motion-clock';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';

import { times } from '../drawings/lists';

export function random(from = 0, to = 1): number {
  return from + (to - from) * Math.random();
}

/** Drawn by lot once, so that a video shows the same pieces from its first frame to its last. */
export function useScatter<Piece>(count: number, draw: (index: number) => Piece): Piece[] {
  const [pieces] = useState(() => times(count, draw));
  return pieces;
}

/** Where a piece crosses the card, from 0 to 1. On its own it may change lanes; under a clock it keeps to the first. */
export function useLane(first: number): Animated.Value {
  const lane = useAnimatedValue(first);
  useClocked(lane, useMotionClock(), () => first);
  return lane;
}
