import { useTranslation } from '@/i18n/i18n';
import { PredictionCards } from '@/insights/next-sleep/prediction-cards';
import { useNextSleep } from '@/insights/next-sleep/use-next-sleep';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useMinute } from '@/ui/kit/use-minute';

export default function NextSleepScreen() {
  const { t } = useTranslation();
  const prediction = useNextSleep(useMinute());

  return (
    <ModalScreen title={t('nextSleep.title')} help={t('nextSleep.help')}>
      {prediction && <PredictionCards prediction={prediction} />}
      {prediction === null && (
        <Card>
          <AppText muted>{t('nextSleep.notEnough')}</AppText>
        </Card>
      )}
    </ModalScreen>
  );
}
