/*
 * Lists the profiles as a radio group, with buttons below to add a baby or a pregnancy, and then
 * the closed pregnancies. Choosing a profile sets it in the shared data and closes the screen.
 * Adding opens a form with `new` in its address, which tells it not to edit the current profile.
 */
import { View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { ClosedPregnancies } from '@/health/profile/closed-pregnancies';
import { ProfileCard } from '@/health/profile/profile-card';
import { useTranslation } from '@/i18n/i18n';
import { usePregnancyEnabled } from '@/pregnancy/record/use-pregnancy-enabled';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useSaveAndClose } from '@/ui/frame/use-save-and-close';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

export default function BabiesScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { babies, readOnly, chooseBaby } = useData();
  // Renewed as the minutes pass, so what the cards work out from the time doesn't go stale while
  // the screen stays open.
  const now = new Date(useMinute());
  const offersPregnancy = usePregnancyEnabled();
  const { press, close } = useSaveAndClose();

  const choose = (id: string) =>
    press(() => {
      // Chosen before closing, so that the screen beneath doesn't come back with the former baby
      // first.
      chooseBaby(id);
      close();
    });

  // A read-only diary loses both buttons for adding, but its profiles can still be chosen.
  return (
    <ModalScreen title={t('babies.title')}>
      <View role="radiogroup" aria-label={t('babies.switch')} style={{ gap: space.sm }}>
        {babies.map((baby) => (
          <ProfileCard key={baby.id} baby={baby} now={now} onChoose={() => choose(baby.id)} />
        ))}
      </View>
      {!readOnly && (
        <View style={{ gap: space.sm }}>
          <ChunkyButton
            label={t('babies.add')}
            onPress={() => openScreen({ pathname: '/baby', params: { new: '1' } })}
          />
          {offersPregnancy && (
            <ChunkyButton
              variant="secondary"
              label={t('pregnancy.add')}
              onPress={() => openScreen({ pathname: '/pregnancy/setup', params: { new: '1' } })}
            />
          )}
        </View>
      )}
      <ClosedPregnancies />
    </ModalScreen>
  );
}
