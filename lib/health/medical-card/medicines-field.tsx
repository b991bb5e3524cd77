/*
 * Turns the text fields of the card into a list of medicines and a map of plans on each render,
 * and writes changes back as text through onChange. The card in the parent is the one source of
 * both; the only state here is which sheet is open. A chip opens its sheet instead of being
 * toggled off, so a medicine leaves the card through Remove. Closing the sheet calls onDone, where
 * the parent saves.
 */
import { useState } from 'react';

import type { MedicalRecord } from '@/data/records/baby';
import { type CardMedicine, joinMeds, splitMeds } from '@/data/records/card-lists';
import { MEDICINES } from '@/health/health-codes';
import { medicineKey } from '@/health/medicines/medicine-key';
import { type MedPlan, parseMedPlans, stringifyMedPlans } from '@/health/medicines/medicine-plans';
import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { ChipPicker } from '@/ui/form/chip-picker';

import { MedicineDetails } from './medicine-details';
import { usePackagePhotos } from './use-package-photos';

interface MedicinesFieldProps {
  babyId: string;
  /**
   * The card with its unsaved changes, so that a medicine just added is found in it.
   */
  card: MedicalRecord;
  /**
   * Gets just the fields that change; the parent lays them over the card.
   */
  onChange: (fields: MedicalRecord) => void;
  /** The sheet of a medicine closes, with what this changes last. */
  onDone: (fields: MedicalRecord) => void;
}

/** The card's medicines. Each opens a sheet with its dose, its plan and its package. */
export function MedicinesField({ babyId, card, onChange, onDone }: MedicinesFieldProps) {
  const { t } = useTranslation();
  const photos = usePackagePhotos(babyId);
  // The name stays while the sheet slides out.
  const [{ name: opened, visible }, setSheet] = useState({ name: '', visible: false });

  const medicines = splitMeds(card.medications);
  const plans = parseMedPlans(card);
  const names = medicines.map(({ name }) => name);
  // One that was chosen in another language is still that medicine, under the name that it has on the card.
  const options = MEDICINES.map((medicine) => {
    const label = t(`health.medicines.${medicine}`);
    // The key is the name on the card, so a tap finds the existing line and adds no second one in
    // the current language. If two names on the card mean the same medicine, the first takes this
    // option and the other is listed among the custom ones.
    return { key: names.find((name) => medicineKey(name) === medicine) ?? label, label };
  });

  const doseOf = (name: string) => medicines.find((medicine) => medicine.name === name)?.dose;
  const setMedicines = (list: CardMedicine[]) => onChange({ medications: joinMeds(list) });

  // The fields are those changed in the same press. The parent's card does not have them until it
  // renders again.
  function close(fields: MedicalRecord = {}) {
    setSheet({ name: opened, visible: false });
    onDone(fields);
  }

  /** Adds it first when it is new. */
  function open(line: string | undefined) {
    // The line can be a plain name or typed text with a dose, like "Iron — 5 ml". Blank text gives
    // no medicine and opens nothing. For a name already on the card the sheet just opens, and its
    // stored dose stays.
    const [medicine] = splitMeds(line);
    if (!medicine) return;
    if (!names.includes(medicine.name)) setMedicines([...medicines, medicine]);
    setSheet({ name: medicine.name, visible: true });
  }

  function setPlan(plan: MedPlan | undefined) {
    // A copy, so the plans parsed for this render stay as they are.
    const changed = new Map(plans);
    if (plan) changed.set(opened, plan);
    else changed.delete(opened);
    onChange({ medicationPlans: stringifyMedPlans(changed, medicines) });
  }

  function remove() {
    // The photo is kept apart from the card, so this is not part of what Undo restores.
    void photos.remove(opened);
    // The plan is not taken out here: saveCard joins the plans against the remaining medicines,
    // which drops it.
    const medications = joinMeds(medicines.filter(({ name }) => name !== opened));
    onChange({ medications });
    close({ medications });
  }

  return (
    <>
      <ChipPicker
        kind="health"
        title={t('medical.fields.medications')}
        options={options}
        selected={names}
        onToggle={open}
        custom={names.filter((name) => !options.some(({ key }) => key === name))}
        onCustomChange={(own) => open(own.at(-1))}
        onOpenSelected={open}
        detailOf={doseOf}
        addLabel={t('health.addMedicine')}
        addPlaceholder={t('health.otherMedicinesPlaceholder')}
      />
      <BottomSheet visible={visible} onClose={() => close()} label={opened}>
        <MedicineDetails
          name={opened}
          dose={doseOf(opened) ?? ''}
          onDoseChange={(dose) =>
            setMedicines(
              medicines.map((medicine) => (medicine.name === opened ? { name: opened, dose } : medicine)),
            )
          }
          plan={plans.get(opened)}
          onPlanChange={setPlan}
          photos={photos}
          onDone={() => close()}
          onRemove={remove}
        />
      </BottomSheet>
    </>
  );
}
