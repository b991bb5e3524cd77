/**
 * Lists the risks in the order of their tiles; key is what a record stores and what names the
 * texts, so renaming one loses both, and kind picks the palette.
 */
export const PREGNANCY_RISKS = [
  { key: 'gestationalDiabetes', icon: 'food', kind: 'feed' },
  { key: 'hypertension', icon: 'pulse', kind: 'pregnancy' },
  { key: 'preeclampsia', icon: 'eye', kind: 'pump' },
  { key: 'preterm', icon: 'dueDate', kind: 'sleep' },
  { key: 'placentaPrevia', icon: 'pregnancy', kind: 'pump' },
  { key: 'previousCesarean', icon: 'born', kind: 'growth' },
  { key: 'rhNegative', icon: 'syringe', kind: 'health' },
  { key: 'thyroid', icon: 'health', kind: 'sleep' },
  { key: 'age40', icon: 'star', kind: 'feed' },
  { key: 'multiple', icon: 'people', kind: 'growth' },
] as const;

export type PregnancyRisk = (typeof PREGNANCY_RISKS)[number];
