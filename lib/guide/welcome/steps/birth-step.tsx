/*
 * Asks for the date of birth and whether the baby came early, and answers with the age worked out
 * from them. The values live in the baby form, so each change renders the step anew with fresh
 * ages. A date with an error shows the error in place of both ages, and the same error disables
 * the main button.
 */
import { View } from 'react-native';

import { formatAge } from '@/data/time/format-time';
import { correctedAgeSince } from '@/food/baby-age';
import { useTranslation } from '@/i18n/i18n';
import { AmountField } from '@/ui/form/amount-field';
import { DateField } from '@/ui/form/date-field';
import { FieldError } from '@/ui/form/field-error';
import { SwitchRow } from '@/ui/form/switch-row';
import { useMinute } from '@/ui/kit/use-minute';

import type { Welcome } from '../use-welcome';
import { holdWeeks } from '../welcome-rules';
import { Question } from './question';
import { Say } from './say';

export function BirthStep({
  name,
  babyForm: { fields, errors },
  onAskWeeks,
}: Welcome & { onAskWeeks: () => void }) {
  const { t } = useTranslation();
  const now = new Date(useMinute());
  // Falsy unless the preterm switch is on, the date has no error and correctedAgeSince gives a
  // date; only then is the second age drawn.
  const corrected = fields.preterm && !errors.birth && correctedAgeSince(fields.birthDate, fields.weeks, now);

  // Turning the switch on adds the weeks field at the end of the step, so the parent component is
  // told through onAskWeeks. Turning it off only removes the field, which needs no call.
  function setPreterm(preterm: boolean) {
    fields.setPreterm(preterm);
    if (preterm) onAskWeeks();
  }

  return (
    <Question eyebrow={name} title={t('welcome.birth.title')} hint={t('welcome.birth.hint')}>
      <View>
        <DateField
          label={t('onboarding.birthDate')}
          value={fields.birthDate}
          onChange={fields.setBirthDate}
        />
        <FieldError message={errors.birth} inline />
      </View>
      {!errors.birth && <Say label={t('welcome.birth.realLabel')} text={formatAge(fields.birthDate, now)} />}
      <SwitchRow
        label={t('baby.preterm')}
        hint={t('welcome.birth.pretermHint')}
        value={fields.preterm}
        onChange={setPreterm}
      />
      {fields.preterm && (
        <AmountField
          label={t('welcome.birth.weeksLabel')}
          step={1}
          hold={holdWeeks}
          value={fields.weeks}
          onChange={fields.setWeeks}
        />
      )}
      {corrected && <Say label={t('welcome.birth.correctedLabel')} text={formatAge(corrected, now)} />}
    </Question>
  );
}
