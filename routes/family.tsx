/*
 * Leads to sign-in without a session, and otherwise shows the family or the view for having none.
 * The outer screen decides on the session, `SignedIn` on the family and invites.
 */
import { Redirect } from 'expo-router';

import { useTranslation } from '@/i18n/i18n';
import { AccountExits } from '@/sync/family/account-exits';
import { FamilySkeleton } from '@/sync/family/family-skeleton';
import { FamilyView } from '@/sync/family/family-view';
import { NoFamilyView } from '@/sync/family/no-family-view';
import { OwnDiaryQuestion } from '@/sync/family/own-diary-question';
import { useFamilyForm } from '@/sync/family/use-family-form';
import { useReceivedInvites } from '@/sync/invites/use-received-invites';
import { useSync } from '@/sync/sync-context';
import { ModalScreen } from '@/ui/frame/modal-screen';

export default function FamilyScreen() {
  const { t } = useTranslation();
  const { loading, session, activeFamily } = useSync();
  // While loading, a missing session may just not be known yet, so the redirect waits and the
  // skeleton shows.
  if (!loading && !session) return <Redirect href="/auth" />;
  // The key gives another user a fresh `SignedIn`, with no form state carried over from the one
  // before.
  return (
    <ModalScreen title={activeFamily?.name ?? t('sync.familyTitle')}>
      {session ? <SignedIn key={session.user.id} /> : <FamilySkeleton />}
      <OwnDiaryQuestion />
    </ModalScreen>
  );
}

function SignedIn() {
  const { loading, activeFamily } = useSync();
  const form = useFamilyForm();
  const received = useReceivedInvites();
  // Invites have to be loaded too, or the view would first appear without them.
  if (loading || !received.loaded) return <FamilySkeleton />;
  return (
    <>
      {activeFamily ? (
        <FamilyView family={activeFamily} form={form} received={received} />
      ) : (
        <NoFamilyView form={form} received={received} />
      )}
      {/* One for both: its questions stay open when a family appears. */}
      <AccountExits form={form} />
    </>
  );
}
