/*
 * Holds the place of the home's tiles with four skeletons in their activities' colours, the first
 * 196 high and the others 125, without reading any data.
 */
import { SkeletonTile } from '@/ui/kit/skeleton-tile';
import { useTheme } from '@/ui/theme/theme-context';

/** As high as the tiles that will stand there. */
export function HomePlaceholder() {
  const { activity } = useTheme().colors;
  return (
    <>
      <SkeletonTile palette={activity.sleep} height={196} button />
      <SkeletonTile palette={activity.feed} height={125} />
      <SkeletonTile palette={activity.diaper} height={125} />
      <SkeletonTile palette={activity.health} height={125} />
    </>
  );
}
