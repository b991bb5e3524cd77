// The phone's services that unit tests reach, as small as they can be.

import { DOUBLE_PRESS } from '@/platform/screen/double-press';

jest.mock('expo-crypto', () => jest.requireActual('node:crypto'));

jest.mock('@/platform/database/key-value-store', () => {
  const values = new Map<string, string>();
  return {
    keyValueStore: {
      get: async (key: string) => values.get(key) ?? null,
      set: async (key: string, value: string) => void values.set(key, value),
    },
  };
});

// By itself it looks for one second, which a busy machine may need to draw a screen once. Only for who loads it.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 20_000 });
  return library;
});

// After its last press a test is over, but the app still listens for a second one. No worker has to stay for that.
const startTimer = globalThis.setTimeout;
globalThis.setTimeout = Object.assign((...timer: Parameters<typeof startTimer>) => {
  const started = startTimer(...timer);
  if (timer[1] === DOUBLE_PRESS) started.unref();
  return started;
}, startTimer);
