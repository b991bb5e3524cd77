/*
 * Checks how entries become positions within a day, which days count towards the means, and how
 * days of 23 or 25 hours are measured. The tests run in the zone of Madrid, since the last of them
 * needs its clock changes.
 */
import { at, bottleOf, diaperOf, sleepOf } from '@tests/made-entries';
import { setTimeZone } from '@tests/time-zone';

import { dailyMeans, hoursSlept, weekChart } from './week-chart-days';

/**
 * Kept so that `afterAll` can put back the zone that was set before these tests.
 */
const zone = process.env.TZ;
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));

// Noon to the current 15:00 gives 0.5 to 0.625. The sleeps keep the order of the entries, so the
// running one comes first.
test('a night is drawn on both its days, and a running sleep up to now', () => {
  const entries = [
    sleepOf('09-02 12:00', null),
    sleepOf('09-01 18:00', '09-02 06:00', { wakings: [at('09-02 03:00').toISOString()] }),
    bottleOf('09-02 00:00', 90),
    diaperOf('09-01 12:00'),
  ];
  const days = weekChart(entries, at('09-01 00:00'), at('09-02 15:00').getTime());
  expect(days.slice(0, 3)).toMatchObject([
    { sleeps: [{ from: 0.75, to: 1 }], feeds: [], diapers: [0.5], wakings: [] },
    {
      sleeps: [
        { from: 0.5, to: 0.625 },
        { from: 0, to: 0.25 },
      ],
      feeds: [0],
      diapers: [],
      wakings: [0.125],
    },
    { sleeps: [], feeds: [] },
  ]);
  expect(dailyMeans(days)).toBeNull();
});

// Three sleeps of 45 minutes make 2.25 hours.
test('the means are of the days on which a kind was logged from end to end', () => {
  const logged = ['09-01', '09-02', '09-03', '09-06', '09-07'].flatMap((day) => [
    ...['01:00', '09:00', '17:00'].map((time) => sleepOf(`${day} ${time}`, `${day} ${time.slice(0, 2)}:45`)),
    ...(day > '09-02' ? [] : [bottleOf(`${day} 12:00`, 90)]),
  ]);
  // Of the 2nd alone it is known that sleep was logged before and after it.
  const means = dailyMeans(weekChart(logged, at('09-01 00:00'), at('09-07 20:00').getTime()));
  expect(means).toEqual({ hours: expect.closeTo(2.25), feeds: null, diapers: null });
});

// In March the seven hours on the clock are six real ones, so the sleep ends at 6 / 23 of the day.
test.each([
  ['03-29', 23, 6],
  ['10-25', 25, 8],
])('on %s, of %d hours, a sleep from midnight to seven has its real %d', (day, length, slept) => {
  const [first] = weekChart([sleepOf(`${day} 00:00`, `${day} 07:00`)], at(`${day} 00:00`));
  expect(first?.sleeps[0]?.to).toBeCloseTo(slept / length);
  expect(first && hoursSlept(first)).toBeCloseTo(slept);
});
