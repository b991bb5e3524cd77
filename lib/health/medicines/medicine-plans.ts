import type { MedicalRecord } from '@/data/records/baby';
import { type CardMedicine, splitMeds } from '@/data/records/card-lists';
import { isRecord, parseJson } from '@/data/records/stored-values';
import type { Medicine } from '@/health/health-codes';

import { medicineKey } from './medicine-key';

/** The hours between doses that the card offers. */
export const MED_INTERVALS = [4, 6, 8, 12, 24] as const;

export interface MedPlan {
  everyHours: number;
  remind: boolean;
}

/** By the medicine's name as the card has it, which can be any text at all. */
export type MedPlans = ReadonlyMap<string, MedPlan>;

export interface PlannedMed extends MedPlan {
  name: string;
  /** None for a medicine of the family's own. */
  key?: Medicine;
}

/** What can't be read as a plan is left out. */
export function parseMedPlans(record: MedicalRecord | undefined): MedPlans {
  const stored = parseJson(record?.medicationPlans ?? null);
  const plans = new Map<string, MedPlan>();
  for (const [name, plan] of Object.entries(isRecord(stored) ? stored : {})) {
    if (!isRecord(plan) || typeof plan.everyHours !== 'number' || plan.everyHours <= 0) continue;
    plans.set(name, { everyHours: plan.everyHours, remind: plan.remind !== false });
  }
  return plans;
}

/** The plans of these medicines alone; empty when they have none. */
export function stringifyMedPlans(plans: MedPlans, medicines: readonly CardMedicine[]): string {
  const kept = [...plans].filter(([name]) => medicines.some((medicine) => medicine.name === name));
  return kept.length > 0 ? JSON.stringify(Object.fromEntries(kept)) : '';
}

/** The card's medicines that have a plan, in the card's order. */
export function plannedMeds(record: MedicalRecord | undefined): PlannedMed[] {
  const plans = parseMedPlans(record);
  return splitMeds(record?.medications).flatMap(({ name }) => {
    const plan = plans.get(name);
    return plan ? { name, key: medicineKey(name), ...plan } : [];
  });
}
