/*
 * Serves somebody without a family: they enter their name once at the top and then accept an
 * invitation, create a family or join with a code. Accepting and creating save that name first
 * through `form.saveMyName`. The code group moves above the rest while `form.invited` holds, and
 * the introduction is dropped.
 */
import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { TextField } from '@/ui/form/text-field';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

import { ErrorLine } from '../error-line';
import { ReceivedInvites } from '../invites/received-invites';
import type { Received } from '../invites/use-received-invites';
import { useSync } from '../sync-context';
import { JoinGroup } from './join-group';
import { NameField } from './name-field';
import type { FamilyForm } from './use-family-form';

/** Holds the name that is made of the longest own name. */
const LONGEST_FAMILY_NAME = 60;

/** The three ways into a family: an invitation, a new one, a code. */
export function NoFamilyView({ form, received }: { form: FamilyForm; received: Received }) {
  const { t } = useTranslation();
  const { createFamily } = useSync();
  // Null means untouched. An empty string means that the user cleared the field, and it stays
  // empty.
  const [typed, setTyped] = useState<string | null>(null);
  const name = form.name.trim();
  // Until the field is edited, the suggestion follows the own name letter by letter. Without a
  // name the field is empty, as a suggestion would have nobody in it.
  const familyName = typed ?? (name && t('sync.defaultFamilyName', { name }));
  const joinGroup = <JoinGroup title={t('sync.orJoin')} form={form} />;

  async function create() {
    // Comes before the family is made: if saving the name fails, the error ends the attempt and no
    // family is created.
    await form.saveMyName();
    // A field with nothing but spaces gets the general title, so the family is never created with
    // a blank name.
    await createFamily(familyName.trim() || t('sync.familyTitle'));
  }

  return (
    <>
      {!form.invited && <AppText muted>{t('sync.noFamilyIntro')}</AppText>}
      <FieldGroup>
        <NameField form={form} />
      </FieldGroup>
      {form.invited && joinGroup}
      <ReceivedInvites invites={received.invites} reload={received.reload} beforeAccept={form.saveMyName} />
      <FieldGroup>
        <TextField
          label={t('sync.familyName')}
          maxLength={LONGEST_FAMILY_NAME}
          value={familyName}
          onChangeText={setTyped}
        />
        <ErrorLine error={form.errorAt('create')} />
        <ChunkyButton
          label={t('sync.createFamily')}
          aria-busy={form.isBusyWith('create')}
          onPress={() => form.attempt('create', create)}
        />
      </FieldGroup>
      {!form.invited && joinGroup}
    </>
  );
}
