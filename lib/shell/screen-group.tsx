import { Stack } from 'expo-router';

import { useTheme } from '@/ui/theme/theme-context';

/** The screens of one folder, which come up as one modal and lie on top of each other in it. */
export function ScreenGroup() {
  const { colors } = useTheme();
  return (
    <Stack screenOptions={{ headerShown: false, contentStyle: { backgroundColor: colors.background } }} />
  );
}
