/*
 * Checks when visits and appointments are reminded of, with the moment of looking passed in as
 * now. The functions count in local days, so the zone is set to Madrid for all tests and put back
 * afterwards.
 */
import { buildSchedule } from '@/health/calendar/schedule';
import { doctorEntry } from '@tests/health-entries';
import { setTimeZone } from '@tests/time-zone';

import { planSystemReminders, visitReminders } from './reminder-times';

const zone = process.env.TZ;
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));

/**
 * In UTC and cut to the minute: ten o'clock in Madrid reads 09:00 in winter and 08:00 in summer.
 */
const times = (reminders: { at: number }[]) =>
  reminders.map(({ at }) => new Date(at).toISOString().slice(0, 16));

// The clocks go forward in the night before 28 March 2027, and back in that before 31 October.
test.each([
  ['2027-03-28T10:00+02:00', '2027-03-20', ['2027-03-27T09:00', '2027-03-28T07:00']],
  ['2027-03-29T00:30+02:00', '2027-03-20', ['2027-03-28T08:00', '2027-03-28T21:30']],
  ['2027-10-31T23:30+01:00', '2027-10-20', ['2027-10-30T08:00', '2027-10-31T21:30']],
  // What was due is still true: until the day has begun, and until it is time.
  ['2027-05-12T09:00+02:00', '2027-05-11T11:00+02:00', ['2027-05-11T08:00', '2027-05-12T06:00']],
  ['2027-05-12T09:00+02:00', '2027-05-12T08:30+02:00', ['2027-05-12T06:00']],
  ['2027-05-12T09:00+02:00', '2027-05-12T09:00+02:00', []],
  ['2027-05-12T09:00+02:00', '2027-03-12', []],
  ['not a time', '2027-03-12', []],
])('an appointment at %s, seen from %s', (nextVisit, now, expected) => {
  // A bare date is midnight in UTC. From 12 March to 12 May is over 61 days, beyond the horizon of
  // 60, so that row expects nothing.
  expect(times(visitReminders([doctorEntry(new Date(now), { nextVisit })], Date.parse(now)))).toEqual(
    expected,
  );
});

test('the open visits of the next sixty days, at ten on the day before whatever the clocks do', () => {
  const birth = new Date('2027-02-28T12:00+01:00');
  const now = Date.parse('2027-03-09T11:00+01:00');
  // The entry marks the two months' check-up as done, which leaves only its vaccines, due on 28
  // April.
  const schedule = buildSchedule(birth, [doctorEntry(birth, { checkup: 2 })], now);
  const planned = planSystemReminders(schedule, [], now);
  expect(planned.map(({ id }) => id)).toEqual(['checkup-1', 'vaccines-2']);
  expect(times(planned)).toEqual(['2027-03-27T09:00', '2027-04-27T08:00']);
});

test('what was said on the eve of a visit is over once its day has begun', () => {
  const birth = new Date('2027-02-28T22:00+01:00');
  const schedule = buildSchedule(birth, [], Date.parse('2027-04-27T11:00+02:00'));
  const planned = (now: string) => planSystemReminders(schedule, [], Date.parse(now)).map(({ id }) => id);
  // The reminder's own time, ten that morning, has long passed, but 28 April has not begun, so
  // "tomorrow" is still right.
  expect(planned('2027-04-27T23:30+02:00')).toContain('vaccines-2');
  expect(planned('2027-04-28T07:00+02:00')).not.toContain('vaccines-2');
});
