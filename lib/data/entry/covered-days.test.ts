import { at, bottleOf, diaperOf, eachDay, sleepOf } from '@tests/made-entries';

import { countDays, coveredDays, type DailyKind, loggedStretches } from './covered-days';
import type { Entry } from './entry';

const HOURS = ['01', '04', '07', '10', '13', '16', '19', '22'];
const bottles = (keep: (day: string, hour: string) => boolean) =>
  eachDay('09-01', 10, (day) =>
    HOURS.filter((hour) => keep(day, hour)).map((hour) => bottleOf(`${day} ${hour}:00`, 90)),
  );
const oneNight = bottles((day, hour) => !(day === '09-05' && hour < '08'));
const noNights = bottles((_, hour) => hour > '08');
/** Changed early in the evening, and late on some mornings. */
const diapers = eachDay('09-01', 10, (day) =>
  [Number(day.slice(3)) % 3 === 0 ? '10:00' : '08:00', '13:00', '18:30'].map((time) =>
    diaperOf(`${day} ${time}`),
  ),
);
/** With a last bottle only on some evenings. */
const someEvenings = eachDay('09-01', 10, (day) =>
  ['07:00', '12:00', ...(Number(day.slice(3)) % 3 === 0 ? [] : ['19:00'])].map((time) =>
    bottleOf(`${day} ${time}`, 150),
  ),
);
/** Without a nap on every third day, and so awake for thirteen hours. */
const nights = eachDay('09-01', 10, (day, next) => [
  ...(Number(day.slice(3)) % 3 === 0 ? [] : [sleepOf(`${day} 13:00`, `${day} 14:00`)]),
  sleepOf(`${day} 20:00`, `${next} 07:00`),
]);

test.each<[string, DailyKind, Entry[], string, number]>([
  ['a night without milk at seven weeks was not logged', 'feed', oneNight, '2026-07-15', 4],
  ['at ten weeks it may have been one', 'feed', oneNight, '2026-06-25', 6],
  ['nights that are never logged are left to who logs', 'feed', noNights, '2026-07-15', 6],
  ['a day without a nap at a year was not logged', 'sleep', nights, '2025-09-01', 4],
  ['at twenty months it was one', 'sleep', nights, '2025-01-01', 6],
  ['a toddler’s evening without milk leaves out no day', 'feed', someEvenings, '2024-09-01', 6],
  ['a toddler’s late first diaper leaves out no day', 'diaper', diapers, '2024-09-01', 6],
])('%s', (_, kind, entries, born, days) => {
  const period = { from: at('09-03 00:00'), to: at('09-09 00:00') };
  const logged = loggedStretches(entries, kind, period, at('09-11 08:00').getTime(), new Date(born));
  expect(countDays(coveredDays(logged, period))).toBe(days);
});
