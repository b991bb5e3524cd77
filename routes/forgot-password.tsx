/*
 * Asks for an email address and has a reset mail sent to it, then swaps the form for a
 * confirmation. `useMailing` holds whether the mail was sent, and `useAttempts` the busy state and
 * error that both views share.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { ErrorLine } from '@/sync/error-line';
import { EmailField } from '@/sync/sign-in/email-field';
import { MailSent } from '@/sync/sign-in/mail-sent';
import { useMailing } from '@/sync/sign-in/use-mailing';
import { useAttempts } from '@/sync/use-attempts';
import { closeOnce } from '@/ui/frame/close-sheet';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

/** The link in the mail opens `reset-password`, and works only on the phone that asked for it. */
export default function ForgotPasswordScreen() {
  const { t } = useTranslation();
  const params = useLocalSearchParams<{ email?: string }>();
  // The address from the route is only a first value; later typing doesn't depend on it.
  const [email, setEmail] = useState(params.email ?? '');
  // The trimmed address is what gets mailed and shown, while the field keeps the text as typed.
  // Spaces alone count as empty and leave the button disabled.
  const address = email.trim();
  const attempts = useAttempts();
  // The callback says which mail is meant; when it goes out is up to `mailing.send`.
  const mailing = useMailing(address, attempts, (client, to) => client.auth.resetPasswordForEmail(to));

  // The confirmation gets `mailing` and the error too, so a later failure can still be shown
  // there.
  if (mailing.sent) {
    return (
      <ModalScreen
        title={t('sync.checkEmail.title')}
        footer={<ChunkyButton label={t('sync.forgot.backToSignIn')} onPress={closeOnce} />}
      >
        <MailSent
          text={t('sync.forgot.sentText')}
          address={address}
          error={attempts.error}
          mailing={mailing}
        />
      </ModalScreen>
    );
  }

  // The button and the keyboard's submit key lead to the same `mailing.send`.
  return (
    <ModalScreen
      title={t('sync.forgot.title')}
      footer={
        <ChunkyButton
          label={t('sync.forgot.send')}
          disabled={!address || attempts.busy}
          onPress={mailing.send}
        />
      }
    >
      <AppText muted>{t('sync.forgot.text')}</AppText>
      <EmailField value={email} onChangeText={setEmail} onSubmitEditing={mailing.send} />
      <ErrorLine error={attempts.error} />
    </ModalScreen>
  );
}
