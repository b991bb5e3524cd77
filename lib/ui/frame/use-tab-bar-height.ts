import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTheme } from '@/ui/theme/theme-context';

/** The line height of a tab's title, as a multiple of its font size. */
export const TAB_LINE = 1.35;

/** Of the whole bar, which grows with its text: screens that are tabs keep their toasts above it. */
export function useTabBarHeight(): number {
  const { fontSize, minTouch, space } = useTheme();
  const { fontScale } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  return minTouch + space.xl + bottom + Math.max(0, fontScale - 1) * fontSize.tab * TAB_LINE;
}

/** What the bar leaves free at its bottom. */
export function useTabBarBottom(): number {
  const { space } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return bottom + space.sm;
}
