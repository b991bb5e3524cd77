/*
 * Leads from an email address to a session in two steps on one screen: first a mail with a code is
 * asked for, then the code is entered. `mailing.sent` decides which step is drawn. Mailing and
 * checking share one `attempts`, and with it the busy flag and the error.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { requireBackend } from '@/sync/account/require-backend';
import { ErrorLine } from '@/sync/error-line';
import { CODE_LENGTH, CodeBoxes } from '@/sync/sign-in/code-boxes';
import { EmailField } from '@/sync/sign-in/email-field';
import { MailSent } from '@/sync/sign-in/mail-sent';
import { useMailing } from '@/sync/sign-in/use-mailing';
import { useAttempts } from '@/sync/use-attempts';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useOpenFamilyAfterAuth } from '@/ui/frame/open-family-after-auth';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

/** Signs in without a password. It never makes an account. */
export default function EmailCodeScreen() {
  const { t } = useTranslation();
  const params = useLocalSearchParams<{ email?: string }>();
  const [email, setEmail] = useState(params.email ?? '');
  const [code, setCode] = useState('');
  // Trimmed in one place, so that the mail and the check of the code use the same address.
  const address = email.trim();
  const attempts = useAttempts();
  const openFamily = useOpenFamilyAfterAuth();
  const { attempt, busy, error } = attempts;
  // By default, this call would make an account for an unknown address; `shouldCreateUser` turns
  // that off.
  const mailing = useMailing(address, attempts, (client, to) =>
    client.auth.signInWithOtp({ email: to, options: { shouldCreateUser: false } }),
  );

  async function enter(token: string) {
    const client = await requireBackend();
    const answer = await client.auth.verifyOtp({ email: address, token, type: 'email' });
    // The client returns a refused code in its answer. Throwing it makes the attempt fail, and the
    // family's screen isn't opened.
    if (answer.error) throw answer.error;
    openFamily();
  }

  // Called on each change in the boxes: an unfinished code is only stored, and the last character
  // sends it without a press of the button.
  function verify(token: string) {
    setCode(token);
    if (token.length !== CODE_LENGTH) return;
    void attempt(
      () => enter(token),
      () => 'sync.code.wrong',
    );
  }

  if (!mailing.sent) {
    return (
      <ModalScreen
        title={t('sync.code.signInTitle')}
        footer={
          <ChunkyButton label={t('sync.code.send')} disabled={!address || busy} onPress={mailing.send} />
        }
      >
        <AppText muted>{t('sync.code.text')}</AppText>
        <EmailField value={email} onChangeText={setEmail} onSubmitEditing={mailing.send} />
        <ErrorLine error={error} />
      </ModalScreen>
    );
  }

  // The email can't be edited in this step, so the code is checked against the address that was
  // typed for the mail.
  return (
    <ModalScreen
      title={t('sync.code.title')}
      footer={
        <ChunkyButton
          label={t('sync.code.enter')}
          disabled={code.length < CODE_LENGTH || busy}
          onPress={() => verify(code)}
        />
      }
    >
      <MailSent text={t('sync.code.sentText')} address={address} error={error} mailing={mailing}>
        <CodeBoxes label={t('sync.code.label')} value={code} onChange={verify} />
      </MailSent>
    </ModalScreen>
  );
}
