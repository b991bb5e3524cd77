import type { Animated } from 'react-native';

type Driver = Pick<ReturnType<typeof Animated.modulo>, 'interpolate'>;

/** `from` where the value is 0, `to` where it is 1. */
export function between(value: Driver, from: number, to: number) {
  return value.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
}

/** The same for an angle in degrees. */
export function turned(value: Driver, from: number, to: number) {
  return value.interpolate({ inputRange: [0, 1], outputRange: [`${from}deg`, `${to}deg`] });
}

/** Straight lines from one key point to the next. */
export function through(value: Driver, ...points: [at: number, result: number][]) {
  return value.interpolate({
    inputRange: points.map(([at]) => at),
    outputRange: points.map(([, result]) => result),
    extrapolate: 'clamp',
  });
}
