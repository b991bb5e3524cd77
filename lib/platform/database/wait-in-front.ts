import { AppState } from 'react-native';

/**
 * Waits so many milliseconds, but only while the app is in front. Once it is left, timers stand still, and the phone may
 * stop it at any moment.
 */
export function waitInFront(time: number): Promise<void> {
  return new Promise((resolve) => {
    if (AppState.currentState !== 'active') return resolve();
    const timer = setTimeout(end, time);
    const leaving = AppState.addEventListener('change', end);
    function end() {
      clearTimeout(timer);
      leaving.remove();
      resolve();
    }
  });
}
