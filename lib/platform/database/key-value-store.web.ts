/*
 * Keeps the texts in `localStorage`; `async` turns a throw into a rejection.
 */
import type { KeyValueStore } from './key-value-store-types';

export const keyValueStore: KeyValueStore = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
};
