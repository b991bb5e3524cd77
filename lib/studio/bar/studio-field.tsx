import { StyleSheet, TextInput, type TextInputProps } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { GROWS_WITH_TEXT } from '@/platform/screen/grows-with-text';
import { NO_OUTLINE } from '@/ui/form/no-outline';
import { useTheme } from '@/ui/theme/theme-context';

const LONGEST_PHRASE = 90;

interface StudioFieldProps extends Pick<
  TextInputProps,
  'value' | 'onChangeText' | 'maxLength' | 'multiline'
> {
  label: string;
}

/** A text under a menu's options. The card shows what it is for, so its label is only its placeholder. */
export function StudioField({ label, ...input }: StudioFieldProps) {
  const { colors, fonts, fontSize, minTouch, radius, space } = useTheme();
  const field = {
    minHeight: minTouch,
    maxHeight: 2.4 * minTouch,
    paddingHorizontal: space.md,
    paddingVertical: space.sm,
    borderRadius: radius.lg,
    backgroundColor: colors.surfaceMuted,
    fontFamily: fonts.bodyBold,
    fontSize: fontSize.body,
    color: colors.text,
  };
  return (
    <TextInput
      {...input}
      aria-label={label}
      placeholder={label}
      placeholderTextColor={colors.textMuted}
      returnKeyType="done"
      submitBehavior="blurAndSubmit"
      // A browser knows only this older name for it.
      blurOnSubmit
      style={[styles.field, input.multiline && GROWS_WITH_TEXT, field]}
    />
  );
}

/** For a card's caption. */
export function PhraseField(input: Pick<TextInputProps, 'value' | 'onChangeText'>) {
  const { t } = useTranslation();
  return <StudioField {...input} label={t('share.phrasePlaceholder')} maxLength={LONGEST_PHRASE} multiline />;
}

const styles = StyleSheet.create({
  field: NO_OUTLINE,
});
