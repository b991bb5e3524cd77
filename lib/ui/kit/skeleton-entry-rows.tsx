/*
 * Stands in for diary entries while they are read: a circle beside a card with a short bar and a
 * longer one below.
 */
import { StyleSheet, View } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { Skeleton } from './skeleton';
import { SkeletonCircle } from './skeleton-circle';

/** Entries of the diary. Up to 7, for each is shorter than the one above. */
export function SkeletonEntryRows({ count = 4 }: { count?: number }) {
  const { space, radius, colors } = useTheme();
  const card = {
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    padding: space.md,
    gap: space.xs,
  };
  // The lower bar takes 55% of the card in the first row and 8 less in each next one: 7% in the
  // seventh, below zero in an eighth.
  return (
    <View style={{ gap: space.sm }}>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.row, { gap: space.md }]}>
          <SkeletonCircle size={44} />
          <View style={[styles.card, card]}>
            <Skeleton height={12} width={44} />
            <Skeleton height={14} width={`${55 - 8 * index}%`} />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * The height is fixed, so the bars inside don't decide it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  card: { flex: 1, height: 62, justifyContent: 'center' },
});
