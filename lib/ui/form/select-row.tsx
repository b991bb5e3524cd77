/*
 * Shows the chosen option of a `Choice` in a pressable row and opens an `OptionSheet` to change
 * it. The props that aren't the row's own are gathered in `choice` and go unchanged both to
 * `chosenLabel` and to the sheet, so the two work from the same options and value. The only state
 * kept here is whether the sheet is open.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icons';
import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';
import { OptionSheet } from './option-sheet';
import { type Choice, chosenLabel } from './select-option';

interface SelectRowProps<Value extends string> extends Choice<Value> {
  icon?: IconName;
  label: string;
  /** Above the options. */
  hint?: string;
}

/** A settings row with the chosen option under its label. */
export function SelectRow<Value extends string>({ icon, label, hint, ...choice }: SelectRowProps<Value>) {
  const { colors, minTouch, space } = useTheme();
  const [open, setOpen] = useState(false);
  const locked = useFieldLocked();
  // Laid on the value and the chevron only: the icon and the label keep their full colour in a
  // locked form.
  const dim = useFieldDim();

  // Used twice, as the caption and as `aria-valuetext`, because `aria-label` replaces the texts
  // inside for a screen reader.
  const chosen = chosenLabel(choice);
  const row = { minHeight: minTouch, gap: space.md, paddingVertical: space.sm };

  return (
    <>
      <Pressable
        role="button"
        aria-expanded={open}
        aria-valuetext={chosen}
        aria-label={label}
        disabled={locked}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [styles.row, row, pressed && styles.pressed]}
      >
        {icon && <Icon name={icon} size="lg" color={colors.primary} />}
        <View style={styles.texts}>
          <AppText variant="bodyBold">{label}</AppText>
          <AppText variant="caption" color={colors.primary} style={dim}>
            {chosen}
          </AppText>
        </View>
        <View style={dim}>
          <Icon name="chevronDown" color={colors.textMuted} />
        </View>
      </Pressable>
      <OptionSheet visible={open} onClose={() => setOpen(false)} title={label} hint={hint} {...choice} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
});
