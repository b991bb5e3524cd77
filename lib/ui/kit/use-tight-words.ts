import { useWindowDimensions } from 'react-native';

import { LARGE_TEXT } from '../theme/large-text';

/** The narrowest usual phone is 360 wide. Less is left where everything is shown larger. */
const NARROW = 340;

/** Whether a long word no longer fits into a tile: its letters are large, or the screen is narrow. */
export function useTightWords(): boolean {
  const { fontScale, width } = useWindowDimensions();
  return fontScale >= LARGE_TEXT || width < NARROW;
}
