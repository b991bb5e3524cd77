/*
 * Hands the code from the address to the Google sign-in as soon as the screen mounts, with a
 * skeleton in place of content while that runs.
 */
import { useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { requireBackend } from '@/sync/account/require-backend';
import { FamilySkeleton } from '@/sync/family/family-skeleton';
import { finishGoogleSignIn } from '@/sync/sign-in/sign-in-with-google';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { openFamilyAfterAuth } from '@/ui/frame/open-family-after-auth';
import { useAttempt } from '@/ui/frame/use-attempt';

/** Where the browser returns to from Google. The family's screen comes next, and already shows through. */
export default function AuthCallback() {
  const { t } = useTranslation();
  const { code } = useLocalSearchParams<{ code?: string }>();
  const attempt = useAttempt();

  // An effect event, so the effect below can run once on mount and still read the current `code`
  // and `attempt`. Without a code there is nothing to finish, and the screen moves on at once.
  const arrive = useEffectEvent(async () => {
    if (code) await attempt(async () => finishGoogleSignIn(await requireBackend(), code));
    openFamilyAfterAuth();
  });
  useEffect(() => void arrive(), []);

  return (
    <ModalScreen title={t('sync.familyTitle')}>
      <FamilySkeleton />
    </ModalScreen>
  );
}
