/*
 * Offers a choice of amount for each thing the diaper contained. Both choices share their kind and
 * options, and each reports just its own field, which the form merges into the diaper. With
 * neither wet nor dirty the group would be empty, so the form leaves it out then.
 */
import { DIAPER_AMOUNTS } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { ChipChoice } from '@/ui/form/chip-choice';
import { FieldGroup } from '@/ui/form/field-group';
import { optionsOf } from '@/ui/form/select-option';
import { AppText } from '@/ui/kit/app-text';

import type { DiaperGroupProps } from './diaper-record';

/** How much there was of each; what is meant stands on the lines only when there are two. */
export function DiaperAmounts({ diaper, onChange }: DiaperGroupProps) {
  const { t } = useTranslation();
  const { wet, dirty, wetAmount, dirtyAmount } = diaper;
  const both = wet && dirty;
  const choice = {
    kind: 'diaper',
    options: optionsOf(DIAPER_AMOUNTS, (value) => t(`diaper.amounts.${value}`)),
  } as const;
  // With one choice, its title is the plain "amount" text. With two, that text moves up to a label
  // over both, and the titles tell wet from dirty.
  return (
    <FieldGroup>
      {both && <AppText variant="label">{t('diaper.amount')}</AppText>}
      {wet && (
        <ChipChoice
          {...choice}
          title={t(both ? 'diaper.amountWet' : 'diaper.amount')}
          value={wetAmount}
          onChange={(amount) => onChange({ wetAmount: amount })}
        />
      )}
      {dirty && (
        <ChipChoice
          {...choice}
          title={t(both ? 'diaper.amountDirty' : 'diaper.amount')}
          value={dirtyAmount}
          onChange={(amount) => onChange({ dirtyAmount: amount })}
        />
      )}
    </FieldGroup>
  );
}
