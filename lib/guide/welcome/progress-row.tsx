/*
 * Shows a back button and a bar for how far the welcome has come. The step is kept by the caller;
 * only the animated width lives here, in `ProgressFill`. Screen readers get step and total from
 * the outer bar, independent of the animation.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { cubicOut } from '@/ui/kit/easings';
import { IconButton } from '@/ui/kit/icon-button';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

const BAR_HEIGHT = 8;
/**
 * The native driver can't animate a width, so this one runs in JavaScript.
 */
const GROW = { duration: 350, easing: cubicOut, useNativeDriver: false };

interface ProgressRowProps {
  /** From 1. */
  step: number;
  /**
   * Must be above 0, as the fill is `step / total`.
   */
  total: number;
  onBack: () => void;
}

export function ProgressRow({ step, total, onBack }: ProgressRowProps) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  return (
    <View style={[styles.row, { gap: space.xs, paddingLeft: space.xs, paddingRight: space.lg }]}>
      <IconButton
        icon="chevronLeft"
        iconSize="lg"
        label={t('welcome.back')}
        size={minTouch}
        color={colors.text}
        onPress={onBack}
      />
      <View
        accessible
        role="progressbar"
        aria-label={t('welcome.progress', { step, total })}
        aria-valuemin={0}
        aria-valuemax={total}
        aria-valuenow={step}
        style={[styles.bar, { borderRadius: radius.pill, backgroundColor: colors.border }]}
      >
        <ProgressFill fraction={step / total} color={colors.primary} radius={radius.pill} />
      </View>
    </View>
  );
}

function ProgressFill({ fraction, color, radius }: { fraction: number; color: string; radius: number }) {
  const reduced = useReducedMotion();
  // Begins at the fraction of the first render, so the bar grows only when the step changes later.
  const shown = useAnimatedValue(fraction);

  useEffect(() => {
    if (reduced) return shown.setValue(fraction);
    const grow = Animated.timing(shown, { ...GROW, toValue: fraction });
    grow.start();
    // A step that changes midway stops the old growth, and the next one goes on from the width
    // reached.
    return () => grow.stop();
  }, [shown, fraction, reduced]);

  // Step 2 of 5 is 0.4, thus 40%.
  const width = shown.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return (
    <Animated.View style={{ width, height: BAR_HEIGHT, borderRadius: radius, backgroundColor: color }} />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  bar: { flex: 1, height: BAR_HEIGHT },
});
