/*
 * Checks the tools and their order at 27, 28 and 36 completed weeks.
 */
import { stageTools } from './pregnancy-stage';

test.each([
  [27, true, 'checkups weight symptoms belly'],
  [28, false, 'movements contractions list?list=bag'],
  [36, true, 'checkups movements contractions list?list=bag'],
  [36, false, 'movements contractions list?list=bag born'],
])('after %i weeks, a check-up upcoming: %s', (weeks, upcoming, screens) => {
  // In the third case the birth would be fifth, so it is missing.
  expect(stageTools(weeks, upcoming).map(({ href }) => href)).toEqual(
    screens.split(' ').map((screen) => `/pregnancy/${screen}`),
  );
});
