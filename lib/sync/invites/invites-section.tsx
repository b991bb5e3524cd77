/*
 * Lets the owner invite by email, by QR code or by a shared code, and delete earlier invitations.
 * Every action goes through `act`, which gets the client, does the work and reads the list again,
 * so the rows follow the server and are not edited locally. One `useAttempts` serves them all,
 * which is why they share a busy state and a single error line.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { shareText } from '@/platform/share/share-text';
import { FieldGroup } from '@/ui/form/field-group';
import { TextField } from '@/ui/form/text-field';
import { useToast } from '@/ui/frame/toast-context';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { QRCode } from '@/ui/kit/qr-code';
import { SkeletonRows } from '@/ui/kit/skeleton-rows';
import { useTheme } from '@/ui/theme/theme-context';

import { requireBackend } from '../account/require-backend';
import type { BackendClient } from '../backend';
import { ErrorLine } from '../error-line';
import { useAttempts } from '../use-attempts';
import { InviteList } from './invite-list';
import {
  deleteInvite,
  type FamilyInvite,
  inviteByEmail,
  inviteLink,
  listFamilyInvites,
  revokeInvite,
} from './invites';

const QR_SIZE = 220;

interface InvitesSectionProps {
  /** To be its key too: a code on show must not pass for another family's. */
  familyId: string;
  createCode: () => Promise<string>;
}

/** The owner's ways to bring somebody in. */
export function InvitesSection({ familyId, createCode }: InvitesSectionProps) {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const { attempt, busy, error } = useAttempts();
  const [email, setEmail] = useState('');
  // Null until the first answer, which shows the skeleton; an empty list means that there is
  // nothing to show.
  const [invites, setInvites] = useState<FamilyInvite[] | null>(null);
  // Once set it stays for the life of the component, and the code takes the place of the button
  // that asked for it.
  const [shownCode, setShownCode] = useState<string | null>(null);

  // A failed first read counts as an empty list, so the skeleton doesn't stay forever.
  useEffect(() => {
    void requireBackend()
      .then((client) => listFamilyInvites(client, familyId))
      .catch(() => [])
      // An action may have brought a newer list meanwhile.
      .then((first) => setInvites((newer) => newer ?? first));
  }, [familyId]);

  /** By the `name` that `useAttempts` takes. */
  function act(action: (client: BackendClient) => Promise<void>, name?: string) {
    // The steps depend on each other: if the client or the action fails, the list is not read
    // again and the old rows stay.
    const run = async () => {
      const client = await requireBackend();
      await action(client);
      setInvites(await listFamilyInvites(client, familyId));
    };
    void attempt(run, undefined, name);
  }

  const invite = () =>
    act(async (client) => {
      // Taken once, so that the request and the message name the same address even if the field
      // changes meanwhile.
      const address = email.trim();
      await inviteByEmail(client, familyId, address);
      // Only after the server has agreed: a refused address stays in the field to be corrected.
      setEmail('');
      showToast(t('invites.sent', { email: address.toLowerCase() }));
    });

  // The invitation's id serves as the attempt's name, which tells the deletion of one row from
  // that of another.
  const remove = ({ id, status }: FamilyInvite) =>
    act(async (client) => {
      // A pending invitation is revoked before it is deleted. If revoking fails, the deletion is
      // not tried and the row stays.
      if (status === 'pending') await revokeInvite(client, id);
      await deleteInvite(client, id);
      showToast(t('invites.deleted'));
    }, id);

  const showQr = () => act(async () => setShownCode(await createCode()));

  const share = () =>
    act(async () => {
      // Each press asks for a code anew, whether or not one is already on show as a QR code.
      const code = await createCode();
      const outcome = await shareText(t('sync.inviteMessage', { code, link: inviteLink(code) }));
      if (outcome === 'copied') showToast(t('invites.copied'));
    });

  return (
    <FieldGroup>
      <AppText role="heading" variant="bodyBold">
        {t('sync.inviteTitle')}
      </AppText>
      <TextField
        label={t('invites.emailLabel')}
        placeholder={t('invites.emailPlaceholder')}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        value={email}
        onChangeText={setEmail}
        onSubmitEditing={invite}
      />
      <ChunkyButton label={t('invites.send')} disabled={busy} onPress={invite} />
      <AppText variant="caption" muted>
        {t('invites.howItWorks')}
      </AppText>
      <ErrorLine error={error} />
      {invites ? <InviteList invites={invites} onDelete={remove} /> : <SkeletonRows count={1} bubble={32} />}
      {shownCode ? (
        <ShownCode code={shownCode} />
      ) : (
        <ChunkyButton variant="secondary" label={t('invites.showQr')} disabled={busy} onPress={showQr} />
      )}
      <ChunkyButton variant="secondary" label={t('invites.shareCode')} disabled={busy} onPress={share} />
    </FieldGroup>
  );
}

/**
 * The QR code holds the full invitation link, while the text below gives the bare code, selectable
 * for whoever types it in.
 */
function ShownCode({ code }: { code: string }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <QRCode value={inviteLink(code)} size={QR_SIZE} label={t('invites.qrLabel', { code })} />
      <AppText variant="title" selectable style={styles.centered}>
        {code}
      </AppText>
      <AppText variant="caption" muted style={styles.centered}>
        {t('invites.qrHint')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  centered: { textAlign: 'center' },
});
