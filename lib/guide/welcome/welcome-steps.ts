/**
 * Lays out the order of the welcome's pages for each situation. The roads are put together from
 * two lists of questions, one about a baby and one about a pregnancy, and roadOf picks the
 * matching pair of counted questions and walkable steps. The lists also give the types, and decide
 * which step a stored draft may name.
 */
export type Situation = 'baby' | 'pregnancy' | 'both' | 'join';

const ABOUT_BABY = ['goals', 'name', 'birth', 'sex', 'feed', 'family'] as const;
const ABOUT_PREGNANCY = ['pregRole', 'pregDate', 'pregBaby', 'pregPrivacy'] as const;

export type BabyQuestion = (typeof ABOUT_BABY)[number];
export type Step =
  'welcome' | 'situation' | BabyQuestion | (typeof ABOUT_PREGNANCY)[number] | 'prep' | 'ready';

const BABY_QUESTIONS: readonly Step[] = ['situation', ...ABOUT_BABY];
const PREGNANCY_QUESTIONS: readonly Step[] = ['situation', ...ABOUT_PREGNANCY];
const BOTH_QUESTIONS: readonly Step[] = [...BABY_QUESTIONS, ...ABOUT_PREGNANCY];

const BABY_STEPS: readonly Step[] = ['welcome', ...BABY_QUESTIONS, 'prep', 'ready'];
const PREGNANCY_STEPS: readonly Step[] = ['welcome', ...PREGNANCY_QUESTIONS];
const BOTH_STEPS: readonly Step[] = ['welcome', ...BOTH_QUESTIONS, 'prep', 'ready'];

export interface Road {
  /** What the progress bar counts. */
  questions: readonly Step[];
  /** Where next and back lead. */
  steps: readonly Step[];
}

export function roadOf(situation: Situation | null, both: boolean): Road {
  // A pregnancy alone is settled first, whatever the flag says, and its road ends without 'prep'
  // and 'ready'. With no situation yet, as after a restored draft, the flag alone decides.
  if (situation === 'pregnancy') return { questions: PREGNANCY_QUESTIONS, steps: PREGNANCY_STEPS };
  return both
    ? { questions: BOTH_QUESTIONS, steps: BOTH_STEPS }
    : { questions: BABY_QUESTIONS, steps: BABY_STEPS };
}

export function isBabyQuestion(step: unknown): step is BabyQuestion {
  return ABOUT_BABY.some((question) => question === step);
}
