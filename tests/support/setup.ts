// The phone's services that unit tests reach, as small as they can be.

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
