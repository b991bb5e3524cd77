/*
 * Lists the celebrations that the baby has had so far, worked out from the birth date and the
 * current time.
 */
import { View } from 'react-native';

import { PastRow } from '@/celebrations/past/past-row';
import { pastCelebrations } from '@/celebrations/past-celebrations';
import { useBaby } from '@/data/diary/data-context';
import { MINUTE } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useNow } from '@/ui/kit/use-now';
import { useTheme } from '@/ui/theme/theme-context';

export default function CelebrationsScreen() {
  const baby = useBaby();
  const { t } = useTranslation();
  const { space } = useTheme();
  // The time moves on by the minute, so a celebration that falls due while the screen is open can
  // join the list.
  const now = useNow(MINUTE);

  return (
    <ModalScreen title={t('celebrate.past.title')} help={t('celebrate.past.help')}>
      <View style={{ gap: space.sm }}>
        {pastCelebrations(baby.birthDate, new Date(now)).map((past) => (
          <PastRow key={`${past.kind} ${past.value}`} past={past} name={baby.name} />
        ))}
      </View>
    </ModalScreen>
  );
}
