import { createContext, useContext, useLayoutEffect } from 'react';
import type { Animated } from 'react-native';

/**
 * The milliseconds of animation time at which everything inside stands still, for taking pictures of it.
 * Null lets animations run by themselves.
 */
export const MotionClock = createContext<number | null>(null);

/** For an image of what moves by itself: what only comes in is there at once, and what always moves goes on. */
export const AllInPlace = createContext(false);

export function useMotionClock(): number | null {
  return useContext(MotionClock);
}

/** Sets the value for the time, if there is one, after every draw and before it is seen. */
export function useClocked(
  value: Animated.Value,
  time: number | null,
  valueAt: (time: number) => number,
): void {
  useLayoutEffect(() => {
    if (time !== null) value.setValue(valueAt(time));
  });
}
