/*
 * A labelled text field of several lines for notes. The parent holds the text and gets every edit
 * through onChange, up to the longest length allowed. Under a lock it changes from a field to type
 * in into a text to read.
 */
import { StyleSheet, TextInput, View } from 'react-native';

import { LONGEST_TEXT } from '@/data/values/longest-text';
import { useTranslation } from '@/i18n/i18n';
import { GROWS_WITH_TEXT } from '@/platform/screen/grows-with-text';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';
import { NO_OUTLINE } from './no-outline';

interface NoteFieldProps {
  value: string;
  onChange: (text: string) => void;
  label?: string;
  placeholder?: string;
  autoFocus?: boolean;
}

/** Free text in a field that grows with it. */
export function NoteField({ value, onChange, label, placeholder, autoFocus }: NoteFieldProps) {
  const { t } = useTranslation();
  const { colors, fonts, fontSize, radius, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();

  // One string for the visible heading and the spoken label, so the two can't drift apart. The
  // default applies only when label is missing, not when it is empty.
  const heading = label ?? t('common.notes');
  const note = {
    padding: space.md,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
    fontFamily: fonts.body,
    fontSize: fontSize.body,
    color: colors.text,
  };

  // Only an empty note is dimmed under the lock, since one with text is still there to be read.
  // The lock also takes away the greatest height, so a long note shows in full and not in a part
  // that would have to be scrolled.
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{heading}</AppText>
      <TextInput
        aria-label={heading}
        value={value}
        onChangeText={onChange}
        maxLength={LONGEST_TEXT}
        editable={!locked}
        multiline
        autoFocus={autoFocus}
        placeholder={placeholder ?? t('common.notesPlaceholder')}
        placeholderTextColor={colors.textMuted}
        style={[styles.note, !locked && styles.scrolls, GROWS_WITH_TEXT, note, value === '' && dim]}
      />
    </View>
  );
}

/**
 * Text starts at the top, because Android centres it in a tall field by default.
 */
const styles = StyleSheet.create({
  note: { minHeight: 88, textAlignVertical: 'top', ...NO_OUTLINE },
  // Where it takes touches: one that can only be read is as high as its text.
  scrolls: { maxHeight: 280 },
});
