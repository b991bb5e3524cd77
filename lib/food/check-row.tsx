import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useFieldDim, useFieldLocked } from '@/ui/form/field-lock';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press-row';
import { useTheme } from '@/ui/theme/theme-context';

const MARK = 28;

interface CheckRowProps {
  label: string;
  checked: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** A food to tick. The whole row takes the press. */
export function CheckRow({ label, checked, onPress, children }: CheckRowProps) {
  const locked = useFieldLocked();
  const dim = useFieldDim();
  return (
    <PressRow
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      disabled={locked}
      onPress={onPress}
      style={dim}
    >
      {children}
    </PressRow>
  );
}

export function CheckMark({ checked, square = false }: { checked: boolean; square?: boolean }) {
  const { colors, radius } = useTheme();
  const look = {
    borderRadius: square ? 2 * radius.xs : radius.pill,
    borderColor: checked ? colors.primary : colors.textMuted,
    backgroundColor: checked ? colors.primary : undefined,
  };
  return (
    <View style={[styles.mark, look]}>
      {checked && <Icon name="check" size="sm" color={colors.onPrimary} />}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { width: MARK, height: MARK, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
});
