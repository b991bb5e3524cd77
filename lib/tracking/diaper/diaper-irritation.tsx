/*
 * Lets several irritations be chosen and shows a line of advice for each, or a general hint while
 * none is chosen.
 */
import { DIAPER_IRRITATIONS } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { ChipGroup } from '@/ui/form/chip-group';
import { FieldGroup } from '@/ui/form/field-group';
import { optionsOf } from '@/ui/form/select-option';
import { AppText } from '@/ui/kit/app-text';

import { type DiaperGroupProps, toggleIrritation } from './diaper-record';

/** What the skin looks like, and what to do about it. */
export function DiaperIrritation({ diaper, onChange }: DiaperGroupProps) {
  const { t } = useTranslation();
  // Without irritations the field is undefined, not an empty list, as `toggleIrritation` leaves
  // it.
  const { irritation = [] } = diaper;
  // The lines follow the order in which the irritations were chosen, not that of the chips. Each
  // also serves as its own React key, so a code may stand in the list just once.
  const advice = irritation.map(
    (code) => `${t(`diaper.irritations.${code}`)}: ${t(`diaper.irritationHints.${code}`)}`,
  );
  return (
    <FieldGroup>
      <ChipGroup
        kind="diaper"
        title={t('diaper.rash')}
        options={optionsOf(DIAPER_IRRITATIONS, (value) => t(`diaper.irritations.${value}`))}
        selected={irritation}
        onPress={(code) => onChange(toggleIrritation(diaper, code))}
      />
      {(advice.length > 0 ? advice : [t('diaper.rashHint')]).map((line) => (
        <AppText key={line} variant="caption" muted>
          {line}
        </AppText>
      ))}
    </FieldGroup>
  );
}
