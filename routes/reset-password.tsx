/*
 * Sets a new password for someone who comes from the link in a reset mail. The code in the link
 * must first be exchanged for a session, because updateUser changes the password of whoever is
 * signed in; that is why the form appears only once the link proves valid. A missing or refused
 * code gives an error line instead.
 */
import { router, useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { requireBackend } from '@/sync/account/require-backend';
import { ErrorLine } from '@/sync/error-line';
import { SHORTEST_PASSWORD } from '@/sync/sign-in/password';
import { useAttempts } from '@/sync/use-attempts';
import { FieldGroup } from '@/ui/form/field-group';
import { TextField } from '@/ui/form/text-field';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useOpenFamilyAfterAuth } from '@/ui/frame/open-family-after-auth';
import { useToast } from '@/ui/frame/toast-context';
import { ChunkyButton } from '@/ui/kit/chunky-button';

export default function ResetPasswordScreen() {
  const { t } = useTranslation();
  const link = useResetLink(useLocalSearchParams<{ code?: string }>().code);
  return (
    <ModalScreen title={t('sync.newPasswordTitle')}>
      {link === 'valid' && <NewPassword />}
      {link === 'invalid' && <ErrorLine error="sync.errors.resetLink" />}
    </ModalScreen>
  );
}

/** Signs in with the link's code; nothing while that takes. */
function useResetLink(code: string | undefined): 'valid' | 'invalid' | null {
  // The result is kept with its code, so that an answer for one link is not taken for another.
  const [tried, setTried] = useState<{ code: string; valid: boolean } | null>(null);

  useEffect(() => {
    if (!code) return;
    // A failure arrives either as an error in the answer or as a rejection. Both count as invalid,
    // or the screen would stay blank when the backend can't be reached.
    void requireBackend()
      .then((client) => client.auth.exchangeCodeForSession(code))
      .then(
        ({ error }) => setTried({ code, valid: !error }),
        () => setTried({ code, valid: false }),
      );
  }, [code]);

  if (!code) return 'invalid';
  // After a change from one code to the next, the old result no longer matches and the hook waits
  // again.
  if (tried?.code !== code) return null;
  return tried.valid ? 'valid' : 'invalid';
}

function NewPassword() {
  const { t } = useTranslation();
  const { showToast } = useToast();
  // The callback replaces this screen rather than pushing onto it, so going back doesn't return to
  // the form.
  const openFamily = useOpenFamilyAfterAuth(() => router.replace('/family'));
  const { attempt, busy, error, setError } = useAttempts();
  const [password, setPassword] = useState('');

  function save() {
    // Checked before any request; a password of exactly SHORTEST_PASSWORD characters passes.
    if (password.length < SHORTEST_PASSWORD) return setError('sync.errors.weakPassword');
    void attempt(async () => {
      const answer = await (await requireBackend()).auth.updateUser({ password });
      // updateUser reports a refusal in its answer. Throwing it passes it to attempt and skips the
      // toast and the way to the family.
      if (answer.error) throw answer.error;
      showToast(t('sync.passwordChanged'));
      openFamily();
    });
  }

  return (
    <>
      <FieldGroup>
        <TextField
          label={t('sync.newPassword')}
          placeholder={t('sync.passwordHint')}
          secureTextEntry
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="new-password"
          value={password}
          onChangeText={setPassword}
          onSubmitEditing={save}
        />
      </FieldGroup>
      <ErrorLine error={error} />
      <ChunkyButton label={t('common.save')} height={52} aria-busy={busy} onPress={save} />
    </>
  );
}
