import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { LARGE_TEXT } from '@/ui/theme/large-text';
import { useTheme } from '@/ui/theme/theme-context';

/** Tiles of one width, so many to a row and as high as the highest of it. */
export function TileRows({ columns: most, children }: { columns: number; children: ReactNode[] }) {
  const { space } = useTheme();
  const columns = useWindowDimensions().fontScale < LARGE_TEXT ? most : most - 1;
  const upTo = (length: number) => Array.from({ length }, (_, index) => index);
  return (
    <View style={{ gap: space.sm }}>
      {upTo(Math.ceil(children.length / columns)).map((row) => (
        <View key={row} style={[styles.row, { gap: space.sm }]}>
          {upTo(columns).map((column) => (
            <View key={column} style={[styles.row, styles.cell]}>
              {children[row * columns + column]}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { flex: 1 },
});
