/*
 * Lays out the page of somebody who has a family: invitations, the choice between families, sync
 * status, the user's relationship, the members, and then invites for an owner or leaving for the
 * others. Changes go through `form.attempt` under a name such as 'relationship' or 'leave', and
 * the error line beside the control reads the same name back. Choosing a member in the list sets
 * an id here, which opens the member sheet. The sheet reports a removal back, and that renews the
 * invites section.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { ActionRow } from '@/ui/form/action-row';
import { FieldGroup } from '@/ui/form/field-group';
import { ListSelect } from '@/ui/form/list-select';
import { useToast } from '@/ui/frame/toast-context';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import type { Family } from '../account/account-state';
import { ErrorLine } from '../error-line';
import { InvitesSection } from '../invites/invites-section';
import { ReceivedInvites } from '../invites/received-invites';
import type { Received } from '../invites/use-received-invites';
import { useSync } from '../sync-context';
import { JoinGroup } from './join-group';
import { LastQuestion } from './last-question';
import { MemberList } from './member-list';
import { MemberSheet } from './member-sheet';
import { OwnDiaryCard } from './own-diary-card';
import { RelationshipPicker } from './relationship-picker';
import { StatusCard } from './status-card';
import type { FamilyForm } from './use-family-form';

interface FamilyViewProps {
  family: Family;
  form: FamilyForm;
  received: Received;
}

export function FamilyView({ family, form, received }: FamilyViewProps) {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const { chosenBaby } = useData();
  const { session, families, selectFamily, memberOf, setRelationship, createInvite } = useSync();
  // Holds the id and not the member, so each render looks the member up again and the sheet gets
  // the current data. Null keeps it closed.
  const [chosenId, setChosenId] = useState<string | null>(null);
  // Counts removals only to form part of the key of the invites section. Its value is shown
  // nowhere.
  const [removals, setRemovals] = useState(0);
  // Without a session the lookup gets null. If no member comes back, the relationship question is
  // left out.
  const me = memberOf(session?.user.id ?? null);
  // An owner gets the invites section where the others get the card for leaving, so this page
  // offers an owner no way to leave.
  const owns = family.role === 'owner';
  // One element for two places: near the top while `form.invited` holds, otherwise at the end. It
  // asks for the name only if `form.nameless`, as this page has no other name field.
  const joinGroup = <JoinGroup title={t('sync.joinOther')} form={form} asksName={form.nameless} />;

  // Used by the question on this page and by the member sheet, both inside `form.attempt`. If
  // saving rejects, the toast is skipped and the error goes on to the form.
  async function saveRelationship(userId: string, relationship: string) {
    await setRelationship(userId, relationship);
    showToast(t('sync.relationshipSaved'));
  }

  return (
    <>
      {form.invited && joinGroup}
      <ReceivedInvites invites={received.invites} reload={received.reload} />
      {families.length > 1 && (
        <FieldGroup>
          <ListSelect
            label={t('sync.activeFamily')}
            options={families.map(({ id, name, role }) => ({
              value: id,
              label: name,
              hint: t(`sync.roles.${role}`),
            }))}
            value={family.id}
            onChange={selectFamily}
          />
        </FieldGroup>
      )}
      <StatusCard />
      <OwnDiaryCard family={family} form={form} />
      {!family.canWrite && <ReadOnlyCard />}
      {/* After a loss there may be no baby to be anything to. */}
      {chosenBaby && me && !me.relationship && (
        <FieldGroup>
          <RelationshipPicker
            label={t('sync.relationshipAsk')}
            placeholder={t('common.choose')}
            value={null}
            onSave={(relationship) =>
              form.attempt('relationship', () => saveRelationship(me.userId, relationship), null)
            }
          />
          <ErrorLine error={form.errorAt('relationship')} />
          <AppText variant="caption" muted>
            {t('sync.relationshipHint')}
          </AppText>
        </FieldGroup>
      )}
      <MemberList owns={owns} onChoose={setChosenId} />
      {owns ? (
        // A removal closes the codes, the one on show too.
        <InvitesSection key={`${family.id} ${removals}`} familyId={family.id} createCode={createInvite} />
      ) : (
        <LeaveCard key={family.id} family={family} form={form} />
      )}
      {!form.invited && joinGroup}
      <MemberSheet
        chosen={memberOf(chosenId)}
        onClose={() => setChosenId(null)}
        onRemoved={(userId) => {
          // The sheet may show somebody else by now.
          setChosenId((id) => (id === userId ? null : id));
          // Going from 0 to 1 changes the key of the invites section, so React mounts a new one
          // and the old one's state is gone. It counts even if the sheet has moved on to another
          // member.
          setRemovals((before) => before + 1);
        }}
        owns={owns}
        form={form}
        onRelationship={saveRelationship}
      />
    </>
  );
}

function ReadOnlyCard() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <Card background={colors.surfaceMuted} style={[styles.row, { gap: space.md }]}>
      <Icon name="shield" color={colors.textMuted} />
      <AppText style={styles.text}>{t('sync.readOnlyHint')}</AppText>
    </Card>
  );
}

/**
 * Leaving takes up to three steps: the row opens the explanation, the button tries to leave, and a
 * last question follows only if that try reports unsent changes.
 */
function LeaveCard({ family, form }: Omit<FamilyViewProps, 'received'>) {
  const { t } = useTranslation();
  const { leaveFamily } = useSync();
  // The page keys this card by family id, so switching families starts again with the row closed.
  // The last question is drawn inside the opened part and goes with it.
  const [asking, setAsking] = useState(false);
  const [unsent, setUnsent] = useState(false);

  async function leaveOrAsk() {
    // The first try passes no options and may answer 'unsent'. Only then does the last question
    // open, and its confirmation calls again with `losingUnsent: true`. Passing that at once would
    // skip the warning.
    if ((await leaveFamily()) === 'unsent') setUnsent(true);
  }

  return (
    <FieldGroup>
      <ActionRow
        danger
        icon="logout"
        title={t('sync.leave')}
        hint={t('sync.leaveHint')}
        aria-expanded={asking}
        onPress={() => setAsking(!asking)}
      />
      {asking && (
        <>
          <AppText>{t('sync.leaveConfirm', { family: family.name })}</AppText>
          <ErrorLine error={form.errorAt('leave')} />
          <ChunkyButton
            variant="danger"
            label={t('sync.leave')}
            aria-busy={form.isBusyWith('leave')}
            onPress={() => form.attempt('leave', leaveOrAsk)}
          />
          <LastQuestion
            visible={unsent}
            onClose={() => setUnsent(false)}
            title={t('sync.leave')}
            text={t('sync.leaveUnsent')}
            action={t('sync.leave')}
            onConfirm={() => form.attempt('leave', () => leaveFamily({ losingUnsent: true }))}
          />
        </>
      )}
    </FieldGroup>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
});
