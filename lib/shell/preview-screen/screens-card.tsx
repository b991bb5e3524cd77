/*
 * Puts three buttons on a preview card: one opens the achievements, one dismisses back to the root
 * route, and one opens '/hello-baby' with the measurements of a made-up newborn.
 */
import { router } from 'expo-router';

import { useTranslation } from '@/i18n/i18n';

import { openScreen } from '@/ui/kit/open-screen';
import { PreviewCard } from './preview-card';

/** A newborn of average size. */
const NEWBORN = { weightG: '3300', lengthMm: '500' };

export function ScreensCard() {
  const { t } = useTranslation();
  return (
    <PreviewCard
      title={t('preview.screens')}
      buttons={[
        { label: t('celebrate.achievements.title'), onPress: () => openScreen('/achievements') },
        { label: t('preview.home'), onPress: () => router.dismissTo('/') },
        {
          label: t('pregnancy.hello.kicker'),
          // Route params travel as strings, which is why the numbers in NEWBORN are quoted.
          onPress: () => openScreen({ pathname: '/hello-baby', params: NEWBORN }),
        },
      ]}
    />
  );
}
