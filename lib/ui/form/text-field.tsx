/*
 * Wraps a `TextInput` with a label, an error line and, for passwords, an eye button. The text
 * itself stays with the caller, whose remaining props pass through to the input; only focus and
 * password visibility are kept here. The field lock decides whether the input can be edited.
 */
import { useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';

import { LONGEST_TEXT } from '@/data/values/longest-text';
import { useTranslation } from '@/i18n/i18n';
import { GROWS_WITH_TEXT } from '@/platform/screen/grows-with-text';
import { Pressable } from '@/platform/screen/pressable';

import { AppText, lineHeightOf } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import { ErrorText } from './error-text';
import { useFieldDim, useFieldLocked } from './field-lock';
import { NO_OUTLINE } from './no-outline';

export const FIELD_BORDER = 1.5;
const EYE_REACH = 6;

/** For a text that becomes a chip, a title or part of a row. */
export const LONGEST_LINE = 80;

/**
 * `style` and `editable` are left out because the component sets both itself, the second from the
 * field lock.
 */
interface TextFieldProps extends Omit<TextInputProps, 'style' | 'editable'> {
  label: string;
  error?: string | null;
  /** How many it shows while the text is shorter. */
  lines?: number;
}

/** Text under its label; a password has an eye that shows it. */
export function TextField({
  label,
  error,
  lines,
  secureTextEntry = false,
  onFocus,
  onBlur,
  ...input
}: TextFieldProps) {
  const theme = useTheme();
  const { colors, fonts, fontSize, minTouch, radius, space } = theme;
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const [focused, setFocused] = useState(false);
  // Matters only together with `secureTextEntry`. It starts hidden on each mount.
  const [visible, setVisible] = useState(false);

  // With `lines` of 3 the field is at least three line heights plus the padding above and below;
  // without it, `minTouch`. The wider right padding keeps a password from running under the eye.
  // An error wins over focus for the border colour.
  const field = {
    minHeight: lines ? lines * lineHeightOf(theme) + 2 * space.md : minTouch,
    padding: space.md,
    paddingRight: secureTextEntry ? minTouch + space.xs : space.md,
    borderRadius: radius.md,
    borderColor: error ? colors.danger : focused ? colors.primary : colors.border,
    backgroundColor: colors.surface,
    fontFamily: fonts.bodyBold,
    fontSize: fontSize.body,
    color: colors.text,
  };

  // Order matters around the `input` spread: what stands before it is a default that a caller can
  // override, such as `maxLength`, and what comes after it can't be overridden.
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{label}</AppText>
      <View style={dim}>
        <TextInput
          placeholderTextColor={colors.textMuted}
          maxLength={LONGEST_TEXT}
          textAlignVertical={lines ? 'top' : undefined}
          {...input}
          aria-label={label}
          editable={!locked}
          secureTextEntry={secureTextEntry && !visible}
          onFocus={(event) => {
            // `onFocus` and `onBlur` are taken out of the props so that the border state and the
            // caller's handler both get the event.
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          style={[styles.field, input.multiline && GROWS_WITH_TEXT, field]}
        />
        {secureTextEntry && <Eye open={visible} onPress={() => setVisible(!visible)} />}
      </View>
      {error && <ErrorText>{error}</ErrorText>}
    </View>
  );
}

/**
 * Lies over the right end of the input at its full height. Its width of `minTouch` has to match
 * the room that the field's right padding leaves free.
 */
function Eye({ open, onPress }: { open: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors, minTouch } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={open ? t('common.hidePassword') : t('common.showPassword')}
      hitSlop={EYE_REACH}
      onPress={onPress}
      style={[styles.eye, { width: minTouch }]}
    >
      <Icon name={open ? 'eyeOff' : 'eye'} color={colors.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  field: { borderWidth: FIELD_BORDER, ...NO_OUTLINE },
  eye: { position: 'absolute', top: 0, right: 0, bottom: 0, alignItems: 'center', justifyContent: 'center' },
});
