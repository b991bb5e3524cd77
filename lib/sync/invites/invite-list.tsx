/*
 * Shows the invitations that are still of interest to the owner, one row each, with a button that
 * hands the invitation back to the parent for deletion. It keeps no state: a row goes when the
 * parent passes a newer list.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { IconButton } from '@/ui/kit/icon-button';
import { RowText } from '@/ui/kit/row-text';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

import type { FamilyInvite } from './invites';

interface InviteListProps {
  invites: FamilyInvite[];
  /**
   * Gets the whole invitation, since the parent needs its status as well as its id.
   */
  onDelete: (invite: FamilyInvite) => void;
}

/** Who has accepted stands among the members instead. */
export function InviteList({ invites, onDelete }: InviteListProps) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  // `every` is also true for an empty list, so the title never stands over nothing.
  if (invites.every(({ status }) => status === 'accepted')) return null;

  // The delete buttons are not disabled during a deletion, so several rows can be pressed in a
  // row.
  return (
    <Titled title={t('invites.listTitle')}>
      {invites.map(
        (invite) =>
          invite.status !== 'accepted' && (
            <View key={invite.id} style={[styles.row, { gap: space.sm }]}>
              <RowText
                title={invite.email ?? t('invites.code', { code: invite.code })}
                hint={t(`invites.status.${invite.status}`)}
                style={styles.texts}
              />
              <IconButton
                icon="trash"
                iconSize="md"
                label={t('invites.delete')}
                size={minTouch}
                color={colors.danger}
                onPress={() => onDelete(invite)}
              />
            </View>
          ),
      )}
    </Titled>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  // An address is one long word.
  texts: { minWidth: 0 },
});
