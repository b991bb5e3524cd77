import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { PressRow } from '../kit/press-row';
import { RowText } from '../kit/row-text';
import { useTheme } from '../theme/theme-context';
import { BottomSheet } from './bottom-sheet';
import type { Choice } from './select-option';

const LIST_HEIGHT = 420;

interface OptionSheetProps<Value extends string> extends Choice<Value> {
  visible: boolean;
  onClose: () => void;
  title?: string;
  /** What is chosen, for screen readers, where no title says it. */
  label?: string;
  hint?: string;
  /** Stands below the list. */
  footer?: ReactNode;
}

/** The list behind every single choice that is too long for segments. Choosing closes it. */
export function OptionSheet<Value extends string>({
  visible,
  onClose,
  title,
  label = title,
  hint,
  footer,
  options,
  value,
  onChange,
}: OptionSheetProps<Value>) {
  const { colors, minTouch, space } = useTheme();
  const row = minTouch + space.xs;
  // A list that goes on ends in the middle of a row, or nobody would look for the rest.
  const goesOn = options.length * row - space.xs > LIST_HEIGHT;
  const maxHeight = goesOn ? (Math.floor(LIST_HEIGHT / row) - 0.5) * row : LIST_HEIGHT;

  function choose(chosen: Value) {
    onClose();
    onChange(chosen);
  }

  return (
    <BottomSheet visible={visible} onClose={onClose} label={label}>
      {title && <AppText variant="title">{title}</AppText>}
      {hint && <AppText muted>{hint}</AppText>}
      <ScrollView
        role="radiogroup"
        aria-label={label}
        keyboardShouldPersistTaps="handled"
        style={[styles.list, { maxHeight }]}
        contentContainerStyle={{ gap: space.xs }}
      >
        {options.map((option) => {
          const chosen = option.value === value;
          return (
            <PressRow
              key={option.value}
              role="radio"
              aria-checked={chosen}
              aria-label={option.hint ? `${option.label}, ${option.hint}` : option.label}
              onPress={() => choose(option.value)}
              style={{ paddingVertical: space.xs }}
            >
              <RowText title={option.label} hint={option.hint} />
              {chosen && <Icon name="check" color={colors.primary} />}
            </PressRow>
          );
        })}
      </ScrollView>
      {footer}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
});
