import { StyleSheet, View, type ViewProps } from 'react-native';

import { useTheme } from '../theme/theme-context';

/** Chips or tiles side by side, on as many lines as they need. */
export function WrapRow({ style, ...view }: ViewProps) {
  const { space } = useTheme();
  return <View {...view} style={[styles.row, { gap: space.sm }, style]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
});
