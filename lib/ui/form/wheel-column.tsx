/*
 * Shows one column of a number picker, whose value belongs to the parent. For the first moments
 * three plain rows stand in for the wheel; then the rolling wheel takes their place, and while
 * `editing` is set a text box lies over its band. Turning, screen reader steps and typing all end
 * in `onChange`, and the column shows the new number once it comes back as `value`. Typed digits
 * stay here until `finish` turns them into a value and asks the parent to close the box.
 */
import {
  type Ref,
  startTransition,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { twoDigits } from '@/data/time/dates';

import { useTheme } from '../theme/theme-context';
import { Adjustable } from './adjustable';
import { NO_OUTLINE } from './no-outline';
import { RollingWheel, type WheelHandle } from './rolling-wheel';
import { WheelNumber } from './wheel-number';
import { ROW_HEIGHT, typedValue, valueOfRow, WHEEL_HEIGHT } from './wheel-rows';

interface WheelColumnProps {
  ref?: Ref<WheelHandle>;
  /** The values are 0 to `count` − 1. */
  count: number;
  /**
   * The parent may keep another number than the one it was told; what is shown here follows this
   * one.
   */
  value: number;
  onChange: (value: number) => void;
  accessibilityLabel: string;
  /** Shows the box to type a number in. */
  editing?: boolean;
  onEditingChange?: (editing: boolean) => void;
  /** Two digits were typed: time for the next column. */
  onFilled?: () => void;
}

/** The sheet slides in with three rows; the hundreds of the wheel come after that. */
const PREVIEW_TIME = 280;
const TYPING_BORDER = 2;

/** An endless wheel of two-digit numbers: to turn, to tap, to type into. */
export function WheelColumn({
  ref,
  count,
  value,
  onChange,
  accessibilityLabel,
  editing = false,
  onEditingChange,
  onFilled,
}: WheelColumnProps) {
  const { colors, fonts, fontSize, radius } = useTheme();
  const wheel = useRef<WheelHandle>(null);
  const [live, setLive] = useState(false);
  // Holds one digit at most, since a second one goes straight to `finish`.
  const [typed, setTyped] = useState('');

  useEffect(() => {
    // As a transition, the rendering of the many rows can give way to more urgent updates. The
    // timer is cleared if the column goes away before it fires.
    const timer = setTimeout(() => startTransition(() => setLive(true)), PREVIEW_TIME);
    return () => clearTimeout(timer);
  }, []);

  useImperativeHandle(ref, () => ({
    // What the user sees counts, even if it isn't reported yet: a lone typed 7 comes first, then
    // the row of the wheel. An empty text parses to no number and falls through; during the
    // preview there is no wheel, and `value` answers.
    shownValue: () => typedValue(typed, count) ?? wheel.current?.shownValue() ?? value,
  }));

  function type(text: string) {
    // Pasted or typed signs are dropped, so "-7" counts as the one digit 7 and waits for a second.
    const digits = text.replace(/\D/g, '').slice(0, 2);
    if (digits.length < 2) {
      setTyped(digits);
      return;
    }
    // Takes the digits directly, as `typed` still holds the text before this change. The value
    // goes out before `onFilled` moves on to another column.
    finish(digits);
    onFilled?.();
  }

  function finish(digits: string) {
    const next = typedValue(digits, count);
    setTyped('');
    // Compared with null because 0 is a value too. With a count of 24, "07" gives 7, while "99"
    // gives null and keeps the old value, as does an empty text.
    if (next !== null && next !== value) onChange(next);
    onEditingChange?.(false);
  }

  // Phones tell of no blur when the box is taken away for that of another column.
  const leave = useEffectEvent(() => {
    // The effect below also runs on mount and after a normal finish, when nothing is typed and
    // nothing may be reported. A typed "0" is a non-empty text and does count.
    if (typed) finish(typed);
  });
  useEffect(() => {
    if (!editing) leave();
  }, [editing]);

  const typing = {
    borderColor: colors.primary,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
    color: colors.text,
    fontFamily: fonts.display,
    fontSize: fontSize.title,
  };
  return (
    <View style={styles.column}>
      <Adjustable
        label={accessibilityLabel}
        value={{ min: 0, max: count - 1, now: value, text: twoDigits(value) }}
        onStep={(by) => onChange(valueOfRow(value + by, count))}
        style={styles.wheel}
      >
        {live ? (
          <RollingWheel
            ref={wheel}
            count={count}
            value={value}
            onChange={onChange}
            onPressValue={() => onEditingChange?.(true)}
          />
        ) : (
          <WheelPreview count={count} value={value} />
        )}
      </Adjustable>
      {editing && (
        <TextInput
          autoFocus
          aria-label={accessibilityLabel}
          inputMode="numeric"
          enterKeyHint="done"
          maxLength={2}
          placeholder={twoDigits(value)}
          placeholderTextColor={colors.textMuted}
          value={typed}
          onChangeText={type}
          onSubmitEditing={() => finish(typed)}
          onBlur={() => finish(typed)}
          style={[styles.band, styles.typing, typing]}
        />
      )}
    </View>
  );
}

/**
 * Wraps as the wheel does: at value 0 of 24 the rows are 23, 00 and 01.
 */
function WheelPreview({ count, value }: { count: number; value: number }) {
  const { colors, radius } = useTheme();
  return (
    <View style={styles.preview}>
      <View style={[styles.band, { backgroundColor: colors.surfaceMuted, borderRadius: radius.md }]} />
      <WheelNumber value={valueOfRow(value - 1, count)} faint />
      <WheelNumber value={value} />
      <WheelNumber value={valueOfRow(value + 1, count)} faint />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1 },
  wheel: { height: WHEEL_HEIGHT },
  preview: { pointerEvents: 'none' },
  band: { position: 'absolute', top: ROW_HEIGHT, left: 0, right: 0, height: ROW_HEIGHT },
  typing: {
    borderWidth: TYPING_BORDER,
    ...NO_OUTLINE,
    padding: 0,
    textAlign: 'center',
  },
});
