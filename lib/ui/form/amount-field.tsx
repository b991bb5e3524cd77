import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

import { AppText } from '../kit/app-text';
import { ChunkyButton } from '../kit/chunky-button';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import { decimalSeparator, stepAmount, writeAmount } from './amount';
import { AmountInput } from './amount-input';
import { useFieldDim, useFieldLocked } from './field-lock';

const BUTTON_HEIGHT = 44;

interface AmountFieldProps {
  label: string;
  value: number;
  unit?: string;
  /** What a press on a button adds or takes away. */
  step: number;
  /** What the first press on "+" gives, where nobody would count up from 0. */
  first?: number;
  /** Gives the nearest number that is allowed. What is typed on the way to one stays until the field is left. */
  hold?: (value: number) => number;
  onChange: (value: number) => void;
}

/** A number to type, or to reach by steps. */
export function AmountField({ label, value, unit, step, first = step, hold, onChange }: AmountFieldProps) {
  const { language } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const [typed, setTyped] = useState<number | null>(null);

  const separator = decimalSeparator(language);
  const stepText = writeAmount(step, separator);
  const button = { variant: 'secondary', width: minTouch, height: BUTTON_HEIGHT, locked } as const;

  function change(amount: number, by: 'key' | 'button') {
    if (!hold) return onChange(amount);
    setTyped(by === 'key' ? amount : null);
    onChange(hold(amount));
  }

  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{unit ? `${label} (${unit})` : label}</AppText>
      <View style={[styles.row, { gap: space.sm }, dim]}>
        <ChunkyButton
          {...button}
          accessibilityLabel={`${label} −${stepText}`}
          onPress={() => change(stepAmount(value, step, -1), 'button')}
        >
          <Icon name="minus" color={colors.text} />
        </ChunkyButton>
        <AmountInput
          label={label}
          value={typed ?? value}
          separator={separator}
          onChange={(amount) => change(amount, 'key')}
          onLeave={() => setTyped(null)}
        />
        <ChunkyButton
          {...button}
          accessibilityLabel={`${label} +${stepText}`}
          onPress={() => change(value === 0 ? first : stepAmount(value, step, 1), 'button')}
        >
          <Icon name="plus" color={colors.text} />
        </ChunkyButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
});
