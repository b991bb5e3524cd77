/*
 * Makes ten days of feeds from the times in each row and checks how many days of a six-day period
 * count for an average, with loggedStretches finding the pauses and coveredDays fitting whole days
 * between them.
 */
import { at, bottleOf, eachDay } from '@tests/made-entries';

import { countDays, coveredDays, loggedStretches } from './covered-days';

/**
 * Three hours apart, also over midnight. Without a night the silence is 12 hours, less than the 15
 * of a pause. Without the morning too it is 18, which splits the period into 1 + 3 days.
 */
const HOURS = ['01:00', '04:00', '07:00', '10:00', '13:00', '16:00', '19:00', '22:00'];

/** Of six days, and by what is noted on each day of the month. */
test.each<[string, (day: number) => string[], number]>([
  ['two or three bottles beside the breast', (day) => ['08:00', '14:00', '20:00'].toSpliced(day % 4, 1), 6],
  [
    'an evening bottle, and three more on working days',
    (day) => (day % 7 < 5 ? ['09:00', '12:00', '15:00', '19:30'] : ['19:30']),
    6,
  ],
  ['lunch, and dinner on some days', (day) => (day % 3 ? ['12:00'] : ['12:00', '19:00']), 6],
  ['something every second day', (day) => (day % 2 ? ['10:00'] : []), 6],
  ['everything every second day', (day) => (day % 2 ? HOURS : []), 0],
  ['everything but a night', (day) => (day === 5 ? HOURS.slice(3) : HOURS), 6],
  ['everything but a night and its morning', (day) => (day === 5 ? HOURS.slice(5) : HOURS), 4],
  ['everything but a day', (day) => (day === 5 ? [] : HOURS), 3],
])('who notes %s has the averages of that', (_, timesOn, days) => {
  const entries = eachDay('09-01', 10, (day) =>
    timesOn(Number(day.slice(3))).map((time) => bottleOf(`${day} ${time}`, 90)),
  );
  const period = { from: at('09-03 00:00'), to: at('09-09 00:00') };
  const logged = loggedStretches(entries, 'feed', period, at('09-11 08:00').getTime());
  expect(countDays(coveredDays(logged, period))).toBe(days);
});
