import { useWindowDimensions } from 'react-native';

import type { Baby } from '@/data/baby';
import type { Entry } from '@/data/entry';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { Feature } from '@/ui/tiles/feature';
import { TileGroup } from '@/ui/tiles/tile-group';

import { growthParts } from './child-summary';

/** From here on a part fills its line, and leaves the dot no room. */
const LARGE_TEXT = 1.3;

export function GrowthTile({ baby, growth }: { baby: Baby; growth: readonly Entry<'growth'>[] }) {
  const { t } = useTranslation();
  const settings = useSettings();
  const { fontScale } = useWindowDimensions();
  // Where the line is too short for both, it breaks between them.
  const parts = growthParts(baby, growth, settings).map((part) => part.replaceAll(' ', '\u00a0'));
  return (
    <TileGroup title={t('settingsGroups.growth')}>
      <Feature
        kind="growth"
        icon="growth"
        title={t('baby.growthRow')}
        subtitle={parts.join(fontScale > LARGE_TEXT ? '\n' : '\u00a0 ·  ') || t('mosaic.growthEmpty')}
        subtitleLines={3}
        href="/growth"
      />
    </TileGroup>
  );
}
