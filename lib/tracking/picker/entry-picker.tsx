/*
 * Shows the choices in a strip of two panels that slides sideways: all kinds first, the health
 * choices to their right. A choice with a form replaces the picker's route; the one without opens
 * the health panel. One effect moves the strip and holds the back button as long as health is
 * open.
 */
import { router } from 'expo-router';
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import type { BabyActivityKind } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { takeBackButton } from '@/platform/screen/back-button';
import { enterModal } from '@/platform/screen/modal-focus';
import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { useAppWindow } from '@/platform/screen/use-app-window';
import { closeSheet } from '@/ui/frame/close-sheet';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press-row';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

import { type EntryChoice, entryChoices, HEALTH_CHOICES } from './entry-choices';
import { EntryPickerPanel } from './entry-picker-panel';

const SLIDE = { bounciness: 2, speed: 18, useNativeDriver: NATIVE_DRIVER };
/**
 * With reduced motion the strip gets to its place at once, yet through an animation, so that the
 * same end callback runs.
 */
const JUMP = { duration: 0, useNativeDriver: NATIVE_DRIVER };

/** All that can be logged. What has to do with health comes in from the side, and leaves an edge to go back. */
export function EntryPicker({ kinds }: { kinds: readonly BabyActivityKind[] }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { width } = useAppWindow();
  const offset = useAnimatedValue(0);
  const reduced = useReducedMotion();
  // healthOpen says where the strip is heading, healthShown whether the health panel is mounted.
  // They differ while it slides out: the panel must stay until it is out of sight.
  const [healthOpen, setHealthOpen] = useState(false);
  const [healthShown, setHealthShown] = useState(false);
  // With a width of 400 and a space of 32, the health panel is 368 wide. The strip then moves to
  // -368, and 32 of the first panel stay in view as the edge to press.
  const healthWidth = width - space.xl;

  useEffect(() => enterModal(closeSheet), []);

  // It also runs when the width changes, so that an open health panel lines up again after a
  // rotation.
  useEffect(() => {
    const toValue = healthOpen ? -healthWidth : 0;
    const move = reduced
      ? Animated.timing(offset, { ...JUMP, toValue })
      : Animated.spring(offset, { ...SLIDE, toValue });
    move.start(({ finished }) => {
      // A slide that is interrupted ends with finished false. Health that is opened again while it
      // slides out therefore stays mounted.
      if (finished && !healthOpen) setHealthShown(false);
    });
    // What takeBackButton returns becomes the cleanup, which runs when health closes or the picker
    // unmounts.
    if (healthOpen) return takeBackButton(() => setHealthOpen(false));
  }, [offset, healthOpen, healthWidth, reduced]);

  function choose({ form }: EntryChoice) {
    if (form) {
      router.replace(form);
    } else {
      setHealthShown(true);
      setHealthOpen(true);
    }
  }

  return (
    <View style={styles.window}>
      {/* As wide as both panels: on Android, a list that lies outside of what holds it can't be scrolled. */}
      <Animated.View
        style={[styles.strip, { width: width + healthWidth, transform: [{ translateX: offset }] }]}
      >
        <EntryPickerPanel
          width={width}
          title={
            <AppText role="heading" variant="display" style={styles.title}>
              {t('quickLog.add')}
            </AppText>
          }
          choices={entryChoices(kinds)}
          onChoose={choose}
          onReturn={healthOpen ? () => setHealthOpen(false) : undefined}
        />
        {healthShown && (
          <EntryPickerPanel
            width={healthWidth}
            title={<BackTitle title={t('activity.health')} onPress={() => setHealthOpen(false)} />}
            choices={HEALTH_CHOICES}
            onChoose={choose}
          />
        )}
      </Animated.View>
    </View>
  );
}

function BackTitle({ title, onPress }: { title: string; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <PressRow
      role="button"
      aria-label={t('common.back')}
      onPress={onPress}
      style={[styles.back, { gap: space.sm }]}
    >
      <Icon name="chevronLeft" size="lg" color={colors.text} />
      <AppText variant="display" style={styles.title}>
        {title}
      </AppText>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  strip: { flex: 1, flexDirection: 'row' },
  title: { flexShrink: 1 },
  back: { flex: 1 },
});
