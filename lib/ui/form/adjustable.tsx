import type { ReactNode } from 'react';
import { type KeyDownEvent, type StyleProp, View, type ViewStyle } from 'react-native';

interface AdjustableProps {
  label: string;
  /** `text` is what is read out; without it, the number. */
  value: { min: number; max: number; now: number; text?: string };
  onStep: (by: 1 | -1) => void;
  disabled?: boolean;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];
const KEYS = new Map<string, 1 | -1>([
  ['ArrowUp', 1],
  ['ArrowRight', 1],
  ['ArrowDown', -1],
  ['ArrowLeft', -1],
]);

/** What is turned up and down: one thing to screen readers, whatever it is drawn with, and to the arrow keys. */
export function Adjustable({ label, value, onStep, disabled = false, children, style }: AdjustableProps) {
  function press(event: KeyDownEvent) {
    const by = KEYS.get(event.nativeEvent.key);
    if (!by || disabled) return;
    event.preventDefault();
    onStep(by);
  }

  return (
    <View
      accessible
      tabIndex={0}
      role="slider"
      aria-label={label}
      aria-valuemin={value.min}
      aria-valuemax={value.max}
      aria-valuenow={value.now}
      aria-valuetext={value.text}
      aria-disabled={disabled}
      accessibilityActions={disabled ? [] : ACTIONS}
      onAccessibilityAction={({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1)}
      onKeyDown={press}
      style={style}
    >
      {children}
    </View>
  );
}
