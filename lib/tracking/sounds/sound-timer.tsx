/*
 * Shows after how many minutes the sound stops, and changes that with a minus and a plus button.
 * The number lives in the player: useSound gives it and setTimer writes it, so no copy is kept
 * here. Both buttons report a positive step, and the minus one has it negated on the way to
 * change.
 */
import { StyleSheet, View } from 'react-native';

import { clamp } from '@/data/values/statistics';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { setTimer, useSound } from './sound-player';

/**
 * In minutes, as are the two below. LONGEST is a multiple of both steps, so stepping up from 0
 * lands on it exactly.
 */
const STEP = 5;
const LARGE_STEP = 30;
const LONGEST = 180;

/** After how long the sound turns itself off. Holding a button takes large steps. */
export function SoundTimer() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { minutes } = useSound();
  // Large steps can overshoot, so the result is held in range: 170 + 30 gives 180, and 20 − 30
  // gives 0, which means no timer.
  const change = (by: number) => setTimer(clamp(minutes + by, 0, LONGEST));
  return (
    <Card style={[styles.row, { gap: space.sm, padding: space.md }]}>
      <View style={styles.texts}>
        <AppText variant="caption" muted>
          {t('sounds.timer')}
        </AppText>
        <AppText variant="title" aria-live="polite">
          {minutes > 0 ? t('sounds.minutes', { count: minutes }) : t('sounds.noTimer')}
        </AppText>
      </View>
      <StepButton sign="−" disabled={minutes <= 0} onStep={(step) => change(-step)} />
      <StepButton sign="+" disabled={minutes >= LONGEST} onStep={change} />
    </Card>
  );
}

interface StepButtonProps {
  sign: '−' | '+';
  disabled: boolean;
  onStep: (step: number) => void;
}

/**
 * The button shows just an icon, so its spoken name is made of the timer's label, the sign and the
 * small step.
 */
function StepButton({ sign, disabled, onStep }: StepButtonProps) {
  const { t } = useTranslation();
  const { colors, minTouch } = useTheme();
  return (
    <ChunkyButton
      variant="secondary"
      accessibilityLabel={`${t('sounds.timer')} ${sign}${STEP}`}
      width={minTouch}
      disabled={disabled}
      onPress={() => onStep(STEP)}
      onLongPress={() => onStep(LARGE_STEP)}
      style={disabled && styles.dimmed}
    >
      <Icon name={sign === '+' ? 'plus' : 'minus'} color={colors.text} />
    </ChunkyButton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  dimmed: { opacity: 0.5 },
});
