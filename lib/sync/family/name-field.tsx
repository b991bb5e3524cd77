/*
 * Asks for the user's own name and keeps it in the shared form, so that whichever action needs the
 * name finds it there. `form.nameMissing` does two things at once: it shows the error under the
 * field and, through the ref on the surrounding view, leads the user back to it.
 */
import { View } from 'react-native';

import { LONGEST_NAME } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { TextField } from '@/ui/form/text-field';
import { useLeadHere } from '@/ui/form/use-lead-here';

import type { FamilyForm } from './use-family-form';

export function NameField({ form }: { form: FamilyForm }) {
  const { t } = useTranslation();
  // The button that was pressed may stand a page further down.
  const view = useLeadHere(form.nameMissing);
  return (
    <View ref={view}>
      <TextField
        label={t('sync.yourName')}
        placeholder={t('sync.yourNamePlaceholder')}
        autoCapitalize="words"
        autoComplete="name"
        maxLength={LONGEST_NAME}
        value={form.name}
        onChangeText={form.setName}
        error={form.nameMissing ? t('sync.errors.nameRequired') : null}
      />
    </View>
  );
}
