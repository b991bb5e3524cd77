import { useTranslation } from '@/i18n/i18n';
import { SkeletonTile } from '@/ui/kit/skeleton-tile';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Give the rows their colours and their React keys, so they have to be names in the activity
 * palette.
 */
const ROWS = ['firsts', 'routine', 'pump', 'feed'] as const;
/**
 * Spread before the other props, so a tile can override it: the first development tile is 110 high
 * instead of 84.
 */
const ROW = { height: 84, pad: 'md', lines: [0.5] } as const;

/** As high as the tiles that will stand there. */
export function ChildPlaceholder() {
  const { t } = useTranslation();
  const { activity } = useTheme().colors;
  return (
    <>
      <Titled title={t('settingsGroups.growth')}>
        <SkeletonTile {...ROW} palette={activity.growth} lines={[0.6, 0.8]} />
      </Titled>
      <Titled title={t('settingsGroups.development')}>
        <SkeletonTile {...ROW} palette={activity.diaper} height={110} trailing bar />
        {ROWS.map((kind) => (
          <SkeletonTile key={kind} {...ROW} palette={activity[kind]} trailing />
        ))}
      </Titled>
    </>
  );
}
