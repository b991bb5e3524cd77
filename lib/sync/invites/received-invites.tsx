/*
 * Shows a card for each invitation addressed to the user, with buttons to accept or decline.
 * Accepting goes through the sync context, because it changes the user's families; declining only
 * tells the server. Both end by reloading the list, which the parent owns. They share one
 * `useAttempts`, so while either runs the buttons of all cards are disabled.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import { requireBackend } from '../account/require-backend';
import { ErrorLine } from '../error-line';
import { useSync } from '../sync-context';
import { useAttempts } from '../use-attempts';
import { respondInvite } from './invites';
import type { Received } from './use-received-invites';
import { useTellJoined } from './use-tell-joined';

interface ReceivedInvitesProps extends Pick<Received, 'invites' | 'reload'> {
  /** Stops the acceptance by failing. */
  beforeAccept?: () => Promise<void>;
}

export function ReceivedInvites({ invites, reload, beforeAccept }: ReceivedInvitesProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { showToast } = useToast();
  const tellJoined = useTellJoined();
  const { acceptEmailInvite, families } = useSync();
  const { attempt, busy, error } = useAttempts();
  // An invitation can be accepted although the answer to that was lost.
  const open = invites.filter(({ familyId }) => !families.some(({ id }) => id === familyId));
  // Has to come after the hooks, which React needs in the same order on every render.
  if (open.length === 0) return null;

  // The order matters: a failing `beforeAccept` leaves the invitation unanswered, and the user is
  // told of joining only once the acceptance has gone through.
  const accept = (id: string) =>
    attempt(async () => {
      await beforeAccept?.();
      await acceptEmailInvite(id);
      // Which message it shows was settled in the render of the press, by whether the user had a
      // baby outside any family then.
      tellJoined();
      await reload();
    });

  // No family is gained here, so the filter above won't hide the card: it goes when the reloaded
  // list comes without it.
  const decline = (id: string) =>
    attempt(async () => {
      await respondInvite(await requireBackend(), id, false);
      showToast(t('invites.declined'));
      await reload();
    });

  const palette = colors.activity.health;
  return (
    <View style={{ gap: space.md }}>
      {open.map(({ id, familyName: family, invitedBy: name }) => (
        <Card key={id} background={palette.base} style={{ gap: space.md }}>
          <AppText variant="bodyBold" color={palette.on}>
            {name ? t('invites.receivedFrom', { name, family }) : t('invites.received', { family })}
          </AppText>
          <View style={[styles.answers, { gap: space.md }]}>
            <ChunkyButton
              variant="secondary"
              label={t('invites.decline')}
              disabled={busy}
              onPress={() => void decline(id)}
              style={styles.answer}
            />
            <ChunkyButton
              label={t('invites.accept')}
              disabled={busy}
              onPress={() => void accept(id)}
              style={styles.answer}
            />
          </View>
        </Card>
      ))}
      <ErrorLine error={error} />
    </View>
  );
}

/**
 * Equal shares of the row keep both answers the same width, however long their labels are.
 */
const styles = StyleSheet.create({
  answers: { flexDirection: 'row' },
  answer: { flex: 1 },
});
