import { StyleSheet, View } from 'react-native';

import { FADE, GROWN, HALF_BREATH, RISE, type SplashCoverProps } from './splash-cover-types';

/** The browser moves it by itself. Moved by script, it would hold up the first press. */
export function SplashCover({ fading, breathing, style, children, ...props }: SplashCoverProps) {
  return (
    <View {...props} style={[style, fading && styles.faded]}>
      <View style={breathing && styles.breathing}>{children}</View>
    </View>
  );
}

/** With a browser's own properties, which the phone's types don't know. */
const MOTION = {
  faded: {
    opacity: 0,
    transform: [{ scale: GROWN }],
    transitionProperty: 'opacity, transform',
    transitionDuration: `${FADE}ms`,
    // Cubic, out.
    transitionTimingFunction: 'cubic-bezier(0.333, 1, 0.667, 1)',
  },
  breathing: {
    animationKeyframes: [{ to: { transform: `translateY(${RISE}px)` } }],
    animationDuration: `${HALF_BREATH}ms`,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    // A sine, in and out.
    animationTimingFunction: 'cubic-bezier(0.365, 0, 0.635, 1)',
  },
} as const;

const styles = StyleSheet.create(MOTION);
