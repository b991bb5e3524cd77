/** What the address of the open screen says besides its path. */
export const address = { params: {} as Record<string, string> };

/** In place of `expo-router`, for a screen that is opened over others. */
export const fakeRouter = {
  useLocalSearchParams: () => address.params,
  router: {
    canGoBack: () => true,
    back: jest.fn(),
    push: jest.fn(),
    replace: jest.fn(),
    dismissTo: jest.fn(),
    setParams: jest.fn(),
  },
};
