/*
 * Draws the main button of the current step, with the account button beneath it on the opening
 * step alone. Label, press and disabled state come from mainButton, which reads the step, the
 * answers and the ending. Most steps share one "continue" button that calls welcome.next; the
 * situation step may leave for another screen, and the closing steps hand over to useFinish.
 */
import { View } from 'react-native';

import { type Translate, useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { useSync } from '@/sync/sync-context';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { AccountButton } from './account-button';
import type { Finish } from './use-finish';
import type { Welcome } from './use-welcome';

interface MainButton {
  label: string;
  onPress: () => void;
  disabled?: boolean;
}

export function StepButtons({ welcome, ending }: { welcome: Welcome; ending: Finish }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const signedIn = useSync().session !== null;
  // onPress is split off so that it can go through answerOnce; the rest is spread as it is.
  const { onPress, ...main } = mainButton(welcome, ending, signedIn, t);
  return (
    <View style={{ gap: space.sm }}>
      <ChunkyButton {...main} onPress={() => answerOnce(onPress)} />
      {welcome.step === 'welcome' && <AccountButton />}
    </View>
  );
}

function mainButton(welcome: Welcome, ending: Finish, signedIn: boolean, t: Translate): MainButton {
  const { situation, both, goals, consent } = welcome.answers;
  // The cases spread this and override only what differs, so a step without a case still gets a
  // working button.
  const onward = { label: t('welcome.continue'), onPress: welcome.next };

  switch (welcome.step) {
    case 'welcome':
      return { ...onward, label: t('welcome.start') };
    case 'situation':
      return { ...onward, onPress: () => confirmSituation(welcome, signedIn), disabled: situation === null };
    case 'goals':
      // Goals are optional: with none the plain label stays and the button works, with three the
      // label is given count 3.
      return goals.length === 0
        ? onward
        : { ...onward, label: t('welcome.goals.continue', { count: goals.length }) };
    case 'name':
      return { ...onward, disabled: welcome.name === '' };
    case 'birth':
      return { ...onward, disabled: welcome.babyForm.errors.birth !== null };
    // With a born baby too, the road goes on from here, so the button waits for consent. For a
    // pregnancy alone it stays pressable without consent, since finishPregnancy answers that press
    // with a toast.
    case 'pregPrivacy': {
      const button = both
        ? { ...onward, disabled: !consent }
        : { label: t('pregnancy.start'), onPress: ending.finishPregnancy, disabled: ending.finishing };
      return consent ? button : { ...button, label: t('pregnancy.privacy.acceptFirst') };
    }
    case 'ready':
      return { label: t('welcome.goHome'), onPress: ending.finish, disabled: ending.finishing };
    default:
      return onward;
  }
}

function confirmSituation({ answers: { situation }, answer, next }: Welcome, signedIn: boolean): void {
  if (situation === 'join') return openScreen(signedIn ? '/family' : '/auth');
  // Written on each confirmation, so going back from 'both' to 'baby' sets it to false again.
  answer({ both: situation === 'both' });
  next();
}
