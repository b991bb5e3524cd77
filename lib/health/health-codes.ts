// What the forms about health offer, by the keys of the texts and in the order in which they show it.

export const MEDICINES = [
  'paracetamol',
  'ibuprofen',
  'oralRehydration',
  'vitaminD',
  'iron',
  'antibiotic',
  'salineDrops',
] as const;

export const SYMPTOMS = [
  'cough',
  'runnyNose',
  'vomiting',
  'diarrhea',
  'constipation',
  'regurgitation',
  'rash',
  'earPain',
  'appetite',
  'crying',
  'sleepy',
] as const;

export const VACCINE_REACTIONS = [
  'fever',
  'swelling',
  'irritability',
  'sleepy',
  'appetite',
  'crying',
  'rash',
] as const;

/** A visit that names none is the pediatrician's; `other` goes with a name that was typed. */
export const SPECIALTIES = [
  'pediatrician',
  'nurse',
  'dentist',
  'emergency',
  'ophthalmology',
  'ent',
  'dermatology',
  'allergy',
  'other',
] as const;

export type Medicine = (typeof MEDICINES)[number];
export type Specialty = (typeof SPECIALTIES)[number];
