/*
 * Paces slow breathing with a halo that grows and shrinks around a fixed core, and a text that
 * names the phase. The phase drives the loop: the effect animates one leg, the end of the leg sets
 * the next phase, and that runs the effect again. A full breath takes 4 + 6 seconds, so six to a
 * minute. With reduced motion the halo rests and a single text takes the place of both phases.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { AppText } from '@/ui/kit/app-text';
import { sinInOut } from '@/ui/kit/easings';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

const HALO = 132;
const CORE = 72;
/**
 * Leaves the halo 132 × 0.6 = 79.2 wide, just more than the core, so a rim shows even when
 * breathed out.
 */
const EMPTY_SCALE = 0.6;

/** Out takes longer than in: that is what calms. */
const PHASES = {
  in: { toValue: 1, duration: 4000, next: 'out' },
  out: { toValue: EMPTY_SCALE, duration: 6000, next: 'in' },
} as const;

export function BreathGuide() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const still = useReducedMotion();
  const scale = useAnimatedValue(EMPTY_SCALE);
  const [phase, setPhase] = useState<keyof typeof PHASES>('in');
  const palette = colors.meaning.calm;

  useEffect(() => {
    if (still) {
      // The cleanup of the previous run has already stopped a leg under way, so this value stays.
      scale.setValue(EMPTY_SCALE);
      return;
    }
    // `next` is for the loop alone; what is left over goes into the animation as it is.
    const { next, ...leg } = PHASES[phase];
    const breath = Animated.timing(scale, { ...leg, easing: sinInOut, useNativeDriver: NATIVE_DRIVER });
    // A leg that was stopped also calls back, but with `finished` false. Without the check,
    // stopping it would switch the phase.
    breath.start(({ finished }) => finished && setPhase(next));
    return () => breath.stop();
  }, [phase, scale, still]);

  return (
    <View style={[styles.centred, { gap: space.sm }]}>
      <View style={[styles.centred, styles.area]}>
        <Animated.View style={[styles.halo, { backgroundColor: palette.base, transform: [{ scale }] }]} />
        <View style={[styles.centred, styles.core, { backgroundColor: palette.soft }]}>
          <IconBubble name="breath" palette={palette} size="lg" onColor />
        </View>
      </View>
      <AppText variant="bodyBold" color={palette.on}>
        {t(still ? 'pregnancy.calm.breatheStill' : `pregnancy.calm.${phase}`)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  area: { width: HALO, height: HALO },
  halo: { ...StyleSheet.absoluteFill, borderRadius: HALO / 2, opacity: 0.5 },
  core: { width: CORE, height: CORE, borderRadius: CORE / 2 },
});
