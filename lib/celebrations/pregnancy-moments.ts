export interface PregnancyMoment {
  /** Also the name of its texts. */
  id: string;
  /** The day of the pregnancy on which it begins. */
  day: number;
  /** The week that its card shows. */
  week: number | null;
}

export const PREGNANCY_MOMENTS = [
  { id: 'trimester2', day: 98, week: 14 },
  { id: 'halfway', day: 140, week: 20 },
  { id: 'trimester3', day: 196, week: 28 },
  { id: 'countdown30', day: 250, week: null },
  { id: 'term', day: 259, week: 37 },
  { id: 'due', day: 280, week: 40 },
] as const satisfies readonly PregnancyMoment[];
