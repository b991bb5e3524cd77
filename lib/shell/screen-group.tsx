import { Stack } from 'expo-router';

import { useTheme } from '@/ui/theme/theme-context';

import { whoseScreen } from './whose-screen';

/** The screens of one folder, which come up as one modal and lie on top of each other in it. */
export function ScreenGroup({ folder }: { folder: string }) {
  const { colors } = useTheme();
  return (
    <Stack
      screenLayout={whoseScreen(`${folder}/`)}
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: colors.background } }}
    />
  );
}
