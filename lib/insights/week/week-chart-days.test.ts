import { at, bottleOf, diaperOf, sleepOf } from '@tests/made-entries';
import { setTimeZone } from '@tests/time-zone';

import { dailyMeans, hoursSlept, weekChart } from './week-chart-days';

const zone = process.env.TZ;
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));

test('a night is drawn on both its days, a running sleep up to now, and only whole days are in the mean', () => {
  const entries = [
    sleepOf('09-02 12:00', null),
    sleepOf('09-01 18:00', '09-02 06:00', { wakings: [at('09-02 03:00').toISOString()] }),
    bottleOf('09-02 00:00', 90),
    diaperOf('09-01 12:00'),
  ];
  const starts = ['09-01', '09-02', '09-03'].map((day) => at(`${day} 00:00`));
  const days = weekChart(entries, starts, at('09-02 15:00').getTime());
  expect(days).toMatchObject([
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
  // The diary begins at noon of the first day, and the third is empty.
  const later = weekChart(entries.slice(1), starts, at('09-05 08:00').getTime());
  expect(dailyMeans(later)).toEqual({ hours: 6, feeds: 1, diapers: 0 });
  expect(dailyMeans(days)).toBeNull();
});

test.each([
  ['03-29', 23, 6],
  ['10-25', 25, 8],
])('on %s, of %d hours, a sleep from midnight to seven has its real %d', (day, length, slept) => {
  const days = weekChart([sleepOf(`${day} 00:00`, `${day} 07:00`)], [at(`${day} 00:00`)]);
  expect(days[0]?.sleeps[0]?.to).toBeCloseTo(slept / length);
  expect(days.map(hoursSlept)).toEqual([expect.closeTo(slept)]);
});
