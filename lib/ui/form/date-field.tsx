/*
 * Shows a day as text and lets the user change it in a picker sheet. The date belongs to the
 * parent: it comes in as value, and a confirmed day goes out through onChange, while the only
 * state kept here is whether the sheet is open. A press on either look of the field opens the
 * sheet, and cancelling closes it without a call to the parent.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';
import { PickerSheet } from './picker-sheet';
import { FIELD_BORDER } from './text-field';
import { ValueRow } from './value-row';

interface DateFieldProps {
  label: string;
  value: Date;
  /** Gets the picked day at noon, or the last moment there is. */
  onChange: (date: Date) => void;
  minimumDate?: Date;
  /** Today, when there is none. */
  maximumDate?: Date;
  /** On one line with its label. */
  inline?: boolean;
}

export function DateField({
  label,
  value,
  onChange,
  minimumDate,
  maximumDate,
  inline = false,
}: DateFieldProps) {
  const { language } = useTranslation();
  // Nothing of a half-made choice is kept here, so a cancelled sheet leaves the shown text as it
  // was.
  const [open, setOpen] = useState(false);

  const text = calendarText(value, inline ? 'dayMonthYear' : 'date', language);
  // Both looks take the same label, text and onPress, so the sheet below doesn't depend on which
  // one is drawn.
  const Field = inline ? ValueRow : DateBox;

  // With no maximumDate the sheet gets the word 'now' instead of a Date, so no moment is fixed at
  // this point.
  return (
    <>
      <Field label={label} text={text} onPress={() => setOpen(true)} />
      <PickerSheet
        visible={open}
        mode="date"
        title={label}
        value={value}
        minimumDate={minimumDate}
        maximumDate={maximumDate ?? 'now'}
        onCancel={() => setOpen(false)}
        onConfirm={(date) => {
          // Closes before it reports, so the sheet goes away even if the parent's handler throws.
          setOpen(false);
          onChange(date);
        }}
      />
    </>
  );
}

/**
 * The look with the label above a bordered box. The lock is read from the context here and not
 * passed in as a prop, and it both disables the press and dims the box; the label above keeps its
 * full strength.
 */
function DateBox({ label, text, onPress }: { label: string; text: string; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();

  // A least height and not a fixed one, so large text makes the box taller instead of being cut
  // off.
  const box = {
    minHeight: minTouch,
    gap: space.sm,
    padding: space.md,
    borderRadius: radius.md,
    borderColor: colors.border,
    backgroundColor: colors.surface,
  };
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{label}</AppText>
      <Pressable
        role="button"
        aria-label={label}
        aria-valuetext={text}
        accessibilityHint={t('picker.change')}
        disabled={locked}
        onPress={onPress}
        style={({ pressed }) => [styles.box, box, dim, pressed && styles.pressed]}
      >
        <AppText variant="bodyBold" style={styles.text}>
          {text}
        </AppText>
        <Icon name="history" color={colors.primary} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', borderWidth: FIELD_BORDER },
  pressed: { opacity: 0.7 },
  text: { flex: 1 },
});
