/*
 * Pins down which day an address means, where things land on the strip, and whose logs count. The
 * clock is fixed at 18:00 on one day, and positions are fractions of that day's 24 hours.
 */
import { at, bottleOf, diaperOf, entryOf, sleepOf } from '@tests/made-entries';

import { dayOf, dayStartOf, stripOf } from './day';

const now = at('09-16 18:00').getTime();
const today = at('09-16 00:00').getTime();

// '1e99' is beyond what a Date can hold, whereas '8e15' is a valid Date whose year has more than
// four digits.
test.each([undefined, '', 'soon', '1e99', '8e15'])('the day %j is today', (day) => {
  expect(dayStartOf(day, now)).toBe(today);
});

test('the strip holds only what lies in the day', () => {
  const entries = [
    sleepOf('09-16 12:00', null),
    diaperOf('09-16 06:00'),
    bottleOf('09-16 03:00', 90),
    entryOf(
      { kind: 'feed', data: { method: 'breast', leftSeconds: 1200, rightSeconds: 0 } },
      '09-15 23:50',
      '09-16 00:10',
    ),
    sleepOf('09-15 21:00', '09-16 06:00'),
  ];
  // The open sleep runs from 12:00 to now, 6 of 24 hours, hence 0.25. The night's sleep is cut at
  // midnight, but the feed begun at 23:50 gets no dot. Sleeps come out oldest first although they
  // went in newest first.
  expect(stripOf(dayOf({ name: 'Vera', birthDate: at('09-01 12:00') }, entries, today, now))).toEqual({
    sleeps: [
      { from: 0, length: 0.25 },
      { from: 0.5, length: 0.25 },
    ],
    feed: [0.125],
    diaper: [0.25],
  });
});

test("the mother's own logs of the day of the birth are not on the baby's card", () => {
  const mood = entryOf(
    { kind: 'pregnancy', data: { type: 'symptoms', symptoms: [], mood: 1 } },
    '09-16 02:00',
  );
  const { entries } = dayOf(
    { name: 'Vera', birthDate: at('09-16 04:00') },
    [diaperOf('09-16 06:00'), mood],
    today,
    now,
  );
  // The mood was logged at 02:00 on the same day, so its kind and not its time keeps it out.
  expect(entries.map(({ kind }) => kind)).toEqual(['diaper']);
});
