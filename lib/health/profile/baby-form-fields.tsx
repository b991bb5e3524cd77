/*
 * Lays out the fields of a baby's profile: name, sex, birth date and, for a preterm baby, the
 * weeks of gestation. Values, setters and errors all come from the `form` that the caller passes,
 * so nothing is stored or checked here. Each error is shown at the field it belongs to.
 */
import { View } from 'react-native';

import { LONGEST_NAME } from '@/data/records/baby';
import { formatAge } from '@/data/time/format-time';
import { correctedAgeSince } from '@/food/baby-age';
import { useTranslation } from '@/i18n/i18n';
import { AmountField } from '@/ui/form/amount-field';
import { DateField } from '@/ui/form/date-field';
import { ErrorText } from '@/ui/form/error-text';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { SwitchRow } from '@/ui/form/switch-row';
import { TextField } from '@/ui/form/text-field';
import { AppText } from '@/ui/kit/app-text';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { SexField } from './sex-field';
import type { BabyForm } from './use-baby-form';

export function BabyFormFields({ form }: { form: BabyForm }) {
  const { t } = useTranslation();
  const { fields, errors } = form;
  // Turning the switch off takes the weeks field away but doesn't clear `fields.weeks`; whoever
  // reads the form has to look at `preterm` too.
  return (
    <FieldGroup>
      <TextField
        label={t('onboarding.name')}
        placeholder={t('onboarding.namePlaceholder')}
        autoCapitalize="words"
        returnKeyType="done"
        maxLength={LONGEST_NAME}
        value={fields.name}
        onChangeText={fields.setName}
        error={errors.name}
      />
      <SexField value={fields.sex} onChange={fields.setSex} />
      <View>
        <DateField
          label={t('onboarding.birthDate')}
          value={fields.birthDate}
          onChange={fields.setBirthDate}
        />
        <FieldError message={errors.birth} inline />
      </View>
      <SwitchRow label={t('baby.preterm')} value={fields.preterm} onChange={fields.setPreterm} />
      {fields.preterm && <WeeksField form={form} />}
    </FieldGroup>
  );
}

/**
 * As a component of its own it calls `useMinute` only while the switch is on, and the other fields
 * don't depend on the clock.
 */
function WeeksField({ form: { fields, errors } }: { form: BabyForm }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const now = new Date(useMinute());
  // Worked out from what the form holds right now, so the caption follows each change of date or
  // weeks before anything is saved. The same `now` serves for the age below. Without a corrected
  // age the hint takes its place, and an error goes before both.
  const corrected = correctedAgeSince(fields.birthDate, fields.weeks, now);
  return (
    <View style={{ gap: space.xs }}>
      <AmountField
        label={t('baby.gestationWeeks')}
        unit={t('baby.weeksUnit')}
        step={1}
        value={fields.weeks}
        onChange={fields.setWeeks}
      />
      {errors.weeks ? (
        <ErrorText>{errors.weeks}</ErrorText>
      ) : (
        <AppText variant="caption" muted>
          {corrected
            ? t('baby.correctedAgeNow', { age: formatAge(corrected, now) })
            : t('baby.correctedAgeHint')}
        </AppText>
      )}
    </View>
  );
}
