/*
 * Lets a parent choose medicines for a health entry and note a dose for each. The card's chips and
 * the picker's chips share one toggle, so a medicine gets the card's dose whichever way it is
 * chosen. The choice itself belongs to the parent component and goes back to it as a new value on
 * every change. The only state kept here is which medicine has its dose sheet open.
 */
import { useState } from 'react';
import { View } from 'react-native';

import type { CardMedicine } from '@/data/records/card-lists';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { Chip } from '@/ui/form/chip';
import { AppText } from '@/ui/kit/app-text';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { allChoices } from './health-choices';
import { HealthDoseSheet } from './health-dose-sheet';
import { cardDose, type MedicineChoice, medicineOf, toggleMedicine, withDose } from './health-medicines';
import { HealthPicker } from './health-picker';

interface HealthMedicinesFieldProps {
  /**
   * Its doses may include medicines that are no longer chosen, since taking one away leaves its
   * dose in the map.
   */
  value: MedicineChoice;
  onChange: (value: MedicineChoice) => void;
  /** Those that are offered. */
  codes: readonly string[];
  /** The medicines of the child's medical card. */
  card: readonly CardMedicine[];
  /** Whether the card's medicines are offered first. */
  withCard: boolean;
}

/** Medicines with their doses. One that is chosen opens its dose. */
export function HealthMedicinesField({ value, onChange, codes, card, withCard }: HealthMedicinesFieldProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // The key or own name of the medicine whose dose sheet is open, or null when none is.
  const [opened, setOpened] = useState<string | null>(null);

  const { medicines, doses } = value;
  const chosen = allChoices(medicines);
  // Only a chosen code is translated; a name that was typed is shown as it stands.
  const medicineName = (medicine: string) =>
    medicines.codes.includes(medicine) ? textOfCode(t, 'health.medicines', medicine) : medicine;
  /** Also the one that a medicine will get when it is chosen: a line that only came then would push the rest down. */
  const doseOf = (medicine: string) =>
    doses.get(medicine)?.trim() || (chosen.includes(medicine) ? null : cardDose(medicine, card));
  // The card's dose only counts when the medicine is added and has no dose yet, so "3 ml" typed
  // earlier wins over "5 ml" on the card when it is chosen again.
  const toggle = (medicine: string) => onChange(toggleMedicine(value, medicine, cardDose(medicine, card)));

  return (
    <>
      {withCard && card.length > 0 && (
        <View style={{ gap: space.sm }}>
          <AppText variant="bodyBold">{t('health.fromFicha')}</AppText>
          <WrapRow>
            {card.map(({ name, dose }, index) => {
              // The card holds free names, so each is turned into its key first; otherwise this
              // chip and the picker's chip for the same medicine wouldn't be selected together.
              const medicine = medicineOf(name);
              return (
                <Chip
                  key={`${index} ${name}`}
                  label={dose ? `${name} · ${dose}` : name}
                  selected={chosen.includes(medicine)}
                  onPress={() => toggle(medicine)}
                />
              );
            })}
          </WrapRow>
        </View>
      )}
      <HealthPicker
        title={t('health.medicinesTitle')}
        texts="health.medicines"
        codes={codes}
        value={medicines}
        onChange={(changed) => onChange({ medicines: changed, doses })}
        onToggle={toggle}
        addLabel={t('health.addMedicine')}
        addPlaceholder={t('health.otherMedicinesPlaceholder')}
        onOpenSelected={setOpened}
        detailOf={doseOf}
      />
      <HealthDoseSheet
        medicine={opened && medicineName(opened)}
        dose={(opened && doses.get(opened)) ?? ''}
        onChange={(dose) => opened && onChange({ medicines, doses: withDose(doses, opened, dose) })}
        onRemove={() => opened && toggle(opened)}
        onClose={() => setOpened(null)}
      />
    </>
  );
}
