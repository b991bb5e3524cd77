import { epdsOutcome, epdsResult } from './epds';

test('the bands begin at 10 and 13', () => {
  expect([9, 10, 12, 13].map(epdsResult)).toEqual(['low', 'watch', 'watch', 'high']);
});

test.each([
  [0, true],
  [2, true],
  [3, false],
] as const)('answer %d to the last question counts for harm without the other nine: %s', (answer, harm) => {
  expect(epdsOutcome({ 10: answer })).toMatchObject({ missing: 9, band: null, harm });
});
