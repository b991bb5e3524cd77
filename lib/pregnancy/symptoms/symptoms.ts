export const SYMPTOMS = [
  'nausea',
  'vomiting',
  'tiredness',
  'heartburn',
  'constipation',
  'backPain',
  'pelvicPain',
  'headache',
  'swelling',
  'cramps',
  'insomnia',
  'breastTenderness',
  'dizziness',
  'cravings',
  'bleedingGums',
  'braxtonHicks',
] as const;

export type Symptom = (typeof SYMPTOMS)[number];

export const SYMPTOM_GROUPS = [
  { key: 'tummy', icon: 'tummy', symptoms: ['nausea', 'vomiting', 'heartburn', 'constipation', 'cravings'] },
  { key: 'pain', icon: 'pulse', symptoms: ['backPain', 'pelvicPain', 'headache', 'cramps', 'braxtonHicks'] },
  { key: 'body', icon: 'pregnancy', symptoms: ['swelling', 'breastTenderness', 'bleedingGums', 'dizziness'] },
  { key: 'rest', icon: 'sleep', symptoms: ['tiredness', 'insomnia'] },
] as const;

export const MOODS = [
  { mood: 1, icon: 'annoyed' },
  { mood: 2, icon: 'frown' },
  { mood: 3, icon: 'meh' },
  { mood: 4, icon: 'smile' },
  { mood: 5, icon: 'sparkles' },
] as const;

const LOW_IN_A_ROW = 3;

function isLowMood(mood: number | undefined): boolean {
  return typeof mood === 'number' && mood <= 2;
}

/** Of the logs' moods, newest first. */
export function staysLow(moods: readonly (number | undefined)[]): boolean {
  return moods.length >= LOW_IN_A_ROW && moods.slice(0, LOW_IN_A_ROW).every(isLowMood);
}
