import { type ScaledSize, useWindowDimensions } from 'react-native';

/** The size of the window that the app is drawn in. */
export function useAppWindow(): ScaledSize {
  return useWindowDimensions();
}
