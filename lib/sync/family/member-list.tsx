/*
 * Lists the members of the active family, each with an avatar, a name and what they are to the
 * baby. Rows that the user may change get a button, which hands the member's user id to the
 * caller. The list opens nothing itself.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { RowText } from '@/ui/kit/row-text';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

import type { FamilyMember } from '../account/account-state';
import { relationshipLabel } from '../relationship';
import { useSync } from '../sync-context';
import { AVATAR_SIZE, MemberRowsSkeleton } from './family-skeleton';

interface MemberListProps {
  /** The owner may change everybody, the others only themselves. */
  owns: boolean;
  onChoose: (userId: string) => void;
}

export function MemberList({ owns, onChoose }: MemberListProps) {
  const { t } = useTranslation();
  // The placeholder rows need both loading and an empty list, so members already on show stay
  // there during a reload.
  const { session, members, membersLoading } = useSync();
  return (
    <Titled title={t('sync.members')}>
      <FieldGroup>
        {membersLoading && members.length === 0 && <MemberRowsSkeleton />}
        {members.map((member) => {
          // Without a session this is false for everybody, and then only `owns` can bring up a
          // button.
          const own = member.userId === session?.user.id;
          // Undefined leaves the button out of the row. An owner gets one on each row, a caregiver
          // just on their own.
          const onMore = owns || own ? () => onChoose(member.userId) : undefined;
          return <MemberRow key={member.userId} member={member} own={own} onMore={onMore} />;
        })}
      </FieldGroup>
    </Titled>
  );
}

function MemberRow({ member, own, onMore }: { member: FamilyMember; own: boolean; onMore?: () => void }) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  // Activity colours are borrowed here merely to tell the owner from the others. They have nothing
  // to do with diapers or sleep.
  const palette = colors.activity[member.role === 'owner' ? 'diaper' : 'sleep'];
  // An empty name counts as missing too, which `??` would let through.
  const name = member.name || t('sync.unnamed');
  // Destructuring a string takes a whole code point, so an emoji at the start isn't cut in half as
  // `name[0]` would do. 'Ana' gives 'A', and an empty text gives ''.
  const [initial = ''] = name;
  // The relationship comes first and the role stands in when there is no label for it. Somebody
  // who can't write gets the viewer label added behind either.
  const who = relationshipLabel(t, member.relationship) ?? t(`sync.roles.${member.role}`);

  return (
    <View style={[styles.row, { minHeight: minTouch, gap: space.md }]}>
      <View aria-hidden style={[styles.avatar, { backgroundColor: palette.base }]}>
        <AppText variant="bodyBold" color={palette.on} maxFontSizeMultiplier={1}>
          {initial.toUpperCase()}
        </AppText>
      </View>
      <RowText
        title={own ? `${name} · ${t('sync.you')}` : name}
        hint={member.canWrite ? who : `${who} · ${t('sync.roles.viewer')}`}
      />
      {onMore && (
        <IconButton
          icon="more"
          iconSize="md"
          label={t('sync.memberActions', { name })}
          size={minTouch}
          onPress={onMore}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  avatar: {
    width: AVATAR_SIZE,
    height: AVATAR_SIZE,
    borderRadius: AVATAR_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
