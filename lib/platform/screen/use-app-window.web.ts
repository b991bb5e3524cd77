import { type ScaledSize, useWindowDimensions } from 'react-native';

/** As in `public/index.html`. */
const WIDEST = 480;

/** In a wide browser the app keeps to a phone's width. */
export function useAppWindow(): ScaledSize {
  const window = useWindowDimensions();
  return { ...window, width: Math.min(window.width, WIDEST) };
}
