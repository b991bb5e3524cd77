/*
 * Asks for the amount of one kind of milk, by typing or by a chip with a usual amount. The earlier
 * bottles are in millilitres while value and onChange use the user's unit, so each chip is
 * converted before it is compared or reported.
 */
import { StyleSheet, View } from 'react-native';

import { VolumeField } from '@/editor/volume-field';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { Chip } from '@/ui/form/chip';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { usualAmounts } from './bottle-history';

interface BottleAmountProps {
  label: string;
  /** In the user's unit. */
  value: number;
  onChange: (value: number) => void;
  /** Millilitres of earlier bottles, for the chips of the usual ones. */
  given: readonly number[];
}

/**
 * Holds no amount itself: a chip is marked whenever the value equals its converted amount, so
 * typing that number selects it as well. Pressing a chip replaces the amount and doesn't add to
 * it.
 */
export function BottleAmount({ label, value, onChange, given }: BottleAmountProps) {
  const { t } = useTranslation();
  const { formatVolume, toDisplayVolume, volumeUnit } = useSettings();
  const { space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <VolumeField label={label} value={value} onChange={onChange} />
      <WrapRow role="group" aria-label={t('feed.usualAmounts')}>
        {usualAmounts(given, volumeUnit, toDisplayVolume).map((ml) => (
          <View key={ml} style={styles.chip}>
            <Chip
              label={formatVolume(ml)}
              selected={value === toDisplayVolume(ml)}
              onPress={() => onChange(toDisplayVolume(ml))}
            />
          </View>
        ))}
      </WrapRow>
    </View>
  );
}

const styles = StyleSheet.create({
  // Four never fit on one line, so they stand two by two.
  chip: { flexGrow: 1, flexBasis: '40%' },
});
