import { Animated } from 'react-native';

import { AppText } from '@/ui/kit/app-text';

import { between } from '../motion/mapped';
import { swinging, useLoop } from '../motion/use-loop';

interface GiantNumberProps {
  value: string | number;
  color: string;
  /** A factor on the largest type. */
  size: number;
  /** The colour of its hard shadow. */
  outline: string;
}

const BREATH = 2200;

/** It is far larger than the room that it takes, and is dragged by all of it. */
export function GiantNumber({ value, color, size, outline }: GiantNumberProps) {
  const p = useLoop(swinging(BREATH));
  const transform = [{ scale: between(p, size, 1.04 * size) }, { rotate: '8deg' }];
  // In one style, or a browser loses it; and Android draws none with a radius of 0.
  const shadow = {
    textShadowColor: outline,
    textShadowOffset: { width: 0, height: 1.5 },
    textShadowRadius: 0.01,
  };
  return (
    <Animated.View style={{ transform }}>
      <AppText variant="hero" color={color} allowFontScaling={false} style={shadow}>
        {value}
      </AppText>
    </Animated.View>
  );
}
