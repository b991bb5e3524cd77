import { useEffect, useEffectEvent } from 'react';
import { Animated, Easing } from 'react-native';

import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { pingPong, sinInOut } from '@/ui/kit/easings';
import { useClocked, useMotionClock } from '@/ui/kit/motion-clock';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';

/** One endless motion, told twice: as a function of the time, and as animations that run by themselves. */
export interface Loop {
  start?: number;
  /** The value at a time of the motion clock. A loop without it pays no heed to the clock. */
  at?: (time: number) => number;
  /** What runs in each round, counted from 0. */
  play: (value: Animated.Value, round: number) => Animated.CompositeAnimation;
  paused?: boolean;
}

/** Follows the motion clock where there is one; else runs by itself, and with less motion stays where it is. */
export function useLoop({ start = 0, at, play, paused = false }: Loop): Animated.Value {
  const clock = useMotionClock();
  const reduced = useReducedMotion();
  const time = at ? clock : null;
  const valueAt = at ?? (() => start);
  const value = useAnimatedValue(time === null ? start : valueAt(time));
  const running = time === null && !reduced && !paused;
  const roundOf = useEffectEvent((round: number) => play(value, round));

  useClocked(value, time, valueAt);

  useEffect(() => {
    if (!running) return;
    let current: Animated.CompositeAnimation | undefined;
    // A round may end on the native side just as the loop is stopped.
    let stopped = false;
    const run = (round: number) => {
      current = roundOf(round);
      current.start(({ finished }) => {
        if (finished && !stopped) run(round + 1);
      });
    };
    run(0);
    return () => {
      stopped = true;
      current?.stop();
    };
  }, [running]);

  return value;
}

/** Whether nothing moves, by a clock or by itself. What only makes sense in flight is then left out. */
export function useAtRest(): boolean {
  const clock = useMotionClock();
  return useReducedMotion() && clock === null;
}

interface GlideOptions {
  delay?: number;
  easing?: (t: number) => number;
}

export function glide(
  value: Animated.Value,
  toValue: number,
  duration: number,
  { delay = 0, easing = Easing.linear }: GlideOptions = {},
): Animated.CompositeAnimation {
  return Animated.timing(value, {
    toValue,
    duration,
    delay,
    easing,
    isInteraction: false,
    useNativeDriver: NATIVE_DRIVER,
  });
}

/** Waits for `pause`, swings up to 1 during one `leg` and back during the next. */
export function swinging(leg: number, pause = 0): Loop {
  return {
    at: (time) => pingPong(time, leg, pause),
    play: (value, round) =>
      round % 2 === 0
        ? glide(value, 1, leg, { delay: pause, easing: sinInOut })
        : glide(value, 0, leg, { easing: sinInOut }),
  };
}

/** Runs from 0 to 1, and from 0 again. */
export function repeating(duration: number, options: GlideOptions = {}): Loop {
  const { delay = 0, easing = Easing.linear } = options;
  return {
    at: (time) => easing(Math.max(0, (time % (delay + duration)) - delay) / duration),
    play: (value, round) => {
      if (round > 0) value.setValue(0);
      return glide(value, 1, duration, options);
    },
  };
}
