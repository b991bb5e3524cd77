import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

interface TopSafeAreaProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Keeps a screen without a frame below the status bar. */
export function TopSafeArea({ style, children }: TopSafeAreaProps) {
  const { top } = useSafeAreaInsets();
  return <View style={[{ paddingTop: top }, style]}>{children}</View>;
}
