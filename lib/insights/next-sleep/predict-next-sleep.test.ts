/*
 * Checks the sleep prediction against made-up diaries whose gaps between sleeps are known exactly.
 * Each test builds sleeps by wall clock in a fixed time zone, passes them through `told`, and
 * compares one string that holds kind, time, window, usual time awake and number of samples. The
 * cases cover the choice between nap and night, too little data, the limit of two weeks, midnight
 * and clock changes.
 */
import type { Entry } from '@/data/entry/entry';
import { DEFAULT_NIGHT_HOURS, type NightHours } from '@/ui/theme/night';
import { at, eachDay, sleepOf } from '@tests/made-entries';
import { setTimeZone } from '@tests/time-zone';

import { clockMinutes, clockText } from '../clock-minutes';
import { predictNextSleep } from './predict-next-sleep';

const zone = process.env.TZ;
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));

/** Awake for two hours before the first nap, three before the second, and four and a half before the night. */
const usualDays = (first: string, days: number) =>
  eachDay(first, days, (day, next) => [
    sleepOf(`${day} 09:00`, `${day} 10:30`),
    sleepOf(`${day} 13:30`, `${day} 15:00`),
    sleepOf(`${day} 19:30`, `${next} 07:00`),
  ]);

/**
 * Reverses the list it is given in place, so that the sleeps arrive latest first and the sorting
 * in the prediction is tested too.
 */
function told(entries: Entry[], now: string, nightHours: NightHours = DEFAULT_NIGHT_HOURS): string | null {
  const next = predictNextSleep(entries.reverse(), at(now).getTime(), nightHours);
  if (!next) return null;
  const [time, from, to] = [next.at, next.from, next.to].map((date) => clockText(clockMinutes(date)));
  return `${next.kind} ${time} (${from}–${to}) after ${next.windowSeconds / 60} min, of ${next.samples}`;
}

// The windows are rounded outwards to five minutes: 13:07 give or take 15 minutes is 12:52 to
// 13:22, which becomes 12:50–13:25. Eleven samples are five first naps and six second ones, as the
// very first nap has no waking before it. Naps that end at 12:00 would put the night at 16:30, but
// it may come no more than 90 minutes before the usual 19:30, hence 18:00.
test.each<[string, [string, string | null][], string | null]>([
  ['the first nap goes by other first naps', [], 'nap 09:00 (08:45–09:15) after 120 min, of 11'],
  ['the second by other second ones', [['09:00', '10:07']], 'nap 13:07 (12:50–13:25) after 180 min, of 12'],
  [
    'after as many naps as usual comes the night',
    [
      ['09:00', '10:30'],
      ['13:30', '15:20'],
    ],
    'night 19:50 (19:35–20:05) after 270 min, of 6',
  ],
  [
    'an early end of the naps is pulled towards the usual bedtime',
    [
      ['09:00', '10:00'],
      ['11:00', '12:00'],
    ],
    'night 18:00 (17:45–18:15) after 270 min, of 6',
  ],
  [
    'a nap that would fall into the night is the night',
    [['15:00', '16:10']],
    'night 20:40 (20:25–20:55) after 270 min, of 6',
  ],
  [
    'no window begins before the baby woke',
    [
      ['09:00', '10:30'],
      ['18:30', '21:32'],
    ],
    'night 21:32 (21:32–21:50) after 270 min, of 6',
  ],
  ['nothing while a sleep runs', [['09:00', null]], null],
])('%s', (_, today, expected) => {
  const naps = today.map(([from, to]) => sleepOf(`09-07 ${from}`, to && `09-07 ${to}`));
  expect(told([...usualDays('09-01', 6), ...naps], '09-07 22:00')).toBe(expected);
});

test('after a night that nobody logged, the first nap is the first again', () => {
  const days = usualDays('09-01', 6);
  const naps = [sleepOf('09-07 09:00', '09-07 10:07')];
  // The 18 hours since 15:00 the day before are too long for a nap gap, so the nap at 09:00 adds
  // no sample.
  expect(told([...days.slice(0, -1), ...naps], '09-07 11:12')).toBe(
    'nap 13:07 (12:50–13:25) after 180 min, of 11',
  );
  const nextDay = [sleepOf('09-07 13:30', '09-07 15:00'), sleepOf('09-07 19:30', '09-08 07:00')];
  expect(told([...days.slice(0, -1), ...naps, ...nextDay], '09-08 08:00')).toMatch(/^nap 09:00 /);
});

test('too few naps of one place fall back on all naps, and too few of those tell nothing', () => {
  // Three gaps of three hours and two of two: a median of three, and quartiles an hour apart.
  expect(told(usualDays('09-01', 3), '09-04 08:00')).toBe('nap 10:00 (09:30–10:30) after 180 min, of 5');
  // Two days hold three nap gaps and two nights, below the least of five and of three.
  expect(told(usualDays('09-01', 2), '09-03 08:00')).toBeNull();
  expect(told([], '09-03 08:00')).toBeNull();
});

// A sleep exactly 14 days old is left out. Without the nap of 09-01 09:00 only four nap gaps
// remain, one too few.
test('only two weeks count', () => {
  expect(told(usualDays('09-01', 3), '09-15 08:59')).not.toBeNull();
  expect(told(usualDays('09-01', 3), '09-15 09:00')).toBeNull();
});

// The 20 minutes awake from 23:00 are just long enough to count as a gap, so only the rule about
// waking at night keeps the samples at four.
test('going back to sleep in the night begins no second night', () => {
  const broken = eachDay('09-01', 4, (day, next) => [
    sleepOf(`${day} 13:00`, `${day} 15:00`),
    sleepOf(`${day} 19:30`, `${day} 23:00`),
    sleepOf(`${day} 23:20`, `${next} 06:00`),
  ]);
  const nap = sleepOf('09-05 13:00', '09-05 15:00');
  expect(told([...broken, nap], '09-05 16:00')).toBe('night 19:30 (19:15–19:45) after 270 min, of 4');
});

test('bedtimes on both sides of midnight have their middle there', () => {
  const nights = [
    ['09-01 23:30', '09-02'],
    ['09-03 00:30', '09-03'],
    ['09-04 00:00', '09-04'],
  ] as const;
  const sleeps = nights.flatMap(([from, day]) => [
    sleepOf(from, `${day} 08:00`),
    sleepOf(`${day} 15:00`, `${day} 18:00`),
  ]);
  const entries = [
    sleepOf('09-01 15:00', '09-01 18:00'),
    ...sleeps.slice(0, -1),
    sleepOf('09-04 12:00', '09-04 13:00'),
  ];
  // Six hours after 13:00 is 19:00, which is moved to 90 minutes before the usual midnight. As
  // plain minutes of the day, 1410, 30 and 0 would have their median at 00:30 and give 23:00.
  expect(told(entries, '09-04 14:00')).toBe('night 22:30 (22:15–22:45) after 360 min, of 3');
});

test.each([
  ['forward', '03-23', '03-29'],
  ['back', '10-19', '10-25'],
])('the usual bedtime is that of the wall clock on the day it goes %s', (_, first, day) => {
  const naps = [sleepOf(`${day} 09:00`, `${day} 10:00`), sleepOf(`${day} 11:00`, `${day} 12:00`)];
  // Adding 19 and a half hours to midnight would be an hour off on these days, and so would the
  // 18:00 that follows from the usual 19:30.
  expect(told([...usualDays(first, 6), ...naps], `${day} 12:30`)).toMatch(/^night 18:00 /);
});

test('without night hours, a long sleep in the evening is still the night', () => {
  const naps = [sleepOf('09-07 09:00', '09-07 10:30'), sleepOf('09-07 13:30', '09-07 15:00')];
  // Bedtime is then recognised by length and hour alone: at least four hours, begun from 15:00 on
  // or before 04:00.
  expect(told([...usualDays('09-01', 6), ...naps], '09-07 16:00', { start: 7, end: 7 })).toMatch(
    /^night 19:30 /,
  );
});
