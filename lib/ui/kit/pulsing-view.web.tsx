import { StyleSheet, View } from 'react-native';

import { FAINTEST, HALF_PULSE, type PulsingViewProps } from './pulsing-view-types';

/** The browser moves it by itself. Moved by script, a screen full of them holds up the very reads that they stand for. */
export function PulsingView({ style }: PulsingViewProps) {
  return <View aria-hidden style={[styles.pulsing, style]} />;
}

/** With a browser's own properties, which the phone's types don't know. */
const PULSING = {
  opacity: FAINTEST,
  animationKeyframes: [{ to: { opacity: 1 } }],
  animationDuration: `${HALF_PULSE}ms`,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  // Quadratic, in and out.
  animationTimingFunction: 'cubic-bezier(0.45, 0, 0.55, 1)',
} as const;

const styles = StyleSheet.create({ pulsing: PULSING });
