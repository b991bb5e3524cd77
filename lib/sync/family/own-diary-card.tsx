/*
 * Offers an owner to add the babies that belong to no family yet, naming them and the family in
 * the heading. Adding runs through the shared form under 'ownDiary', which also feeds the error
 * line and the busy button. The card closes nothing itself: it goes when the data no longer meets
 * its conditions.
 */
import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { joinNames } from '@/i18n/join-names';
import { FieldGroup } from '@/ui/form/field-group';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

import type { Family } from '../account/account-state';
import { ErrorLine } from '../error-line';
import { useSync } from '../sync-context';
import type { FamilyForm } from './use-family-form';

/** For somebody who became the owner with a diary of their own: it stays theirs until they add it. */
export function OwnDiaryCard({ family, form }: { family: Family; form: FamilyForm }) {
  const { t } = useTranslation();
  const { babies } = useData();
  const { takesOwnDiary, addOwnDiary } = useSync();
  // A null `familyId` marks a baby outside every family. Only the names are needed, for the
  // heading.
  const own = babies.filter(({ familyId }) => familyId === null).map(({ name }) => name);
  // One of these is enough to hide the card: the user isn't the owner, their own diary is being
  // taken along already, or no baby is left outside.
  if (family.role !== 'owner' || takesOwnDiary || own.length === 0) return null;

  return (
    <FieldGroup>
      <AppText role="heading" variant="bodyBold">
        {t('sync.ownDiary.title', { names: joinNames(t, own), family: family.name })}
      </AppText>
      <AppText>{t('sync.ownDiary.text')}</AppText>
      <ErrorLine error={form.errorAt('ownDiary')} />
      <ChunkyButton
        variant="secondary"
        label={t('sync.ownDiary.add')}
        aria-busy={form.isBusyWith('ownDiary')}
        onPress={() => form.attempt('ownDiary', addOwnDiary)}
      />
    </FieldGroup>
  );
}
