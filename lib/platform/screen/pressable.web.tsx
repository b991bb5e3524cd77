import { useId } from 'react';
import {
  type KeyDownEvent,
  Pressable as PlainPressable,
  type PressableProps,
  StyleSheet,
  View,
} from 'react-native';

import { hearPress } from './double-press';
import { TextsApart } from './text.web';

/**
 * The browser's Pressable. A button has no value or hint there, and is pressed rather than selected: without this, screen
 * readers would say nothing of them. The space bar presses whatever can be pressed, not only buttons. And `hitSlop`
 * widens what takes a touch, as on a phone.
 */
export function Pressable({
  'aria-label': label,
  'aria-selected': selected,
  'aria-valuetext': value,
  accessibilityHint: hint,
  children,
  hitSlop,
  onKeyDown,
  onPress,
  ...pressable
}: PressableProps) {
  const id = useId();
  const isButton = pressable.role === 'button';
  const state = isButton
    ? { 'aria-pressed': selected, 'aria-label': label && value ? `${label}, ${value}` : label }
    : // The value of a combobox is the text in it.
      { 'aria-selected': selected, 'aria-label': label };

  const describe = (host: unknown) => {
    if (host instanceof HTMLElement) host.setAttribute('aria-description', hint ?? '');
  };

  function pressBySpace(event: KeyDownEvent) {
    onKeyDown?.(event);
    const { currentTarget, target }: { currentTarget: unknown; target: unknown } = event;
    if (event.nativeEvent.key !== ' ' || target !== currentTarget) return;
    // Buttons do it by themselves.
    if (!(currentTarget instanceof HTMLElement) || currentTarget instanceof HTMLButtonElement) return;
    event.preventDefault();
    currentTarget.click();
  }

  return (
    <PlainPressable
      ref={describe}
      {...pressable}
      {...state}
      onPress={onPress && ((event) => hearPress(id, event, onPress))}
      onKeyDown={pressBySpace}
    >
      {(press) => (
        <TextsApart value>
          {hitSlop && !pressable.disabled ? <Reach by={hitSlop} around={pressable.style} /> : null}
          {typeof children === 'function' ? children(press) : children}
        </TextsApart>
      )}
    </PlainPressable>
  );
}

interface ReachProps {
  by: NonNullable<PressableProps['hitSlop']>;
  around: PressableProps['style'];
}

/** An unseen box that juts out of its parent, whose touches are the parent's. It is placed from inside the border. */
function Reach({ by, around }: ReachProps) {
  const border = typeof around === 'function' ? 0 : (StyleSheet.flatten(around)?.borderWidth ?? 0);
  const out = (side: 'top' | 'right' | 'bottom' | 'left') =>
    -border - (typeof by === 'number' ? by : (by[side] ?? 0));
  const edges = { top: out('top'), right: out('right'), bottom: out('bottom'), left: out('left') };
  return <View style={[StyleSheet.absoluteFill, edges]} />;
}
