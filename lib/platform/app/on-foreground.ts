import { AppState } from 'react-native';

/** Calls `listener` whenever the user comes back to the app; not for its start. */
export function onForeground(listener: () => unknown): { remove(): void } {
  return AppState.addEventListener('change', (phase) => {
    if (phase === 'active') listener();
  });
}
