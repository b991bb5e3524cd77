/*
 * Shows an amount as large digits to type over, shrunk when the box is too narrow for them. The
 * typed text is state of its own: each change goes through `readAmount`, and what reads as a
 * number is kept and handed to the parent. A value coming back replaces the text only where the
 * two differ as numbers.
 */
import { useRef, useState } from 'react';
import {
  type LayoutChangeEvent,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  useWindowDimensions,
} from 'react-native';

import { Pressable } from '@/platform/screen/pressable';

import { lineHeightOf } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';
import { readAmount, type Separator, writeAmount } from './amount';
import { useFieldLocked } from './field-lock';
import { NO_OUTLINE } from './no-outline';

const BORDER = 2;
/** The widest digit of the display font, as a share of the font size. */
const DIGIT_WIDTH = 0.58;

interface AmountInputProps {
  label: string;
  value: number;
  separator: Separator;
  onChange: (value: number) => void;
  onLeave?: () => void;
}

/** The number in large digits. What is typed stays as it was typed, as long as it is the value. */
export function AmountInput({ label, value, separator, onChange, onLeave }: AmountInputProps) {
  const theme = useTheme();
  const { buttonDepth, colors, fonts, fontSize, minTouch, radius, space } = theme;
  const { fontScale } = useWindowDimensions();
  const locked = useFieldLocked();

  const input = useRef<TextInputInstance>(null);
  const [focused, setFocused] = useState(false);
  // Until the first layout there is no limit, so `fit` is 1.
  const [room, setRoom] = useState(Infinity);
  const [text, setText] = useState(() => textOf(value, separator));
  const [shown, setShown] = useState(value);

  // `Object.is` also finds NaN equal to itself; with `!==` a NaN would set state on every render
  // without end.
  if (!Object.is(value, shown)) {
    setShown(value);
    // Deleting the 5 of "1,5" leaves "1,", which reads as 1, the new value, so the comma stays for
    // the next digit.
    if (readAmount(text) !== value) setText(textOf(value, separator));
  }

  function type(typed: string) {
    const amount = readAmount(typed);
    // Refused text changes no state, so the controlled input keeps showing what it had.
    if (amount === null) return;
    setText(typed);
    onChange(amount);
  }

  function measure({ nativeEvent }: LayoutChangeEvent) {
    setRoom(nativeEvent.layout.width - 2 * (space.md + BORDER));
  }

  const wished = Math.max(1, text.length) * fontSize.display * DIGIT_WIDTH * fontScale + 2;
  // With room for 90 and 120 wished, `fit` is 0.75 for both width and font size; it never
  // enlarges.
  const fit = Math.min(1, room / wished);

  const box = {
    minHeight: minTouch,
    marginBottom: buttonDepth,
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    borderRadius: radius.md,
    borderColor: focused ? colors.primary : 'transparent',
    backgroundColor: colors.surfaceMuted,
  };
  const digits = {
    width: wished * fit,
    fontFamily: fonts.displayBold,
    fontSize: fontSize.display * fit,
    lineHeight: lineHeightOf(theme, 'display'),
    color: colors.text,
  };

  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      disabled={locked}
      onPress={() => input.current?.focus()}
      onLayout={measure}
      style={[styles.box, box]}
    >
      <TextInput
        ref={input}
        aria-label={label}
        value={text}
        onChangeText={type}
        onFocus={() => setFocused(true)}
        onBlur={() => {
          setFocused(false);
          // The parent may hold another number than the one typed, and can show it from here on.
          onLeave?.();
        }}
        editable={!locked}
        keyboardType="decimal-pad"
        selectTextOnFocus
        placeholder="0"
        placeholderTextColor={colors.textMuted}
        style={[styles.digits, digits]}
      />
    </Pressable>
  );
}

/** Nothing for 0, so that the next digit doesn't stand behind it. */
function textOf(value: number, separator: Separator): string {
  return value === 0 ? '' : writeAmount(value, separator);
}

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'center', justifyContent: 'center', borderWidth: BORDER },
  digits: { padding: 0, textAlign: 'center', textAlignVertical: 'center', ...NO_OUTLINE },
});
