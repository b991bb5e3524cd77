/*
 * Shows one suggested feature as a `HintRow` in the colours of its group, and leaves dismissal to
 * `onDismiss`. A press opens the step's screen and starts the tour of the same step; the tip
 * itself marks nothing as done, as that happens when the tour closes.
 */
import { useWindowDimensions } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { HintRow } from '../hint-row';
import { type DiscoverGroup, type DiscoverStep, GROUP_KIND } from './discover-groups';
import { openDiscoverTour } from './discover-tour';

interface DiscoverTipProps {
  group: DiscoverGroup;
  step: DiscoverStep;
  onDismiss: () => void;
}

/** Suggests one feature, and opens it under its tour. */
export function DiscoverTip({ group, step, onDismiss }: DiscoverTipProps) {
  const { t } = useTranslation();
  const { fontScale } = useWindowDimensions();
  const palette = useTheme().colors.activity[GROUP_KIND[group.id]];
  const title = t(`discover.steps.${step.id}.title`);

  // The tour is not part of the opened screen: setting its signal makes the one mounted
  // `DiscoverTour` show it above whatever screen comes up.
  function open() {
    openScreen(step.href);
    openDiscoverTour(step.id);
  }

  return (
    <HintRow
      icon={step.icon}
      palette={palette}
      caption={t('discover.card.label')}
      label={title}
      hint={t('discover.try')}
      dismissLabel={t('discover.dismiss')}
      onPress={open}
      onDismiss={onDismiss}
    >
      <AppText variant="bodyBold" color={palette.on} oneLine={fontScale <= 1}>
        {`${title} ›`}
      </AppText>
    </HintRow>
  );
}
