/** A baby's medical card; every value is text, a missing one is blank. */
export interface MedicalRecord {
  allergies?: string;
  /** One medicine a line, with its dose after a dash. */
  medications?: string;
  conditions?: string;
  bloodType?: string;
  pediatrician?: string;
  pediatricianPhone?: string;
  emergencyContact?: string;
  emergencyPhone?: string;
  notes?: string;
  /** JSON text: medicine name to how often it is given. */
  medicationPlans?: string;
}

/** Of a name as it is typed. One that comes from the server may be longer. */
export const LONGEST_NAME = 40;

export type Sex = 'boy' | 'girl';

/** Days are local calendar days, YYYY-MM-DD; times are ISO texts. */
export interface PregnancyRecord {
  dueDate: string;
  datedBy?: 'lmp' | 'ultrasound' | 'ivf' | 'manual';
  lmp?: string;
  cycleDays?: number;
  scanDate?: string;
  scanWeeks?: number;
  scanDays?: number;
  transferDate?: string;
  embryoDays?: 3 | 5;
  babies?: 2 | 3;
  sexes?: (Sex | null)[];
  consentAt?: string;
  bornAt?: string;
  closedAt?: string;
  /** The account that has brought it into its family when it was closed already. */
  broughtBy?: string;
  done?: Record<string, string>;
  risks?: string[];
  lists?: { bag?: string[]; shop?: string[]; papers?: string[] };
  birthPlan?: { choices: Record<string, string[]>; notes?: string };
  nameVotes?: Record<string, string[]>;
  prePregnancyKg?: number;
  heightCm?: number;
}

export interface Baby {
  id: string;
  name: string;
  sex: Sex | null;
  /** The due date while the baby is expected. */
  birthDate: Date;
  /** When the diary was begun. */
  createdAt: Date;
  /** Set only for a baby born before 37 weeks. */
  gestationWeeks: number | null;
  /** None while the profile lives on this device only. */
  familyId: string | null;
  medical: MedicalRecord;
  pregnancy: PregnancyRecord | null;
}
