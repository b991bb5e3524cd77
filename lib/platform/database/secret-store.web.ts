import { keyValueStore } from './key-value-store';
import type { SecretStore } from './secret-store-types';

/** A browser has no safer place than the one that only this site can read. */
export const secretStore: SecretStore = {
  getItem: (key) => keyValueStore.get(key).catch(() => null),
  setItem: keyValueStore.set,
  removeItem: async (key) => localStorage.removeItem(key),
};
