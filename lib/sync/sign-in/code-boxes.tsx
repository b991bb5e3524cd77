/*
 * Shows one code string as six inputs, while the string itself belongs to the parent. Input in a
 * box becomes a whole new string, which goes to `onChange`, and the focus then moves to the first
 * empty box. The number of filled boxes is also kept in a ref, because the focus handler runs
 * before the parent's new value is drawn.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputInstance, View } from 'react-native';

import { NO_OUTLINE } from '@/ui/form/no-outline';
import { useTheme } from '@/ui/theme/theme-context';

export const CODE_LENGTH = 6;

interface CodeBoxesProps {
  label: string;
  value: string;
  onChange: (next: string) => void;
}

/** A box for each digit, filled from the left without a gap. Each takes a pasted code too. */
export function CodeBoxes({ label, value, onChange }: CodeBoxesProps) {
  const { colors, fonts, fontSize, radius, space } = useTheme();
  const [focused, setFocused] = useState(0);
  const boxes = useRef<(TextInputInstance | null)[]>([]);
  // The focus moves on before the new code is drawn.
  const filled = useRef(value.length);

  // Catches up when the parent sets another value by itself, such as an empty one.
  useLayoutEffect(() => {
    filled.current = value.length;
  }, [value]);

  // With all six digits there is no empty box, and the last one takes the focus.
  function focusFirstEmpty() {
    boxes.current[Math.min(filled.current, CODE_LENGTH - 1)]?.focus();
  }

  // The count has to be set before the focus moves. After the first digit, an old count of 0 would
  // make `focus(1)` send the user back to box 0.
  function change(next: string) {
    filled.current = next.length;
    onChange(next);
    focusFirstEmpty();
  }

  function type(box: number, text: string) {
    const held = value.charAt(box);
    // A whole code has replaced the held digit, and may well contain the same.
    const added = text.replace(/\D/g, '').length === CODE_LENGTH ? text : text.replace(held, '') || text;
    // Empty when the text was deleted or held no digit. Deleting is left to `erase`.
    const digits = added.replace(/\D/g, '');
    // What stood behind the box is dropped: "123456" with a 9 typed in box 1 becomes "19".
    if (digits) change((value.slice(0, box) + digits).slice(0, CODE_LENGTH));
  }

  // A filled box loses its digit and all behind it; an empty one takes the digit before it. In the
  // first box, when empty, nothing happens.
  function erase(box: number) {
    if (box < value.length) change(value.slice(0, box));
    else if (box > 0) change(value.slice(0, box - 1));
  }

  // Filled boxes may be focused for a correction. A box beyond the first empty one passes the
  // focus back, or the code would get a gap.
  function focus(box: number) {
    setFocused(box);
    if (box > filled.current) focusFirstEmpty();
  }

  const look = {
    borderRadius: radius.sm,
    backgroundColor: colors.surface,
    fontFamily: fonts.display,
    fontSize: fontSize.title,
    color: colors.text,
  };
  // The inputs have no `maxLength`, which would cut a pasted code to one digit. Only the first
  // offers to fill in a code from a message.
  return (
    <View role="group" aria-label={label} style={[styles.boxes, { gap: space.sm }]}>
      {Array.from({ length: CODE_LENGTH }, (_, box) => (
        <TextInput
          key={box}
          ref={(input) => {
            // React passes null when the input goes away, hence the optional call in
            // `focusFirstEmpty`.
            boxes.current[box] = input;
          }}
          aria-label={`${label} ${box + 1}`}
          value={value.charAt(box)}
          keyboardType="number-pad"
          selectTextOnFocus
          caretHidden
          autoFocus={box === 0}
          autoComplete={box === 0 ? 'one-time-code' : 'off'}
          textContentType={box === 0 ? 'oneTimeCode' : 'none'}
          onChangeText={(text) => type(box, text)}
          onKeyPress={({ nativeEvent }) => nativeEvent.key === 'Backspace' && erase(box)}
          onFocus={() => focus(box)}
          style={[styles.box, look, { borderColor: box === focused ? colors.primary : colors.border }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  boxes: { flexDirection: 'row', justifyContent: 'center' },
  box: {
    flexShrink: 1,
    minWidth: 0,
    width: 46,
    height: 56,
    padding: 0,
    borderWidth: 2,
    textAlign: 'center',
    ...NO_OUTLINE,
  },
});
