/*
 * Shows the chosen option in a filled field and opens an `OptionSheet` when pressed. `choice`
 * feeds both the text, through `chosenLabel`, and the sheet, so they share one source. The open
 * flag is the only state held here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';
import { OptionSheet } from './option-sheet';
import { type Choice, chosenLabel } from './select-option';

/**
 * Nothing draws this label in the field itself: it names the field for a screen reader and is
 * handed to the sheet.
 */
interface SelectProps<Value extends string> extends Choice<Value> {
  /** What is chosen here, for screen readers. */
  label?: string;
}

/** The chosen option in a field that opens the others. */
export function Select<Value extends string>({ label, ...choice }: SelectProps<Value>) {
  const { colors, minTouch, radius, space } = useTheme();
  const [open, setOpen] = useState(false);
  const locked = useFieldLocked();
  // Put on the pressable itself, so background, text and chevron take it together.
  const dim = useFieldDim();

  const chosen = chosenLabel(choice);
  // A minimum and not a fixed height, so that large or wrapped text can make the field grow.
  const field = {
    minHeight: minTouch,
    gap: space.sm,
    paddingHorizontal: space.md,
    paddingVertical: space.sm,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  };

  return (
    <>
      <Pressable
        role="combobox"
        aria-expanded={open}
        aria-valuetext={chosen}
        aria-label={label}
        disabled={locked}
        onPress={() => setOpen(true)}
        style={[styles.field, field, dim]}
      >
        <AppText variant="bodyBold" style={styles.chosen}>
          {chosen}
        </AppText>
        <Icon name="chevronDown" color={colors.textMuted} />
      </Pressable>
      <OptionSheet visible={open} onClose={() => setOpen(false)} label={label} {...choice} />
    </>
  );
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center' },
  chosen: { flex: 1 },
});
