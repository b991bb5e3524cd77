/*
 * Shows the next sleep prediction, renewed each minute, or a card that says why there is none: the
 * baby is asleep now, or too little is known.
 */
import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { findRunningSleep } from '@/editor/timers';
import { useTranslation } from '@/i18n/i18n';
import { PredictionCards } from '@/insights/next-sleep/prediction-cards';
import { useNextSleep } from '@/insights/next-sleep/use-next-sleep';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useMinute } from '@/ui/kit/use-minute';

export default function NextSleepScreen() {
  const { t } = useTranslation();
  const { id } = useBaby();
  const prediction = useNextSleep(useMinute());
  // Stays undefined until the first read. The card waits for that, or it would briefly blame
  // missing data while the baby sleeps.
  const sleep = useLiveQuery((db) => findRunningSleep(db, id), [id]);

  return (
    <ModalScreen title={t('nextSleep.title')} help={t('nextSleep.help')}>
      {prediction && <PredictionCards prediction={prediction} />}
      {prediction === null && sleep !== undefined && (
        <Card>
          <AppText muted>{t(sleep ? 'nextSleep.sleeping' : 'nextSleep.notEnough')}</AppText>
        </Card>
      )}
    </ModalScreen>
  );
}
