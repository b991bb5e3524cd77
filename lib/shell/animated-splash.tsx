import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type ImageSourcePropType, StyleSheet, View } from 'react-native';

import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { cubicOut } from '@/ui/kit/easings';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { isNight } from '@/ui/theme/night';
import { readThemeChoices } from '@/ui/theme/theme-context';
import dayImage from '@assets/splash-day.png';
import nightImage from '@assets/splash-icon.png';

import { SplashCover } from './splash-cover';
import { FADE } from './splash-cover-types';

/** The phone's own splash has the same colour and picture size, and so has the page in a browser. */
const SKY = '#6B5BA0';
const IMAGE_SIZE = 288;
const FADE_DELAY = 650;
const APPEAR = { toValue: 1, duration: 420, easing: cubicOut, useNativeDriver: NATIVE_DRIVER };

interface AnimatedSplashProps {
  children?: ReactNode;
  /** What is inside can be used: lets touches through, and soon fades away for good. */
  ready: boolean;
  /** It is on the screen. */
  onShown: () => void;
}

/** Covers the app while it starts. */
export function AnimatedSplash({ children, ready, onShown }: AnimatedSplashProps) {
  const reduced = useReducedMotion();
  const image = useHourImage();
  const appeared = useAnimatedValue(0);
  const [fading, setFading] = useState(false);
  const [gone, setGone] = useState(false);

  useEffect(() => {
    if (!ready) return;
    const timer = fading
      ? setTimeout(() => setGone(true), FADE)
      : setTimeout(() => setFading(true), reduced ? 0 : FADE_DELAY);
    return () => clearTimeout(timer);
  }, [ready, fading, reduced]);

  const scale = appeared.interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] });
  return (
    // Whoever touches the screens wants to see them.
    <View onTouchStart={() => ready && setGone(true)} style={styles.fill}>
      {children}
      {!gone && (
        <SplashCover
          fading={fading}
          breathing={!reduced}
          onLayout={onShown}
          style={[styles.cover, { pointerEvents: ready ? 'none' : 'auto' }]}
        >
          {image && (
            <Animated.Image
              source={image}
              fadeDuration={0}
              onLoad={() => Animated.timing(appeared, APPEAR).start()}
              style={[styles.image, { opacity: appeared, transform: [{ scale }] }]}
            />
          )}
        </SplashCover>
      )}
    </View>
  );
}

/** A cloud by day, the moon by night; none until the user's night hours are known. */
function useHourImage(): ImageSourcePropType | null {
  const [image, setImage] = useState<ImageSourcePropType | null>(null);
  useEffect(() => {
    void readThemeChoices().then(({ nightHours }) =>
      setImage(isNight(new Date(), nightHours) ? nightImage : dayImage),
    );
  }, []);
  return image;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: SKY,
  },
  image: { width: IMAGE_SIZE, height: IMAGE_SIZE },
});
