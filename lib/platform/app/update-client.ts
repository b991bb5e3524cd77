import {
  checkForUpdateAsync,
  fetchUpdateAsync,
  isEnabled,
  setUpdateRequestHeadersOverride,
} from 'expo-updates';

import type { UpdateClient } from './update-client-types';

/** None in a build without an address for updates. */
export const updateClient: UpdateClient | null = isEnabled
  ? {
      overrideHeaders: setUpdateRequestHeadersOverride,
      async fetchNewer() {
        if ((await checkForUpdateAsync()).isAvailable) await fetchUpdateAsync();
      },
    }
  : null;
