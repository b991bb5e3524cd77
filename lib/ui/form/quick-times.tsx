/*
 * Draws one chip for each entry of a short list of minutes and hands the caller a finished Date
 * when one is pressed. It keeps no choice of its own, so no chip stays marked. The lock of the
 * surrounding field both dims the row and disables the chips.
 */
import { StyleSheet } from 'react-native';

import { MINUTE } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { WrapRow } from '../kit/wrap-row';
import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';

const LEAST_HEIGHT = 36;
const MINUTES_AGO = [0, 5, 15, 30];

/** Chips for the times that are asked for most: now and a little earlier. */
export function QuickTimes({ onChoose }: { onChoose: (time: Date) => void }) {
  const { t } = useTranslation();
  const { borderWidth, colors, minTouch, radius, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();

  // Chips are 12 lower than a full touch target, but not below 36: a minTouch of 44 gives 36, one
  // of 60 gives 48.
  const chip = {
    minHeight: Math.max(LEAST_HEIGHT, minTouch - 12),
    paddingHorizontal: space.xs,
    borderWidth,
    borderRadius: radius.pill,
    borderColor: colors.border,
    backgroundColor: colors.surfaceMuted,
  };
  return (
    <WrapRow style={dim}>
      {MINUTES_AGO.map((minutes) => {
        // Zero is falsy, so it gets the word for now.
        const label = minutes ? t('time.minus', { m: minutes }) : t('time.now');
        // The time is worked out at the press, not while rendering, so chips that have been on
        // screen for a while still count back from the present.
        return (
          <Pressable
            key={minutes}
            role="button"
            aria-label={label}
            disabled={locked}
            onPress={() => onChoose(new Date(Date.now() - minutes * MINUTE))}
            style={({ pressed }) => [styles.chip, chip, pressed && styles.pressed]}
          >
            <AppText variant="label" numberOfLines={1}>
              {label}
            </AppText>
          </Pressable>
        );
      })}
    </WrapRow>
  );
}

/**
 * Two chips take 90% of a row and grow to fill it; a third no longer fits.
 */
const styles = StyleSheet.create({
  chip: { flexGrow: 1, flexBasis: '45%', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
