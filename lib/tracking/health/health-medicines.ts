import type { MedicalRecord } from '@/data/records/baby';
import { type CardMedicine, splitMeds } from '@/data/records/card-lists';
import { withItem } from '@/data/values/with-item';
import { MEDICINES } from '@/health/health-codes';
import { medicineKey } from '@/health/medicines/medicine-key';

import { allChoices, type Choices, NOTHING_CHOSEN } from './health-choices';

export interface MedicineChoice {
  medicines: Choices;
  /** By the medicine's key or own name. */
  doses: ReadonlyMap<string, string>;
}

/** The key of a medicine that the app knows, or else the name that it was given. */
export function medicineOf(name: string): string {
  return medicineKey(name) ?? name;
}

/** The dose that the medical card notes for a medicine. */
export function cardDose(medicine: string, card: readonly CardMedicine[]): string {
  return card.find(({ name }) => medicineOf(name) === medicine)?.dose ?? '';
}

/** Takes the medicine away, or adds it with the dose that is noted for it, unless one was typed before. */
export function toggleMedicine(
  { medicines: { codes, own }, doses }: MedicineChoice,
  medicine: string,
  noted: string,
): MedicineChoice {
  if (codes.includes(medicine) || own.includes(medicine)) {
    const without = { codes: withItem(codes, medicine, false), own: withItem(own, medicine, false) };
    return { medicines: without, doses };
  }
  const listed = MEDICINES.some((key) => key === medicine);
  return {
    medicines: listed ? { codes: [...codes, medicine], own } : { codes, own: [...own, medicine] },
    doses: noted && !doses.get(medicine) ? withDose(doses, medicine, noted) : doses,
  };
}

export function withDose(doses: MedicineChoice['doses'], medicine: string, dose: string) {
  return new Map(doses).set(medicine, dose);
}

/** What a new entry begins with when it was opened for a medicine. */
export function suggestedMedicine(name: string | undefined, { medications }: MedicalRecord): MedicineChoice {
  const nothing: MedicineChoice = { medicines: NOTHING_CHOSEN, doses: new Map() };
  if (!name) return nothing;
  const medicine = medicineOf(name);
  return toggleMedicine(nothing, medicine, cardDose(medicine, splitMeds(medications)));
}

export function chosenDoses({ medicines, doses }: MedicineChoice): Record<string, string> | undefined {
  const known = allChoices(medicines).flatMap((medicine) => {
    const dose = doses.get(medicine)?.trim();
    return dose ? [[medicine, dose] as const] : [];
  });
  return known.length > 0 ? Object.fromEntries(known) : undefined;
}
