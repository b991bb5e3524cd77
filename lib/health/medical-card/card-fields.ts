import type { MedicalRecord } from '@/data/records/baby';

/** In the order of the screen and of the shared text. */
export const CARD_FIELDS = [
  'allergies',
  'medications',
  'conditions',
  'bloodType',
  'pediatrician',
  'pediatricianPhone',
  'emergencyContact',
  'emergencyPhone',
  'notes',
] as const satisfies readonly (keyof MedicalRecord)[];

/** Offered after the food allergens. */
export const OTHER_ALLERGIES = ['penicillin', 'latex', 'dustMites', 'pollen', 'pets'] as const;

export const CONDITIONS = [
  'atopicDermatitis',
  'reflux',
  'cowMilkAllergy',
  'asthma',
  'colic',
  'heart',
  'epilepsy',
  'diabetes',
] as const;

/** Stored as they stand: with the digit zero, and a true minus sign. */
export const BLOOD_TYPES = ['0+', '0−', 'A+', 'A−', 'B+', 'B−', 'AB+', 'AB−'] as const;
