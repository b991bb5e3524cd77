/*
 * Checks which celebrations and which app icon a day brings, for a born child and for a pregnancy.
 * Most cases go through `todayOf`, which fills in an uneventful day, so a test names just what
 * matters to it. The sleep record and the special days are also asked directly, for their exact
 * limits. Times are local ones in Madrid, since several limits hang on the calendar day and on the
 * changes of the clocks.
 */
import type { Entry, FirstsData } from '@/data/entry/entry';
import { at, eachDay, entryOf, sleepOf } from '@tests/made-entries';
import { setTimeZone } from '@tests/time-zone';

import { sleepRecord } from './sleep-record';
import { specialDay } from './special-day';
import { type BabyDay, pregnancyToday, today } from './today';

const zone = process.env.TZ;
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));

function todayOf(birth: string, now: string, more: Partial<BabyDay> = {}) {
  const plain = {
    gestationWeeks: null,
    entries: [],
    streak: 0,
    lang: 'es' as const,
    newAchievements: [],
    night: false,
  };
  // `more` is spread last, so it can replace the defaults and even `now`, which the icon test
  // uses.
  return today({ ...plain, birth: new Date(birth), now: new Date(now), ...more });
}

const keysOf = ({ celebrations }: ReturnType<typeof today>) => celebrations.map(({ key }) => key);
/**
 * One-hour naps fill up the number of sleeps that a record needs, and are too short to be one.
 */
const naps = (count: number) => eachDay('09-01', count, (day) => [sleepOf(`${day} 10:00`, `${day} 11:00`)]);

// A birth on the 31st is celebrated on the last day of a shorter month: 28 February, but not in
// 2024, which has a 29th. Months stop after the first year and years after the fifth. The
// hundredth day is counted by calendar: from 1 January 23:30 to 11 April 00:10 not even 99 times
// 24 hours go by, and from 1 August to 9 November more than 101.
test.each([
  ['2026-01-31T18:00', '2026-01-31T20:00', []],
  ['2026-01-31T18:00', '2026-02-28T00:00', ['month-1']],
  ['2026-01-31T18:00', '2026-03-03T12:00', []],
  ['2026-01-31T18:00', '2026-03-31T23:59', ['month-2']],
  ['2024-01-31T18:00', '2024-02-28T12:00', []],
  ['2024-02-29T18:00', '2025-02-28T08:00', ['year-1']],
  ['2024-02-29T18:00', '2028-02-29T08:00', ['year-4']],
  ['2025-03-15T12:00', '2026-04-15T12:00', []],
  ['2025-03-15T12:00', '2030-03-15T12:00', ['year-5']],
  ['2025-03-15T12:00', '2031-03-15T12:00', []],
  // Over the changes of the clocks.
  ['2026-01-01T23:30', '2026-04-11T00:10', ['days-100']],
  ['2026-08-01T00:10', '2026-11-09T23:50', ['days-100']],
])('born %s, on %s: %j', (birth, now, keys) => {
  expect(keysOf(todayOf(birth, now))).toEqual(keys);
});

test('a full day is offered in order', () => {
  // Five naps and this night make the six sleeps that a record needs. From 22:00 to 05:30 is 7.5
  // hours, the value expected below.
  const entries = [...naps(5), sleepOf('12-24 22:00', '12-25 05:30')];
  const day = todayOf('2026-08-25T12:00', '2026-12-25T12:00', { entries, newAchievements: ['chef'] });
  expect(keysOf(day)).toEqual(['month-4', 'record-sleep 12-24 22:00', 'ach-chef', 'special-christmas-2026']);
  expect(day.celebrations.map(({ value }) => value)).toEqual(['4', '7.5', 'chef', 'christmas']);
});

test('a record is longer than every other of six sleeps, three hours at least, and news for a day', () => {
  // With a term on 1 January the child is no newborn in September, so that rule decides none of
  // these cases.
  const hours = (entries: Entry[], now = '09-16 12:00') =>
    sleepRecord(entries, at('01-01 12:00'), at(now))?.hours;
  const night = sleepOf('09-15 21:00', '09-16 06:00');
  // The night ended at 06:00 the day before: a minute short of 24 hours is still news, the full 24
  // are not.
  expect(hours([...naps(5), night], '09-17 05:59')).toBe(9);
  expect(hours([...naps(5), night], '09-17 06:00')).toBeUndefined();
  expect(hours([...naps(5), night], '09-16 05:59')).toBeUndefined();
  // A sleep without an end isn't counted, which leaves five.
  expect(hours([...naps(4), night, sleepOf('09-16 11:00', null)])).toBeUndefined();
  // An equal sleep, however old, takes the record away.
  expect(hours([...naps(5), night, sleepOf('08-01 21:00', '08-02 06:00')])).toBeUndefined();
  expect(hours([...naps(5), sleepOf('09-16 01:00', '09-16 04:00')])).toBe(3);
  // The longest of all, but its waking takes it out of the count, so five are left. The one below,
  // of eleven hours, is left out likewise and can't beat the nine.
  const broken = sleepOf('09-15 20:00', '09-16 06:42', { wakings: [at('09-16 02:00').toISOString()] });
  expect(hours([...naps(5), broken])).toBeUndefined();
  const earlier = sleepOf('09-10 20:00', '09-11 07:00', { wakings: [at('09-11 02:00').toISOString()] });
  expect(hours([...naps(5), earlier, night])).toBe(9);
  expect(hours([...naps(5), sleepOf('09-16 01:00', '09-16 03:59')])).toBeUndefined();
});

// The limit is 28 days from term: on 16 September that is a birth on 19 August, while 20 August
// makes 27. Born in week 34, a child reaches term six weeks later, so 8 July plus 42 days gives 19
// August again. The night of 6.8 hours changes the icon under the same limit.
test.each([
  ['2026-09-12', null, [], 'day'],
  ['2026-08-20', null, [], 'day'],
  ['2026-08-19', null, ['record-sleep 09-15 23:00'], 'night'],
  ['2026-08-14', 34, [], 'day'],
  ['2026-07-08', 34, ['record-sleep 09-15 23:00'], 'night'],
])('for a child born on %s in week %s a long sleep is news: %j', (birth, gestationWeeks, keys, icon) => {
  const entries = [...naps(5), sleepOf('09-15 23:00', '09-16 05:48')];
  const day = todayOf(`${birth}T18:00`, '2026-09-16T09:00', { gestationWeeks, entries });
  expect([keysOf(day), day.icon]).toEqual([keys, icon]);
});

test.each([
  ['05-10', 'mother', null],
  ['05-03', null, 'mother'],
  ['06-21', 'father', null],
  ['03-19', null, 'father'],
  ['12-25', 'christmas', 'christmas'],
])('%s is %s in English and %s in Catalan', (day, english, catalan) => {
  expect((['en', 'ca'] as const).map((lang) => specialDay(at(`${day} 12:00`), lang))).toEqual([
    english,
    catalan,
  ]);
});

test('each icon gives way only to those before it', () => {
  // The default time is a minute less than three days before the noon at which the icons are asked
  // for.
  const first = (data: Partial<FirstsData>, time = '12-20 12:01') =>
    entryOf({ kind: 'firsts', data: { title: '', ...data } }, time);
  const [tooth, steps] = [first({ tooth: 'l-r-ci' }), first({ key: 'steps' })];
  // Exactly six hours, the least that counts as a whole night.
  const night = (wakings: string[]) => sleepOf('12-22 23:00', '12-23 05:00', { wakings });
  const icon = (birth: string, entries: Entry[], more: Partial<BabyDay> = {}) =>
    todayOf(`${birth}T18:00`, '2026-12-23T12:00', { entries, streak: 30, ...more }).icon;

  const all = [tooth, steps, night([])];
  // The same entries throughout, so only the birth date decides. The birthday icon lasts through
  // the sixth day after; on the seventh the night takes over.
  expect(['2025-12-23', '2025-12-17', '2026-01-23', '2025-12-16'].map((birth) => icon(birth, all))).toEqual([
    'birthday',
    'birthday',
    'month',
    'night',
  ]);
  // One waking rules the night out, and steps go before a tooth.
  expect(icon('2026-01-01', [tooth, steps, night(['2026-12-23T01:00:00.000Z'])])).toBe('steps');
  // At 12:00 the steps are three full days old and no longer count, so the tooth shows.
  expect(icon('2026-01-01', [tooth, first({ key: 'steps' }, '12-20 12:00')])).toBe('tooth');
  expect(icon('2026-01-01', [])).toBe('streak');
  // Ten days in a row are too few for the streak's icon. The next two dates lie just outside the
  // Christmas season, by day and by night.
  expect(icon('2026-01-01', [], { streak: 10 })).toBe('christmas');
  expect(icon('2026-01-01', [], { streak: 10, now: at('12-19 12:00') })).toBe('day');
  expect(icon('2026-01-01', [], { streak: 10, now: at('01-07 22:00'), night: true })).toBe('default');
});

// Day 280 is the due date, so day 250 has 30 days left. The trimester's moment lasts the seven
// days from 98 to 104, and that of the due date ends after day 286, while the countdown icon
// stays.
test.each([
  [97, null, 'belly'],
  [98, 'trimester2', 'trimester'],
  [104, 'trimester2', 'trimester'],
  [105, null, 'belly'],
  [250, 'countdown30', 'belly'],
  [252, 'countdown30', 'countdown'],
  [286, 'due', 'countdown'],
  [287, null, 'countdown'],
])('day %i of a pregnancy has the moment %s and the icon %s', (day, moment, icon) => {
  // `Date` carries a day below 1 back into earlier months: day 98 gives -181 in December, which is
  // 2 June.
  const now = new Date(2026, 11, 1 + day - 280, 9);
  const outcome = pregnancyToday({ pregnancy: { dueDate: '2026-12-01' }, now, newAchievements: [] });
  expect([keysOf(outcome), outcome.icon]).toEqual([moment ? [`preg-${moment}-2026-12-01`] : [], icon]);
});
