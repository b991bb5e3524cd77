/*
 * Keeps the texts in the key-value store that comes with `expo-sqlite`.
 */
import Storage from 'expo-sqlite/kv-store';

import type { KeyValueStore } from './key-value-store-types';

export const keyValueStore: KeyValueStore = {
  get: (key) => Storage.getItemAsync(key),
  set: (key, value) => Storage.setItemAsync(key, value),
};
