import { useEffect } from 'react';
import { Animated } from 'react-native';

import { NATIVE_DRIVER } from '@/platform/screen/native-driver';

import { useAnimatedValue } from './use-animated-value';

/** Goes from 0 to 1 and back for as long as it runs, each way taking `duration`; stands at 0 otherwise. */
export function usePulse(running: boolean, duration: number, easing: (t: number) => number): Animated.Value {
  const pulse = useAnimatedValue(0);

  useEffect(() => {
    if (!running) {
      pulse.setValue(0);
      return;
    }
    const leg = (toValue: number) =>
      Animated.timing(pulse, { toValue, duration, easing, useNativeDriver: NATIVE_DRIVER });
    const loop = Animated.loop(Animated.sequence([leg(1), leg(0)]));
    loop.start();
    return () => loop.stop();
  }, [pulse, running, duration, easing]);

  return pulse;
}
