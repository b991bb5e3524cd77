import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

import type { SecretStore } from './secret-store-types';

/** Under a key that never leaves the phone: what Android's backup brings to another one can't be read there. */
export const secretStore: SecretStore = {
  getItem: (key) => getItemAsync(key).catch(() => null),
  setItem: (key, value) => setItemAsync(key, value),
  removeItem: (key) => deleteItemAsync(key),
};
