/*
 * Stands in for a column of cards with blocks of one height, spaced by the theme and rounded by
 * its largest-used radius here.
 */
import { View } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { Skeleton } from './skeleton';

export function SkeletonCards({ count = 3, height = 110 }: { count?: number; height?: number }) {
  const { space, radius } = useTheme();
  return (
    <View style={{ gap: space.md }}>
      {Array.from({ length: count }, (_, index) => (
        <Skeleton key={index} height={height} radius={radius.xl} />
      ))}
    </View>
  );
}
