import { useWindowDimensions } from 'react-native';

import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { unbroken } from '@/i18n/line-breaks';
import { useSettings } from '@/settings/settings';
import { Titled } from '@/ui/kit/titled';
import { LARGE_TEXT } from '@/ui/theme/large-text';
import { Feature } from '@/ui/tiles/feature';

import { growthParts } from './child-summary';

export function GrowthTile({ baby, growth }: { baby: Baby; growth: readonly Entry<'growth'>[] }) {
  const { t } = useTranslation();
  const settings = useSettings();
  // With large text a part fills its line, and leaves the dot no room.
  const { fontScale } = useWindowDimensions();
  // Where the line is too short for both, it breaks between them.
  const parts = growthParts(baby, growth, settings).map(unbroken);
  return (
    <Titled title={t('settingsGroups.growth')}>
      <Feature
        kind="growth"
        icon="growth"
        title={t('baby.growthRow')}
        subtitle={parts.join(fontScale > LARGE_TEXT ? '\n' : '\u00a0 ·  ') || t('mosaic.growthEmpty')}
        subtitleLines={3}
        href="/growth"
      />
    </Titled>
  );
}
