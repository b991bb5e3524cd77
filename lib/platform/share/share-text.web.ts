/*
 * Tries the share sheet first, and turns to the clipboard only when that gives false.
 */
import { setStringAsync } from 'expo-clipboard';

import type { ShareText } from './share-text-types';

export const shareText: ShareText = async (message) => {
  if (await offer(message)) return 'offered';
  if (!(await setStringAsync(message))) throw new Error('The browser neither shares nor copies');
  return 'copied';
};

/** Gives whether the browser showed a share sheet. */
async function offer(text: string): Promise<boolean> {
  if (!navigator.share) return false;
  try {
    await navigator.share({ text });
    return true;
  } catch (error) {
    // A dismissed sheet rejects with `AbortError` and counts as shown; after other errors the text
    // is copied.
    return error instanceof DOMException && error.name === 'AbortError';
  }
}
