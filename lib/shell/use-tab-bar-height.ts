import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTheme } from '@/ui/theme/theme-context';

/** Of the whole bar: screens that are tabs keep their toasts above it. */
export function useTabBarHeight(): number {
  const { minTouch, space } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return minTouch + space.xl + bottom;
}

/** What the bar leaves free at its bottom. */
export function useTabBarBottom(): number {
  const { space } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return bottom + space.sm;
}
