import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTheme } from '../theme/theme-context';

/** As wide as the icon of a tile, for icons of other sizes above and below tiles: all texts then begin in one column. */
export function IconColumn({ children }: { children: ReactNode }) {
  const { bubbleSize } = useTheme();
  return <View style={[styles.column, { width: bubbleSize.lg }]}>{children}</View>;
}

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
});
