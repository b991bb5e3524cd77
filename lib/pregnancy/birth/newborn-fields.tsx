/*
 * Draws the form section for one newborn: name, name suggestions, sex, weight, length, and a note
 * when measures will be left out. It keeps no draft of its own. Values come in through `newborn`,
 * and each edit goes out through `onChange` as a partial with just the changed field. Errors are
 * worked out from the draft at each render, and some wait until a save was tried.
 */
import { View } from 'react-native';

import { LONGEST_NAME } from '@/data/records/baby';
import { SexField } from '@/health/profile/sex-field';
import { useTranslation } from '@/i18n/i18n';
import { Chip } from '@/ui/form/chip';
import { FieldGroup } from '@/ui/form/field-group';
import { TextField } from '@/ui/form/text-field';
import { useLeadHere } from '@/ui/form/use-lead-here';
import { AppText } from '@/ui/kit/app-text';
import { WrapRow } from '@/ui/kit/wrap-row';

import { CheckedAmount } from '../tools/checked-amount';
import { faultsOf, isUnkept, MOST_LENGTH_CM, MOST_WEIGHT_KG, type Newborn, unusualOf } from './birth-draft';

/** Where the steps begin: nobody wants to count up from nothing. */
const USUAL = { weightKg: 3, lengthCm: 50 };

interface NewbornFieldsProps {
  /** Only where there are several. */
  heading?: string;
  newborn: Newborn;
  /**
   * Offered as chips, where a tap replaces the whole name. They double as React keys, so no name
   * may be in here twice.
   */
  suggestions: string[];
  /** Save was pressed: a name that is still missing, or a measure still too small, is an error now. */
  tried: boolean;
  /** None of the babies has a name yet. */
  nameless: boolean;
  /** Whoever saves again leaves out what was measured of a baby without a name. */
  toldUnkept: boolean;
  /**
   * Gets only what changed, such as { weightKg: 3.05 }. The owner has to merge it into the draft,
   * or the other fields are lost.
   */
  onChange: (fields: Partial<Newborn>) => void;
}

export function NewbornFields({
  heading,
  newborn,
  suggestions,
  tried,
  nameless,
  toldUnkept,
  onChange,
}: NewbornFieldsProps) {
  const { t } = useTranslation();
  // The ref belongs to the note at the bottom, which is there only when this baby is among those
  // left out, so it can stay empty.
  const view = useLeadHere(toldUnkept);
  const faults = faultsOf(newborn);
  // A second, milder check for a measure: it speaks up only after a save was tried, while the
  // faults above show at once and win when both apply. The keys are in grams and millimetres,
  // though the fields edit kilograms and centimetres.
  const unusual = (measure: 'weightG' | 'lengthMm') => {
    const error = unusualOf(newborn)[measure];
    return tried && error ? t(error) : null;
  };
  return (
    <FieldGroup>
      {heading && (
        <AppText role="heading" variant="title">
          {heading}
        </AppText>
      )}
      <TextField
        label={t('onboarding.name')}
        autoCapitalize="words"
        maxLength={LONGEST_NAME}
        value={newborn.name}
        onChangeText={(name) => onChange({ name })}
        error={tried && nameless ? t('onboarding.nameRequired') : null}
      />
      {suggestions.length > 0 && (
        <WrapRow>
          {suggestions.map((name) => (
            <Chip
              key={name}
              label={name}
              selected={name === newborn.name.trim()}
              onPress={() => onChange({ name })}
            />
          ))}
        </WrapRow>
      )}
      <SexField value={newborn.sex} onChange={(sex) => onChange({ sex })} />
      <CheckedAmount
        label={t('pregnancy.born.weight')}
        unit="kg"
        step={0.05}
        first={USUAL.weightKg}
        value={newborn.weightKg}
        onChange={(weightKg) => onChange({ weightKg })}
        error={
          faults.weight ? t('pregnancy.errors.birthWeight', { max: MOST_WEIGHT_KG }) : unusual('weightG')
        }
      />
      <CheckedAmount
        label={t('pregnancy.born.length')}
        unit="cm"
        step={0.5}
        first={USUAL.lengthCm}
        value={newborn.lengthCm}
        onChange={(lengthCm) => onChange({ lengthCm })}
        error={
          faults.length ? t('pregnancy.errors.birthLength', { max: MOST_LENGTH_CM }) : unusual('lengthMm')
        }
      />
      {toldUnkept && isUnkept(newborn) && (
        <View ref={view}>
          <AppText variant="caption" muted aria-live="polite">
            {t('pregnancy.born.unkept')}
          </AppText>
        </View>
      )}
    </FieldGroup>
  );
}
