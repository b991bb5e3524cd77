/** The Edinburgh Postnatal Depression Scale. Questions and answers stand in the published order, which the points follow. */
export const EPDS_QUESTIONS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
export const EPDS_ANSWERS = [0, 1, 2, 3] as const;

export type EpdsQuestion = (typeof EPDS_QUESTIONS)[number];
export type EpdsAnswer = (typeof EPDS_ANSWERS)[number];
export type EpdsAnswers = Partial<Record<EpdsQuestion, EpdsAnswer>>;
export type EpdsBand = 'low' | 'watch' | 'high';

const RISING = [0, 1, 2, 3] as const;
const FALLING = [3, 2, 1, 0] as const;
const SELF_HARM = 10;

/** The points of each question's answers. */
export const EPDS_SCORES = {
  1: RISING,
  2: RISING,
  3: FALLING,
  4: RISING,
  5: FALLING,
  6: FALLING,
  7: FALLING,
  8: FALLING,
  9: FALLING,
  10: FALLING,
} as const;

export function epdsResult(total: number): EpdsBand {
  if (total >= 13) return 'high';
  return total >= 10 ? 'watch' : 'low';
}

/**
 * There is no band while a question is left. Nor is there one for somebody who has thought of harming themselves, unless
 * it is the highest: the others would say that all is calm, or that help can wait for weeks.
 */
export function epdsOutcome(answers: EpdsAnswers) {
  function pointsOf(question: EpdsQuestion): number {
    const answer = answers[question];
    return answer === undefined ? 0 : EPDS_SCORES[question][answer];
  }
  const missing = EPDS_QUESTIONS.filter((question) => answers[question] === undefined).length;
  const total = EPDS_QUESTIONS.reduce((sum, question) => sum + pointsOf(question), 0);
  const harm = pointsOf(SELF_HARM) > 0;
  const band = epdsResult(total);
  return { missing, total, harm, band: missing > 0 || (harm && band !== 'high') ? null : band };
}
