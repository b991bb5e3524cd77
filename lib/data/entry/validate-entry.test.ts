/*
 * Checks the entry validators with values on both sides of their limits: times, overlapping
 * sleeps, birth dates, growth, temperature and photos. Faults come back as values and not as
 * exceptions, so the tests compare results. Times are built around one fixed noon, NOW, which is
 * passed in where the current time matters, so that no result hangs on the real clock.
 */
import type { Entry } from './entry';
import {
  findOverlap,
  validateBirthDate,
  validateGrowth,
  validatePhotos,
  validateTemperature,
  validateTimes,
} from './validate-entry';

const NOW = new Date(2025, 5, 10, 12);
/**
 * Date rolls over what is out of range: at(-4) is 20:00 on the day before, which makes at(-4) to
 * at(12) a span of 16 hours.
 */
const at = (hour: number, minute = 0, second = 0, ms = 0) => new Date(2025, 5, 10, hour, minute, second, ms);

test.each([
  ['a minute ahead', { start: at(12, 0, 59), end: null }, null],
  ['more than a minute ahead', { start: at(12, 1, 1), end: null }, 'entry.startInFuture'],
  ['an end ahead', { start: at(11), end: at(13) }, 'entry.endInFuture'],
  ['ahead and the wrong way round', { start: at(14), end: at(13) }, 'entry.startInFuture'],
  ['no time at all', { start: at(11), end: at(11) }, 'entry.endBeforeStart'],
  ['no date', { start: new Date(NaN), end: null }, 'entry.invalidDate'],
  ['no date to end', { start: at(11), end: new Date(NaN) }, 'entry.invalidDate'],
  ['the longest sleep', { start: at(-4), end: at(12) }, null],
  ['a longer sleep', { start: at(-4), end: at(12, 0, 0, 1) }, 'entry.tooLong'],
  ['a long walk', { kind: 'routine' as const, start: at(-20), end: at(12) }, null],
  ['the day of birth', { start: at(0), end: null, birthDate: at(10) }, null],
  ['the day before', { start: at(0, 0, -1), end: null, birthDate: at(10) }, 'entry.beforeBirth'],
])('the times of an entry: %s', (_, times, error) => {
  // The row is spread last, so that its own kind replaces the sleep: the walk from at(-20) takes
  // 32 hours, which a routine may and a sleep may not.
  expect(validateTimes({ kind: 'sleep', now: NOW, ...times })).toBe(error);
});

test('sleeps overlap when they share time, and not when they touch', () => {
  const sleep = (id: string, startedAt: Date, endedAt: Date | null) => ({ id, startedAt, endedAt }) as Entry;
  const sleeps = [sleep('early', at(8), at(9)), sleep('running', at(11), null)];
  // From 9:00 to 11:00 touches the end of one sleep and the start of the other, and neither
  // counts.
  expect(findOverlap(at(9), at(11), sleeps)).toBeNull();
  expect(findOverlap(at(8, 59), at(11), sleeps)?.id).toBe('early');
  // Without an end the span reaches the sleep that still runs. It shares a minute with the early
  // one too, but that is skipped as the entry being edited.
  expect(findOverlap(at(8, 59), null, sleeps, 'early')?.id).toBe('running');
});

test('a typed time has no seconds: a sleep may begin in the minute in which a button ended another', () => {
  const sleep = (startedAt: Date, endedAt: Date) => ({ id: 'other', startedAt, endedAt }) as Entry;
  const [pressed, typed] = [sleep(at(8), at(9, 3, 27)), sleep(at(9, 3), at(10))];
  // The end at 9:03:27 is cut to 9:03 before comparing, and a start at 9:03 isn't earlier than
  // that. This has to hold whichever of the two is being checked.
  expect(findOverlap(typed.startedAt, typed.endedAt, [pressed])).toBeNull();
  expect(findOverlap(pressed.startedAt, pressed.endedAt, [typed])).toBeNull();
  // Of two that began in it, the later would count as the last.
  expect(findOverlap(typed.startedAt, typed.endedAt, [sleep(at(9, 3, 10), at(9, 3, 27))])).not.toBeNull();
});

// The future is judged by the day, the age by the exact time: 23:00 today passes at noon, while
// 11:59 six years ago is a minute too old.
test.each([
  [new Date(2025, 5, 10, 23), null],
  [new Date(2025, 5, 11), 'onboarding.birthInFuture'],
  [new Date(2019, 5, 10, 12), null],
  [new Date(2019, 5, 10, 11, 59), 'onboarding.birthTooOld'],
  [new Date(NaN), 'entry.invalidDate'],
])('a birth on %s', (date, error) => {
  expect(validateBirthDate(date, NOW)).toBe(error);
});

// Zero counts as not filled in. The bounds themselves are allowed: 250 g is below the least weight
// of 300 g, while 600 mm for the head and 1300 mm for the length just pass.
test.each([
  [{}, { form: 'growth.required' }],
  [{ weightG: 0 }, { form: 'growth.required' }],
  [{ weightG: 250, headMm: 600 }, { weightG: 'growth.outOfRange' }],
  [{ lengthMm: 1300 }, {}],
])('the measures %j', (measures, errors) => {
  expect(validateGrowth(measures)).toEqual(errors);
});

test('a temperature may be from 34 to 43 degrees', () => {
  expect([33.9, 34, 43, 43.1].map((celsius) => validateTemperature(celsius) === null)).toEqual([
    false,
    true,
    true,
    false,
  ]);
});

test('photos that are too big, damaged or no photos are left out', () => {
  const small = { type: 'image', fileSize: 1 };
  const big = { mimeType: 'image/png', fileSize: 30 * 1024 * 1024 };
  const video = { mimeType: 'video/mp4' };
  // An asset that tells neither its type nor its size is kept.
  expect(validatePhotos([small, {}])).toEqual({ ok: [small, {}], rejected: null });
  expect(validatePhotos([big, small])).toEqual({ ok: [small], rejected: 'tooBig' });
  // The fault that is told goes by rank and not by place in the list: no image before unreadable,
  // and that before too big.
  expect(validatePhotos([video, big])).toEqual({ ok: [], rejected: 'notImage' });
  const cutOff = { mimeType: 'image/jpeg', fileSize: 200, width: 0 };
  expect(validatePhotos([small, cutOff, big])).toEqual({ ok: [small], rejected: 'unreadable' });
});
