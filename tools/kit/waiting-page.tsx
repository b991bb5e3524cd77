/*
 * Shows what stands in for content: skeletons of tiles, rows and cards while something loads, and
 * the blocks for when there is nothing to show. It is all fixed, with no state and no loading
 * behind it.
 */
import { useTranslation } from '@/i18n/i18n';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { SkeletonEntryRows } from '@/ui/kit/skeleton-entry-rows';
import { SkeletonRows } from '@/ui/kit/skeleton-rows';
import { SkeletonTile } from '@/ui/kit/skeleton-tile';
import { useTheme } from '@/ui/theme/theme-context';

import { Samples } from './samples';

export function WaitingPage() {
  const { t } = useTranslation();
  const { sleep, feed } = useTheme().colors.activity;
  // The two tiles and the two empty blocks differ in their props, to show both a plain and a
  // fuller form.
  return (
    <Samples>
      <SkeletonTile palette={sleep} height={220} button bar />
      <SkeletonTile palette={feed} height={96} lines={[0.6, 0.35]} soft trailing />
      <SkeletonRows />
      <SkeletonEntryRows count={3} />
      <SkeletonCards count={1} />
      <EmptyBlock title={t('growth.emptyTitle')} message={t('growth.empty')} />
      <EmptyBlock icon="gallery" kind="firsts" title={t('stash.emptyTitle')} message={t('stash.hint')} />
    </Samples>
  );
}
