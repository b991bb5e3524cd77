import { type PickedTime, turnWheels } from './picked-time';

const at = (text: string) => new Date(`2026-03-${text}:00`);
const NIGHT = ['13T21:00', '14T04:30'] as const;

/** Each turn is what the wheels show then: the hour or the minute is another one. */
test.each([
  [
    'a time before midnight, just after it',
    '14T00:10',
    ['01T00:00', '14T00:10'],
    ['23:10', '23:50'],
    '13T23:50',
  ],
  ['a minute of the hour before', '14T09:05', ['01T00:00', '14T09:05'], ['09:50'], '14T08:50'],
  [
    'that minute, and then an earlier hour',
    '14T09:05',
    ['01T00:00', '14T09:05'],
    ['09:50', '07:50'],
    '14T07:50',
  ],
  ['a minute that was passed by', '14T09:05', ['01T00:00', '14T09:05'], ['09:50', '08:03'], '14T09:03'],
  ['a slip of the thumb', '14T09:05', ['01T00:00', '14T09:05'], ['09:08'], '14T09:05'],
  ['the small hours of a night', '13T22:53', NIGHT, ['02:53', '02:10'], '14T02:10'],
  ['an hour that the night did not have', '13T22:53', NIGHT, ['12:53'], '13T21:00'],
  ['a time within the limits', '13T22:53', NIGHT, ['23:53'], '13T23:53'],
])('the wheels reach %s', (_, opened, [minimum, maximum], turns, result) => {
  const start: PickedTime = { time: at(opened), put: at(opened) };
  const picked = turns.reduce((before, turn) => {
    const [hours, minutes] = turn.split(':').map(Number);
    return turnWheels(before, hours!, minutes!, at(minimum), at(maximum));
  }, start);
  expect(picked.time).toEqual(at(result));
});
