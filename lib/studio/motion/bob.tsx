import type { ReactNode } from 'react';
import { Animated } from 'react-native';

import { between, turned } from './mapped';
import { swinging, useLoop } from './use-loop';

interface BobProps {
  distance?: number;
  /** Of the way up, and again of the way down. */
  duration?: number;
  /** A rest before every rise. */
  delay?: number;
  /** How many degrees it rocks to either side. */
  tilt?: number;
  children?: ReactNode;
}

/** Floats up and down. */
export function Bob({ distance = 8, duration = 1800, delay = 0, tilt = 0, children }: BobProps) {
  const p = useLoop(swinging(duration, delay));
  const transform = [{ translateY: between(p, 0, -distance) }, { rotate: turned(p, -tilt, tilt) }];
  return <Animated.View style={{ transform }}>{children}</Animated.View>;
}
