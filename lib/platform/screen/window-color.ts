import { setBackgroundColorAsync } from 'expo-system-ui';

/** What shows wherever no screen does. */
export function setWindowColor(color: string): void {
  setBackgroundColorAsync(color).catch(() => undefined);
}
