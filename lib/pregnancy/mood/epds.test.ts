/*
 * Checks where the bands begin, and that a thought of harm withholds any band but the highest.
 */
import { EPDS_ANSWERS, EPDS_QUESTIONS, EPDS_SCORES, type EpdsAnswers, epdsOutcome, epdsResult } from './epds';

test('the bands begin at 10 and 13', () => {
  expect([9, 10, 12, 13].map(epdsResult)).toEqual(['low', 'watch', 'watch', 'high']);
});

// The last question falls: its answers 0 to 3 give 3, 2, 1 and 0 points, so only answer 3 is free
// of harm.
test.each([
  [0, true],
  [2, true],
  [3, false],
] as const)('answer %d to the last question counts for harm without the other nine: %s', (answer, harm) => {
  expect(epdsOutcome({ 10: answer })).toMatchObject({ missing: 9, band: null, harm });
});

test.each([
  [0, 9, 'low'],
  [0, 12, 'watch'],
  [1, 9, null],
  [1, 10, null],
  [1, 12, null],
  [1, 13, 'high'],
])('with %d for thoughts of harm, a total of %d has the band %s', (harm, total, band) => {
  // The first nine in turn, three points each until the total is reached.
  const answers: EpdsAnswers = { 10: harm ? 2 : 3 };
  let left = total - harm;
  for (const question of EPDS_QUESTIONS.slice(0, 9)) {
    // With 12 left, four questions take three points each and the other five none. The answer is
    // then searched by its points, since three of them are answer 3 to question 1 but answer 0 to
    // question 3.
    const points = Math.min(3, left);
    left -= points;
    answers[question] = EPDS_ANSWERS.find((answer) => EPDS_SCORES[question][answer] === points);
  }
  expect(epdsOutcome(answers)).toEqual({ missing: 0, total, harm: harm > 0, band });
});
