import type { ReactNode } from 'react';
import { Animated } from 'react-native';

import { through } from './mapped';
import { repeating, useLoop } from './use-loop';

interface JumperProps {
  height?: number;
  duration?: number;
  children?: ReactNode;
}

/** Hops: squashed before it takes off, stretched in the air. It pays no heed to the motion clock. */
export function Jumper({ height = 26, duration = 1100, children }: JumperProps) {
  const p = useLoop({ play: repeating(duration).play });
  const transform = [
    { translateY: through(p, [0.14, 0], [0.24, -0.3 * height], [0.57, -height], [0.9, 0]) },
    { scaleX: through(p, [0, 1], [0.07, 1.1], [0.14, 1], [0.22, 0.96], [0.85, 0.97], [0.9, 1]) },
    { scaleY: through(p, [0, 1], [0.07, 0.9], [0.14, 1], [0.22, 1.05], [0.85, 1.04], [0.9, 1]) },
  ];
  return <Animated.View style={{ transform }}>{children}</Animated.View>;
}
