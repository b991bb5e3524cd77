import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Takes the screen reader to a text that has just come up. */
export function takeReaderTo(view: HostInstance | null): void {
  // A frame later the phone has the view.
  if (view) requestAnimationFrame(() => AccessibilityInfo.sendAccessibilityEvent(view, 'focus'));
}
