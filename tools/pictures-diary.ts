import type { EntryContent, Meal } from '@/data/entry/entry';
import { seededRandom } from '@tests/seeded-random';

import { DAY, HOUR, type SeedEntry } from '../tests/browser/support/seed.ts';

/** Hours from midnight; without `to` it happens at one moment. */
type Moment = EntryContent & { from: number; to?: number };

export const VERA = { name: 'Vera', sex: 'girl', birthDate: '2026-02-03T09:20+01:00' } as const;

/** The midnight with which the diary's last day begins. */
const LAST_DAY = Date.parse('2026-09-16T00:00+02:00');
/** Since she was six months old. */
const DAYS = 45;

/** In the order in which she met them. */
// prettier-ignore
const FOODS = [
  'banana', 'carrot', 'avocado', 'sweetPotato', 'pear', 'oats', 'broccoli', 'chicken', 'peach', 'lentils', 'egg',
  'pumpkin', 'hake', 'rice', 'mango', 'zucchini', 'peas', 'turkey', 'plum', 'pasta',
];

/** Her age in days, grams and millimetres. */
const MEASUREMENTS = [
  [0, 3280, 495],
  [14, 3610, 515],
  [31, 4290, 540],
  [61, 5310, 575],
  [92, 6020, 603],
  [122, 6690, 627],
  [153, 7150, 646],
  [183, 7620, 664],
  [221, 8110, 684],
] as const;

/** A time on the diary's last day, in hours from midnight. */
export const onLastDay = (hours: number) => new Date(LAST_DAY + hours * HOUR);

/** Vera's last weeks as they stand at this time, at seven months: a sleep that hasn't ended by then is running. */
export function diaryAt(now: Date): SeedEntry[] {
  const random = seededRandom(7);
  const entries = MEASUREMENTS.map(([age, weightG, lengthMm]): SeedEntry => {
    const startedAt = new Date(Date.parse(VERA.birthDate) + age * DAY);
    return { kind: 'growth', data: { weightG, lengthMm }, startedAt };
  });
  for (let day = 1; day <= DAYS; day++) {
    const timeOf = (hours: number) => onLastDay(24 * (day - DAYS) + hours);
    for (const { from, to = from, ...content } of momentsOf(day, random)) {
      const [startedAt, end] = [timeOf(from), timeOf(to)];
      if (startedAt <= now) entries.push({ ...content, startedAt, endedAt: end <= now ? end : null });
    }
  }
  return entries;
}

function momentsOf(day: number, random: () => number): Moment[] {
  // A whole day is early or late, and each thing in it a little on its own.
  const shift = 0.6 * (random() - 0.5);
  const around = (hour: number) => hour + shift + 0.3 * (random() - 0.5);
  const minutes = (least: number, most: number) => 60 * Math.round(least + random() * (most - least));
  const sometimes = (moment: Moment) => (random() < 0.5 ? [moment] : []);
  const known = FOODS.slice(0, Math.ceil(day / 2));

  const sleep = (from: number, to: number): Moment => ({ kind: 'sleep', from, to, data: { place: 'crib' } });
  const diaper = (from: number): Moment => ({
    kind: 'diaper',
    from,
    data: { wet: true, dirty: random() < 0.3 },
  });
  function breast(from: number): Moment {
    const [leftSeconds, rightSeconds] = [minutes(5, 10), minutes(4, 9)];
    const to = from + (leftSeconds + rightSeconds) / 3600;
    return {
      kind: 'feed',
      from,
      to,
      data: { method: 'breast', leftSeconds, rightSeconds, lastSide: 'right' },
    };
  }
  function meal(meal: Meal, from: number, foods: string[]): Moment {
    return { kind: 'feed', from, data: { method: 'solids', meal, foods, customFoods: [] } };
  }

  return [
    sleep(around(9.5), around(10.6)),
    sleep(around(13.4), around(15)),
    sleep(around(20.2), 30.4 + 0.5 * random()),
    ...[7.3, 11, 15.5, 19.5].map(around).map(breast),
    ...[7.8, 11.5, 13, 16, 19.1].map(around).map(diaper),
    ...sometimes(breast(around(18))),
    ...sometimes(diaper(around(9.1))),
    ...sometimes(diaper(around(17.6))),
    meal('lunch', around(12.4), known.slice(-2)),
    meal('snack', around(17), ['banana']),
    { kind: 'routine', from: around(8.5), data: { routine: 'vitamin' } },
    { kind: 'routine', from: around(18.7), data: { routine: 'bath' } },
  ];
}
