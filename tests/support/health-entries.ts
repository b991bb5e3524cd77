/*
 * Makes health entries on top of FRAME, each starting and ending at one moment, with ids numbered
 * by a counter that they share.
 */
import type { DoctorData, Entry, HealthData } from '@/data/entry/entry';
import { FRAME } from './made-entries';

let count = 0;

function healthEntry(at: Date, data: HealthData): Entry<'health'> {
  return { ...FRAME, id: `entry${++count}`, kind: 'health', startedAt: at, endedAt: at, data };
}

interface VaccineDetails {
  visit?: string;
  typed?: string[];
}

export const vaccineEntry = (
  at: Date,
  vaccines: readonly string[],
  { visit, typed = [] }: VaccineDetails = {},
) => healthEntry(at, { type: 'vaccine', vaccines: [...vaccines], customVaccines: typed, visit });

/**
 * The given data comes last, so it can replace the empty lists.
 */
export const doctorEntry = (at: Date, data: Partial<DoctorData>) =>
  healthEntry(at, { type: 'doctor', medicines: [], customMedicines: [], ...data });
