/*
 * Gathers in one place the tips, celebrations, screens and icons that testers want to see at will.
 * Each discover group gives its first step alone, and a group without steps gives nothing.
 * Dismissing a tip has no effect here, so it stays in view.
 */
import { useState } from 'react';

import { DISCOVER_GROUPS } from '@/guide/discover/discover-groups';
import { DiscoverTip } from '@/guide/discover/discover-tip';
import { useTranslation } from '@/i18n/i18n';
import { CelebrationCards } from '@/shell/preview-screen/celebration-cards';
import { IconsCard } from '@/shell/preview-screen/icons-card';
import { ScreensCard } from '@/shell/preview-screen/screens-card';
import { useIsTester } from '@/sync/flags';
import { SwitchRow } from '@/ui/form/switch-row';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

/** Shows testers what otherwise comes only on certain days. */
export default function PreviewScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  // Goes to the celebration cards alone, and starts on again at each opening since it isn't
  // stored.
  const [random, setRandom] = useState(true);
  // The hook runs on each render because it sits in the condition itself, after the others and
  // before the return.
  if (!useIsTester()) return null;

  return (
    <ModalScreen title={t('preview.title')} help={t('preview.help')}>
      <Card style={{ paddingHorizontal: space.md, paddingVertical: space.sm }}>
        <SwitchRow
          icon="sparkles"
          label={t('preview.random')}
          hint={t('preview.randomHint')}
          value={random}
          onChange={setRandom}
        />
      </Card>
      {DISCOVER_GROUPS.map((group) =>
        group.steps
          .slice(0, 1)
          .map((step) => <DiscoverTip key={step.id} group={group} step={step} onDismiss={() => undefined} />),
      )}
      <CelebrationCards random={random} />
      <ScreensCard />
      <IconsCard />
    </ModalScreen>
  );
}
