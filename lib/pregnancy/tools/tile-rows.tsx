import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/ui/theme/theme-context';

/** Tiles of one width, so many to a row and as high as the highest of it. */
export function TileRows({ columns, children }: { columns: number; children: ReactNode[] }) {
  const { space } = useTheme();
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
