/*
 * A field that shows the chosen option, or a prompt while there is none, and opens a sheet with
 * the list. What describes the choice, its options, value and onChange, is passed on to the sheet
 * untouched, so a pick goes straight from there to the parent. This component keeps only whether
 * the sheet is open.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import { FieldError } from './field-error';
import { useFieldDim, useFieldLocked } from './field-lock';
import { OptionSheet } from './option-sheet';
import { type Choice, chosenLabel } from './select-option';

const BORDER = 2;

/**
 * The type parameter ties the value, the options and onChange together, so a parent gets back its
 * own narrow type and not just any string.
 */
interface ListSelectProps<Value extends string> extends Choice<Value> {
  label: string;
  placeholder?: string;
  error?: string | null;
  /** On one line with its label. */
  inline?: boolean;
  /** What the sheet offers below its options. */
  footer?: (close: () => void) => ReactNode;
}

/** A single choice that may still be open. */
export function ListSelect<Value extends string>({
  label,
  placeholder,
  error,
  inline = false,
  footer,
  ...choice
}: ListSelectProps<Value>) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  const [open, setOpen] = useState(false);
  // The lock stops the press and dims the pill alone; the label stays readable.
  const locked = useFieldLocked();
  const dim = useFieldDim();

  // Also handed to the footer, so that a control there can shut the sheet itself.
  const close = () => setOpen(false);
  const chosen = chosenLabel(choice);
  // An empty label counts as no choice, hence the || here. The placeholder falls back only when it
  // is missing, so an empty one stays empty.
  const text = chosen || (placeholder ?? t('common.choose'));
  const field = { paddingVertical: space.xs, gap: inline ? space.md : space.xs };
  // The border is always there and merely transparent without an error, so nothing moves when it
  // turns red. Its width is taken off the padding, which keeps the text space.md away from the
  // outer edge.
  const pill = {
    minHeight: minTouch,
    gap: space.sm,
    padding: space.md - BORDER,
    // Round on one line, and on several no rounder than the text allows.
    borderRadius: radius.lg,
    borderColor: error ? colors.danger : 'transparent',
    backgroundColor: colors.surfaceMuted,
  };

  // The error stands outside the pressable, so a press on its text doesn't open the list.
  return (
    <View>
      <Pressable
        role="button"
        aria-label={label}
        aria-valuetext={text}
        aria-expanded={open}
        disabled={locked}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [field, inline && styles.inline, pressed && styles.pressed]}
      >
        <AppText variant="bodyBold">{label}</AppText>
        <View style={[styles.pill, inline && styles.rest, pill, dim]}>
          <AppText variant="bodyBold" color={chosen ? colors.primary : colors.textMuted} style={styles.text}>
            {text}
          </AppText>
          <Icon name="chevronDown" size="sm" color={colors.primary} />
        </View>
      </Pressable>
      <FieldError message={error} inline />
      <OptionSheet visible={open} onClose={close} title={label} footer={footer?.(close)} {...choice} />
    </View>
  );
}

const styles = StyleSheet.create({
  inline: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  pill: { flexDirection: 'row', alignItems: 'center', borderWidth: BORDER },
  // Under the label where less than half of the row is left.
  rest: { flexGrow: 1, flexShrink: 1, flexBasis: '50%' },
  // A long word breaks inside the pill.
  text: { flex: 1, minWidth: 0 },
});
