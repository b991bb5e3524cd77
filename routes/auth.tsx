/*
 * Signs a person up or in, with one form hook behind both. The hook holds the fields, the busy
 * flag, the question of consent and whether the address is still unconfirmed. The screen only
 * chooses what to draw from that: the form, or the note about the mail that was sent.
 */
import { useLocalSearchParams } from 'expo-router';

import { useTranslation } from '@/i18n/i18n';
import { AuthFields } from '@/sync/sign-in/auth-fields';
import { ConsentSheet } from '@/sync/sign-in/consent-sheet';
import { MailSent } from '@/sync/sign-in/mail-sent';
import { useAuthForm } from '@/sync/sign-in/use-auth-form';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { ChunkyButton } from '@/ui/kit/chunky-button';

export default function AuthScreen() {
  const { t } = useTranslation();
  // Signing up is the default: a missing or unknown mode counts as that, and only `signIn` gives
  // the other form.
  const signingUp = useLocalSearchParams<{ mode?: string }>().mode !== 'signIn';
  const form = useAuthForm(signingUp);

  // The hook runs above this return, so its state lasts when the screen changes between the two
  // views.
  if (form.unconfirmed) {
    return (
      <ModalScreen
        title={t('sync.checkEmail.title')}
        footer={
          <ChunkyButton
            label={t('sync.checkEmail.done')}
            aria-busy={form.busy}
            onPress={form.continueConfirmed}
          />
        }
      >
        <MailSent
          text={t('sync.checkEmail.text')}
          address={form.address}
          onChangeAddress={form.changeAddress}
          error={form.error}
          mailing={form.mailing}
        />
      </ModalScreen>
    );
  }

  return (
    <ModalScreen
      title={t(signingUp ? 'sync.signUpTitle' : 'sync.signInTitle')}
      help={`${t('sync.accountIntro')}\n\n${t('sync.adultDetail')}`}
      footer={
        <ChunkyButton
          label={t(signingUp ? 'sync.signUp' : 'sync.signIn')}
          aria-busy={form.busy}
          onPress={form.submit}
        />
      }
    >
      <AuthFields form={form} signingUp={signingUp} />
      <ConsentSheet visible={form.asksConsent} onClose={form.dropConsent} onAccept={form.giveConsent} />
    </ModalScreen>
  );
}
