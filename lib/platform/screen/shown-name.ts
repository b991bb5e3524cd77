import type { PressableProps } from 'react-native';

export type ShownName = Pick<PressableProps, 'aria-label' | 'accessibilityHint'>;

/** Names a control that shows a title with a hint below it. */
export function shownName(title: string, hint?: string): ShownName {
  return { 'aria-label': title, accessibilityHint: hint };
}

/** Names a control whose own text says the same in other words. */
export function spokenName(label: string, hint?: string): ShownName {
  return shownName(label, hint);
}
