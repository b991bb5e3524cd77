import type { ReactNode } from 'react';
import { View } from 'react-native';

import { SkeletonTile } from '@/ui/kit/skeleton-tile';
import { useTheme } from '@/ui/theme/theme-context';

/** As high as the tiles that will stand there. `underSleep` needs no diary, and keeps the others in their places. */
export function HomePlaceholder({ underSleep }: { underSleep: ReactNode }) {
  const { activity } = useTheme().colors;
  return (
    <>
      <View>
        <SkeletonTile palette={activity.sleep} height={196} button />
        {underSleep}
      </View>
      <SkeletonTile palette={activity.feed} height={125} />
      <SkeletonTile palette={activity.diaper} height={125} />
      <SkeletonTile palette={activity.health} height={125} />
    </>
  );
}
