import { impactAsync, ImpactFeedbackStyle, selectionAsync } from 'expo-haptics';

import type { Haptics } from './haptics-types';

export const haptics: Haptics = {
  tap: () => attempt(() => impactAsync(ImpactFeedbackStyle.Light)),
  tick: () => attempt(selectionAsync),
};

/** A phone that can't or won't vibrate is no reason to fail. */
function attempt(vibrate: () => Promise<void>): void {
  try {
    vibrate().catch(() => undefined);
  } catch {
    // Not available here.
  }
}
