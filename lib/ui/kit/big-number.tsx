/*
 * Shows a value in large type, with the whole it belongs to in smaller, muted type behind it, both
 * from the palette of `kind`.
 */
import { StyleSheet, View } from 'react-native';

import type { PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { AppText } from './app-text';

interface BigNumberProps {
  kind: PaletteName;
  value: string;
  /** The whole that the value is a part of, as in 3/7. */
  of?: string;
}

export function BigNumber({ kind, value, of }: BigNumberProps) {
  const palette = useTheme().colors.activity[kind];
  // `of` is text, so a whole of '0' still shows as "/0".
  return (
    <View style={styles.row}>
      <AppText variant="display" color={palette.on}>
        {value}
      </AppText>
      {of && <AppText variant="bodyBold" color={palette.onMuted}>{`/${of}`}</AppText>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline' },
});
