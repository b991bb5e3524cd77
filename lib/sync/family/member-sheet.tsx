/*
 * Shows a bottom sheet for one member: their relationship and, for an owner looking at a
 * caregiver, the right to write and the removal. The caller chooses the member by passing
 * `chosen`, and the sheet keeps its own copy for the time after that turns null. Its changes run
 * through `form.attempt` under 'member', so one error line at the bottom serves them all.
 */
import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { ActionRow } from '@/ui/form/action-row';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { SwitchRow } from '@/ui/form/switch-row';
import { useToast } from '@/ui/frame/toast-context';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

import type { FamilyMember } from '../account/account-state';
import { ErrorLine } from '../error-line';
import { useSync } from '../sync-context';
import { RelationshipPicker } from './relationship-picker';
import type { FamilyForm } from './use-family-form';

interface MemberSheetProps {
  /** None closes the sheet. */
  chosen: FamilyMember | null;
  onClose: () => void;
  onRemoved: (userId: string) => void;
  owns: boolean;
  form: FamilyForm;
  onRelationship: (userId: string, relationship: string) => Promise<void>;
}

export function MemberSheet({ chosen, onClose, onRemoved, owns, form, onRelationship }: MemberSheetProps) {
  const { t } = useTranslation();
  const { session } = useSync();
  // The last one stays drawn while the sheet slides out.
  const [member, setMember] = useState(chosen);
  // Setting state during render makes React render again before anything is drawn, so the former
  // member never flashes up. A new object for the same person is taken over too, which brings in
  // changed rights. The comparison ends the loop, and null is skipped to keep the last member.
  if (chosen && chosen !== member) setMember(chosen);
  // Nobody has been chosen since this was mounted, so there is nothing to draw yet.
  if (!member) return null;

  const name = member.name || t('sync.unnamed');
  return (
    <BottomSheet visible={chosen !== null} onClose={onClose} label={name} about={member.userId}>
      <AppText variant="title">{name}</AppText>
      <RelationshipPicker
        value={member.relationship}
        placeholder={
          member.userId === session?.user.id ? undefined : t('sync.relationshipAskOther', { name })
        }
        onSave={(relationship) =>
          form.attempt('member', () => onRelationship(member.userId, relationship), null)
        }
      />
      {owns && member.role === 'caregiver' && (
        <Rights member={member} name={name} form={form} onRemoved={() => onRemoved(member.userId)} />
      )}
      <ErrorLine error={form.errorAt('member')} />
    </BottomSheet>
  );
}

interface RightsProps {
  member: FamilyMember;
  name: string;
  form: FamilyForm;
  onRemoved: () => void;
}

/**
 * Mounted only for an owner who looks at a caregiver, so an owner is never offered to remove or
 * restrict themselves or another owner here. Removing takes two presses: the first swaps the row
 * for the question and its button.
 */
function Rights({ member, name, form, onRemoved }: RightsProps) {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const { setMemberCanWrite, removeMember } = useSync();
  const [asking, setAsking] = useState(false);
  // Carries the user id, so the button looks busy only while this very person is being removed:
  // 'ana' gives 'remove ana'. The error still goes under 'member', where the sheet shows it.
  const removal = `remove ${member.userId}`;

  async function allow(canWrite: boolean) {
    // The toast has to wait for this, or it would announce a change that then fails. A rejection
    // leaves through `form.attempt`.
    await setMemberCanWrite(member.userId, canWrite);
    showToast(t(canWrite ? 'sync.canWriteOn' : 'sync.canWriteOff'));
  }

  async function remove() {
    // Must succeed before the caller hears of it, since the caller then closes the sheet and
    // renews the invites. After a failure the sheet stays open with the error.
    await removeMember(member.userId);
    onRemoved();
    showToast(t('sync.removed', { name }));
  }

  return (
    <>
      <SwitchRow
        label={t('sync.canWrite')}
        value={member.canWrite}
        onChange={(canWrite) => form.attempt('member', () => allow(canWrite), null)}
      />
      {asking ? (
        <>
          <AppText>{t('sync.removeConfirm', { name })}</AppText>
          <ChunkyButton
            variant="danger"
            label={t('sync.remove')}
            aria-busy={form.isBusyWith(removal)}
            onPress={() => form.attempt('member', remove, removal)}
          />
        </>
      ) : (
        <ActionRow
          danger
          icon="trash"
          title={t('sync.removeMember')}
          aria-expanded={false}
          onPress={() => setAsking(true)}
        />
      )}
    </>
  );
}
