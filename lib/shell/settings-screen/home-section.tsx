/*
 * Renders one switch for each home block. The store keeps which blocks are hidden, not which are
 * shown, so reading and writing both negate: turning 'tips' off calls `setHomeBlockHidden('tips',
 * true)`.
 */
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { HOME_BLOCKS, type HomeBlock } from '@/settings/settings-fields';
import { SwitchRow } from '@/ui/form/switch-row';
import type { IconName } from '@/ui/kit/icons';

import { Section } from './section';
import { useHasBornBaby } from './use-has-born-baby';

/**
 * Being a Record over HomeBlock, this fails to compile until a newly added block has its icon.
 */
const ICONS: Record<HomeBlock, IconName> = {
  sounds: 'music',
  forToday: 'checklist',
  tips: 'heart',
  todayList: 'viewList',
  streak: 'flame',
};

export function HomeSection() {
  const { t } = useTranslation();
  const { homeHidden, setHomeBlockHidden } = useSettings();
  // Gone only when there are babies and all of them are still expected.
  if (!useHasBornBaby()) return null;

  return (
    <Section title={t('homeBlocks.title')}>
      {HOME_BLOCKS.map((block) => (
        <SwitchRow
          key={block}
          icon={ICONS[block]}
          label={t(`homeBlocks.${block}`)}
          value={!homeHidden.includes(block)}
          onChange={(shown) => setHomeBlockHidden(block, !shown)}
        />
      ))}
    </Section>
  );
}
