import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useTightWords } from '@/ui/kit/use-tight-words';
import { LARGE_TEXT } from '@/ui/theme/large-text';
import { useTheme } from '@/ui/theme/theme-context';

interface TileRowsProps {
  columns: number;
  /** They need the room of a column also where only the screen is narrow. */
  longWords?: boolean;
  children: ReactNode[];
}

/** Tiles of one width, so many to a row and as high as the highest of it. */
export function TileRows({ columns: most, longWords = false, children }: TileRowsProps) {
  const { space } = useTheme();
  const isLarge = useWindowDimensions().fontScale >= LARGE_TEXT;
  const isTight = useTightWords();
  const columns = (longWords ? isTight : isLarge) ? most - 1 : most;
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
