import { type KeyDownEvent, Pressable as PlainPressable, type PressableProps } from 'react-native';

/**
 * The browser's Pressable. A button has no value or hint there, and is pressed rather than selected: without this, screen
 * readers would say nothing of them. And the space bar presses whatever can be pressed, not only buttons.
 */
export function Pressable({
  'aria-selected': selected,
  'aria-valuetext': value,
  accessibilityHint: hint,
  onKeyDown,
  ...pressable
}: PressableProps) {
  const isButton = pressable.role === 'button';
  const state = isButton
    ? { 'aria-pressed': selected }
    : { 'aria-selected': selected, 'aria-valuetext': value };
  const description = [isButton && value, hint].filter(Boolean).join('. ');

  const describe = (host: unknown) => {
    if (host instanceof HTMLElement) host.setAttribute('aria-description', description);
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

  return <PlainPressable ref={describe} {...pressable} {...state} onKeyDown={pressBySpace} />;
}
