import { Animated, Easing } from 'react-native';

import { FAINTEST, HALF_PULSE, type PulsingViewProps } from './pulsing-view-types';
import { usePulse } from './use-pulse';

const EASING = Easing.inOut(Easing.quad);

/** A shape that fades and comes back for as long as it is drawn. Screen readers pass over it. */
export function PulsingView({ style }: PulsingViewProps) {
  const pulse = usePulse(true, HALF_PULSE, EASING);
  const opacity = pulse.interpolate({ inputRange: [0, 1], outputRange: [FAINTEST, 1] });
  return <Animated.View aria-hidden style={[{ opacity }, style]} />;
}
