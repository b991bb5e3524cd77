import { StyleSheet, View } from 'react-native';

import { AppText } from '../kit/app-text';
import type { PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { Chip } from './chip';

export interface ChipGroupOption<Value extends string> {
  value: Value;
  label: string;
  /** A dot of this colour before the label. */
  swatch?: string;
}

interface ChipGroupProps<Value extends string> {
  title: string;
  options: readonly ChipGroupOption<Value>[];
  selected: readonly Value[];
  onPress: (value: Value) => void;
  /** Whose colours the chosen ones take. */
  kind: PaletteName;
}

/** A few choices that all stay in their places. What a press changes is up to the form. */
export function ChipGroup<Value extends string>({
  title,
  options,
  selected,
  onPress,
  kind,
}: ChipGroupProps<Value>) {
  const { colors, space } = useTheme();
  return (
    <View role="group" aria-label={title} style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{title}</AppText>
      <View style={[styles.chips, { gap: space.sm }]}>
        {options.map(({ value, ...chip }) => {
          const chosen = selected.includes(value);
          return (
            <Chip
              key={value}
              {...chip}
              selected={chosen}
              tone={chosen ? colors.activity[kind] : undefined}
              onPress={() => onPress(value)}
            />
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
});
