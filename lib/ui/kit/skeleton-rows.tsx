import { StyleSheet, View } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { Skeleton } from './skeleton';
import { SkeletonCircle } from './skeleton-circle';

/** Rows of a list, each shorter than the one above. Up to 6: a seventh would have no width left. */
export function SkeletonRows({ count = 3, bubble = 40 }: { count?: number; bubble?: number }) {
  const { space } = useTheme();
  return (
    <View style={{ gap: space.md }}>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.row, { gap: space.md }]}>
          <SkeletonCircle size={bubble} />
          <View style={[styles.texts, { gap: space.xs }]}>
            <Skeleton height={14} width={`${70 - 12 * index}%`} />
            <Skeleton height={12} width={`${45 - 6 * index}%`} />
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
