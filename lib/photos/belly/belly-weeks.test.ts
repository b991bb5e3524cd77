/*
 * Pins down which weeks the belly wall shows and what date a photo gets when it is added on time,
 * late or early. The dates are checked in one fixed time zone, which is put back afterwards.
 */
import { setTimeZone } from '@tests/time-zone';

import { bellyPhotoDate, bellyWeeks } from './belly-weeks';

test.each([
  [12, [5, 5, 9, 3], [5, 8, 9, 10, 11, 12], []],
  [13, [5], [5, 8, 9, 10, 11, 12, 13], [14, 15]],
  [6, [5, 7], [5], []],
  [6, [], [], []],
  [8, [], [8], [9, 10]],
])('week %i with photos in %j', (current, early, open, soon) => {
  // Lines hold three: in week 13 seven weeks are open, so two more fill the third line.
  expect(bellyWeeks(current, 3, early)).toEqual({ open, soon });
});

test('no week comes after the 42nd', () => {
  expect([bellyWeeks(41, 3).soon, bellyWeeks(42, 3).soon]).toEqual([[42], []]);
});

describe('the date of a photo', () => {
  const zone = process.env.TZ;
  beforeAll(() => setTimeZone('Europe/Madrid'));
  afterAll(() => setTimeZone(zone));

  // Madrid's clocks go forward on 29 March 2026, between week 13 and the due date, so counting
  // back in plain hours would miss midnight.
  test.each([
    ['the current week', 29, '2026-07-10T09:00'],
    ['an earlier week', 20, '2026-05-08T00:00'],
    ['a week before the clocks went forward', 13, '2026-03-20T00:00'],
    ['a week that is still to come', 35, '2026-07-10T09:00'],
  ])('of %s', (_, week, date) => {
    const [due, now] = [new Date('2026-10-01T12:00'), new Date('2026-07-10T09:00')];
    expect(bellyPhotoDate(due, week, 29, now)).toEqual(new Date(date));
  });
});
