import { getStringAsync } from 'expo-clipboard';

/** Empty when it holds no text, or may not be read. */
export function readClipboard(): Promise<string> {
  return getStringAsync().catch(() => '');
}
