/*
 * Makes up a baby's diary in memory, as entries and photo records. For each day from the birth on,
 * one function lists what happens in hours from midnight, and the exported one turns that into
 * dated entries with ids, notes and photos. Both draw from one random sequence, so a call added,
 * dropped or moved changes what is drawn after it. The entries of a day are not in order of time.
 */
import type { EntryContent, Meal, Routine } from '@/data/entry/entry';
import type { ImportedEntry } from '@/data/records/entries';
import type { NewPhoto } from '@/data/records/photos';
import { uuidFromKey } from '@/data/records/uuid-from-key';
import { addDays, HOUR, startOfDay } from '@/data/time/dates';
import { seededRandom } from '@tests/seeded-random';

/** Hours from midnight; without `to` it happens at one moment. */
type Moment = EntryContent & { from: number; to?: number };

const MEALS: readonly [Meal, number][] = [
  ['breakfast', 8.5],
  ['lunch', 13],
  ['snack', 16.5],
  ['dinner', 19.5],
];
/**
 * Pairs rather than a record, because teeth, play and walk come more than once a day. Hours are
 * decimal: 8.2 is 08:12.
 */
const ROUTINES: readonly [Routine, number][] = [
  ['teeth', 8],
  ['vitamin', 8.2],
  ['play', 10],
  ['walk', 11],
  ['tummyTime', 12],
  ['play', 15],
  ['walk', 17.5],
  ['play', 18],
  ['bath', 19],
  ['story', 19.8],
  ['teeth', 20],
];
const FOODS = ['banana', 'carrot', 'chicken', 'lentils', 'rice', 'yogurt', 'pear', 'egg'];

/**
 * The diary of parents who write everything down: three years hold about 40,000 entries and 2,000 photos.
 * The same days give the same diary every time.
 */
export function sampleDiary(birth: Date, days: number): { entries: ImportedEntry[]; photos: NewPhoto[] } {
  // The number of days is the seed, so a longer diary is not a shorter one with days added.
  const random = seededRandom(days);
  const entries: ImportedEntry[] = [];
  const photos: NewPhoto[] = [];
  for (let day = 0; day < days; day++) {
    const midnight = addDays(startOfDay(birth), day).getTime();
    for (const { from, to = from, ...content } of momentsOf(day, random)) {
      // The key is the entry's place in the list: it can't repeat within a diary, but two diaries
      // share their keys.
      const id = uuidFromKey(`sample:${entries.length}`);
      // Up to 24 minutes, added to start and end alike, so a nap of 1.2 hours keeps its 72
      // minutes.
      const late = random() * 0.4;
      entries.push({
        ...content,
        id,
        startedAt: new Date(midnight + (from + late) * HOUR),
        endedAt: new Date(midnight + (to + late) * HOUR),
        note: random() < 0.05 ? 'Grandma was here' : null,
      });
      if (content.kind === 'firsts') {
        photos.push({ entryId: id, localName: `${id}.jpg`, width: 3000, height: 4000 });
        // With one "firsts" a day this makes 1.8 photos a day on average, or about 1,970 in 1,095
        // days.
        if (random() < 0.8) photos.push({ entryId: id, localName: `${id}-2.jpg`, width: 3000, height: 4000 });
      }
    }
  }
  return { entries, photos };
}

function momentsOf(day: number, random: () => number): Moment[] {
  const month = day / 30.4;
  const upTo = (most: number) => Math.ceil(random() * most);
  // Spaces the moments evenly from 7:00 and ends before 20:00: four of them start at 7, 10.25,
  // 13.5 and 16.75.
  const spread = (count: number, moment: (from: number) => Moment) =>
    Array.from({ length: count }, (_, index) => moment(7 + (index * 13) / count));

  const moments: Moment[] = [
    { kind: 'sleep', from: 20.5, to: 31, data: { place: 'crib', fellAsleep: 'arms' } },
    { kind: 'firsts', from: 18, data: { title: `Day ${day}` } },
    ...ROUTINES.map(([routine, from]): Moment => ({ kind: 'routine', from, data: { routine } })),
    ...spread(month < 6 ? 4 : 2, (from) => ({ kind: 'sleep', from, to: from + 1.2, data: {} })),
    ...spread(month < 6 ? 9 : 8, (from) => ({
      kind: 'diaper',
      from,
      data: random() < 0.6 ? { wet: true, dirty: false } : { wet: true, dirty: true, color: 'yellow' },
    })),
    ...spread(month < 6 ? 5 : 3, (from) => ({
      kind: 'feed',
      from,
      to: from + 0.3,
      data: { method: 'breast', leftSeconds: 60 * upTo(12), rightSeconds: 60 * upTo(12), lastSide: 'left' },
    })),
    ...spread(5, (from) => ({
      kind: 'feed',
      from,
      data: { method: 'bottle', breastMilkMl: 0, formulaMl: 30 * upTo(7) },
    })),
  ];
  if (month < 12) {
    moments.push(
      ...spread(3, (from): Moment => {
        // Without `as const` the mode would widen to a plain string and no longer fit the entry's
        // type.
        const data = { mode: 'sides', leftMl: 10 * upTo(8), rightMl: 10 * upTo(8), totalMl: 0 } as const;
        return { kind: 'pump', from, to: from + 0.3, data };
      }),
    );
  }
  if (month >= 5) {
    for (const [meal, from] of MEALS) {
      // Each food has a chance of its own, so now and then a meal has none.
      const foods = FOODS.filter(() => random() < 0.3);
      moments.push({ kind: 'feed', from, data: { method: 'solids', meal, foods, customFoods: [] } });
    }
  }
  if (day % 15 === 0) {
    moments.push({ kind: 'growth', from: 9, data: { weightG: 3300 + 11 * day, lengthMm: 500 + day } });
  }
  if (day % 4 === 0) {
    // From 36.1 to 39.0 in steps of a tenth.
    const temperatureC = 36 + upTo(30) / 10;
    moments.push({
      kind: 'health',
      from: 20,
      data: { type: 'doctor', temperatureC, medicines: ['paracetamol'], customMedicines: [] },
    });
  }
  return moments;
}
