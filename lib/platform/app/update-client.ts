/*
 * Fits expo-updates to the `UpdateClient` interface; its values are read once, when the module
 * loads.
 */
import {
  checkForUpdateAsync,
  fetchUpdateAsync,
  isEnabled,
  runtimeVersion,
  setUpdateRequestHeadersOverride,
  updateId,
} from 'expo-updates';

import type { UpdateClient } from './update-client-types';

/** None in a build without an address for updates. */
export const updateClient: UpdateClient | null = isEnabled
  ? {
      running: updateId,
      runtime: runtimeVersion,
      overrideHeaders: setUpdateRequestHeadersOverride,
      async fetchNewer() {
        // Only downloads: nothing here restarts the program that is running.
        if ((await checkForUpdateAsync()).isAvailable) await fetchUpdateAsync();
      },
    }
  : null;
