/*
 * Offers the two ways out of an account. Both run through `form.attempt` under 'exits', so that a
 * failure of either shows in the one error line above the buttons. Signing out is tried at once
 * and asks only if the answer is 'unsent', while deletion asks before anything runs.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import { ErrorLine } from '../error-line';
import { useSync } from '../sync-context';
import { LastQuestion } from './last-question';
import type { FamilyForm } from './use-family-form';

/** Signing out, and deleting the account. Whatever would lose something asks first. */
export function AccountExits({ form }: { form: FamilyForm }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { activeFamily, signOut, deleteAccount } = useSync();
  // One value for both dialogs, so that they can't be open together; null closes whichever is
  // open.
  const [question, setQuestion] = useState<'unsent' | 'delete' | null>(null);
  // These names must match the last argument of `form.attempt` below, or the buttons would neither
  // show as busy nor disable each other.
  const signingOut = form.isBusyWith('signOut');
  const deleting = form.isBusyWith('delete');
  const close = () => setQuestion(null);

  async function signOutOrAsk() {
    // This first call goes without `losingUnsent`. Only confirming the dialog calls `signOut`
    // again with it, so that unsent rows aren't given up without a yes.
    if ((await signOut()) === 'unsent') setQuestion('unsent');
  }

  return (
    <>
      <ErrorLine error={form.errorAt('exits')} />
      <View style={{ gap: space.sm }}>
        <ChunkyButton
          variant="destructive"
          label={t('sync.signOut')}
          aria-busy={signingOut}
          disabled={deleting}
          onPress={() => form.attempt('exits', signOutOrAsk, 'signOut')}
        />
        {activeFamily && (
          <AppText variant="caption" muted style={styles.centered}>
            {t('sync.signOutHint')}
          </AppText>
        )}
      </View>
      <ChunkyButton
        variant="destructive"
        label={t('sync.deleteAccount')}
        aria-busy={deleting}
        disabled={signingOut}
        onPress={() => setQuestion('delete')}
      />
      <LastQuestion
        visible={question === 'unsent'}
        onClose={close}
        title={t('sync.signOut')}
        text={t('sync.signOutUnsent')}
        action={t('sync.signOut')}
        onConfirm={() => form.attempt('exits', () => signOut({ losingUnsent: true }), 'signOut')}
      />
      <LastQuestion
        visible={question === 'delete'}
        onClose={close}
        title={t('sync.deleteAccountTitle')}
        text={t('sync.deleteAccountConfirm')}
        action={t('sync.deleteAccountButton')}
        onConfirm={() => form.attempt('exits', deleteAccount, 'delete')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  centered: { textAlign: 'center' },
});
