/*
 * Draws the field for an invite code and the button that joins with it. The keyboard's submit key
 * and the button both call `form.join`, so they act alike. While `form.invited` holds, a fixed
 * heading replaces the title that the caller passes.
 */
import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { TextField } from '@/ui/form/text-field';
import { ChunkyButton } from '@/ui/kit/chunky-button';

import { Titled } from '@/ui/kit/titled';
import { ErrorLine } from '../error-line';
import { NameField } from './name-field';
import type { FamilyForm } from './use-family-form';

interface JoinGroupProps {
  /** Above a code that the user types in. */
  title: string;
  /**
   * Holds the code, the error and the busy state. The pages move this group when `form.invited`
   * changes, which mounts it anew, and a code kept in here would be lost.
   */
  form: FamilyForm;
  /** Where no other field asks for the user's name. */
  asksName?: boolean;
}

export function JoinGroup({ title, form, asksName = false }: JoinGroupProps) {
  const { t } = useTranslation();
  return (
    <Titled title={form.invited ? t('sync.invited') : title}>
      <FieldGroup>
        {asksName && <NameField form={form} />}
        <TextField
          label={t('sync.inviteCode')}
          placeholder="ABCD2345"
          autoCapitalize="characters"
          autoCorrect={false}
          value={form.code}
          onChangeText={form.setCode}
          onSubmitEditing={form.join}
        />
        <ErrorLine error={form.errorAt('join')} />
        <ChunkyButton label={t('sync.join')} aria-busy={form.isBusyWith('join')} onPress={form.join} />
      </FieldGroup>
    </Titled>
  );
}
