/*
 * Checks the lines of `describeEntry`, the titles of `scheduleTitle` and the sums of
 * `summarizeDay`, on entries that `entry` puts together. The fake `t` answers with the key and its
 * values, so the expectations name keys instead of wording. Durations and dates are expected
 * through the same formatters that the code calls, so a change in how those write doesn't fail
 * these tests. The shared times hang on NOON, where the clock stands still as well.
 */
import { i18n, type TextValues, type Translate } from '@/i18n/i18n';
import { FRAME } from '@tests/made-entries';

import { calendarText } from '../time/calendar-text';
import { formatClock, formatDuration } from '../time/format-time';
import { summarizeDay } from './day-summary';
import { describeEntry } from './describe-entry';
import type { Entry, EntryContent } from './entry';
import { scheduleTitle } from './schedule-title';

const NOON = new Date(2025, 5, 10, 12);
/**
 * A negative number leads forward: `before(-60)` is 13:00, an hour after NOON.
 */
const before = (minutes: number) => new Date(NOON.getTime() - 60_000 * minutes);
const lasting = (minutes: number) => formatDuration(60 * minutes);

/** Shows which text is asked for, and with which values. */
const t: Translate = (key, values: TextValues = {}) => [key, ...Object.values(values)].join(' ');
const formatters = {
  formatVolume: (ml: number) => `${ml} ml`,
  formatWeight: (g: number) => `${g} g`,
  formatLength: (mm: number) => `${mm} mm`,
};

function entry(content: EntryContent, startedAt: Date, endedAt: Date | null): Entry {
  return { ...FRAME, id: '1', ...content, startedAt, endedAt };
}

const right = { method: 'breast', leftSeconds: 0, rightSeconds: 300, firstSide: 'right' } as const;
/**
 * Five minutes are banked on the right, and the left has been timed since 11:58, so at NOON it
 * shows two minutes.
 */
const running = { ...right, running: { side: 'left', since: before(2).toISOString() } } as const;
const visit = { type: 'doctor', medicines: [], customMedicines: [] } satisfies EntryContent['data'];
/**
 * It has neither a temperature nor medicines, because either of them turns an appointment into a
 * visit that took place.
 */
const appointment = {
  ...visit,
  specialty: 'dentist',
  place: 'Main Street 1',
  nextVisit: before(-60).toISOString(),
  appointment: true,
};
/**
 * Fills in whatever may stand beside a dose or a symptoms log, so that the two cases built on it
 * show how `only` changes the order of the parts.
 */
const beside = {
  ...visit,
  medicines: ['ibuprofen'],
  symptoms: ['cough'],
  temperatureC: 38.5,
  specialty: 'nurse',
  place: 'Clinic',
  nextVisit: appointment.nextVisit,
};
// A report is read on another day than the one on which it is made.
const date = `${calendarText(before(-60), 'shortDate', 'en')}, ${formatClock(before(-60))}`;

// Code that asks for the time itself, such as a default `now`, gets NOON on every run.
beforeEach(() => jest.useFakeTimers({ now: NOON }));
afterEach(() => jest.useRealTimers());

// Each row holds a name, the content and the parts expected between the dots. The entries last
// from 11:00 to 12:00, hence the 60 minutes of the night. The routine `constructor` is a name that
// plain objects inherit, and it must still end in the usual title; it goes through `JSON.parse`
// because the types don't allow it as a routine.
test.each<[string, EntryContent, string[]]>([
  [
    'a routine without a text',
    { kind: 'routine', data: JSON.parse('{"routine":"constructor"}') },
    ['routine.title'],
  ],
  ['a night', { kind: 'sleep', data: { wakings: ['', ''] } }, [lasting(60), 'sleep.wakingsCount 2']],
  ['one side', { kind: 'feed', data: right }, ['feed.breast', `feed.rightShort\u00a0${lasting(5)}`]],
  [
    'two sides, one still timed',
    { kind: 'feed', data: running },
    ['feed.breast', `feed.rightShort\u00a0${lasting(5)}`, `feed.leftShort\u00a0${lasting(2)}`],
  ],
  [
    'a full diaper',
    {
      kind: 'diaper',
      data: { wet: true, dirty: true, wetAmount: 'normal', dirtyAmount: 'lots', color: 'green', potty: true },
    },
    ['diaper.pottyShort', 'diaper.states.mixed', 'diaper.amounts.lots', 'diaper.colors.green'],
  ],
  [
    'a pump of both sides',
    { kind: 'pump', data: { mode: 'sides', leftMl: 40, rightMl: 35, totalMl: 0 } },
    ['pump.title', '75 ml'],
  ],
  ['nothing measured', { kind: 'growth', data: {} }, ['growth.title']],
  [
    'an appointment',
    { kind: 'health', data: appointment },
    ['appointment.entryTitle health.specialties.dentist', date, 'Main Street 1'],
  ],
  [
    'an appointment that took place',
    { kind: 'health', data: { ...appointment, temperatureC: 38 } },
    [
      'health.doctor: health.specialties.dentist',
      'Main Street 1',
      'health.temperatureValue 38',
      `appointment.next ${date}`,
    ],
  ],
  [
    'medicines',
    {
      kind: 'health',
      data: {
        ...visit,
        only: 'medicine',
        medicines: ['iron'],
        customMedicines: ['Tea'],
        doses: { Tea: '1 cup' },
      },
    },
    ['health.medicine', 'health.medicines.iron, Tea (1 cup)'],
  ],
  [
    'a dose that was imported without a name',
    { kind: 'health', data: { ...visit, only: 'medicine' } },
    ['health.medicine'],
  ],
  [
    'symptoms, one of them typed',
    { kind: 'health', data: { ...visit, only: 'symptoms', symptoms: ['Hiccups'] } },
    ['health.symptoms', 'Hiccups'],
  ],
  [
    'a dose with what stands beside it',
    { kind: 'health', data: { ...beside, only: 'medicine' } },
    [
      'health.medicine',
      'health.medicines.ibuprofen',
      'health.symptomItems.cough',
      'health.temperatureValue 38.5',
      'health.specialties.nurse',
      'Clinic',
      `appointment.next ${date}`,
    ],
  ],
  [
    'symptoms with what stands beside them',
    { kind: 'health', data: { ...beside, only: 'symptoms' } },
    [
      'health.symptoms',
      'health.symptomItems.cough',
      'health.temperatureValue 38.5',
      'health.medicines.ibuprofen',
      'health.specialties.nurse',
      'Clinic',
      `appointment.next ${date}`,
    ],
  ],
  [
    'an appointment for symptoms',
    { kind: 'health', data: { ...appointment, symptoms: ['cough'] } },
    ['appointment.entryTitle health.specialties.dentist', date, 'Main Street 1', 'health.symptomItems.cough'],
  ],
  [
    'a milestone without a text',
    { kind: 'firsts', data: { title: 'First bike', milestone: 'bike' } },
    ['First bike'],
  ],
])('describes %s', (_, content, parts) => {
  // The entry has ended at NOON, yet a side in `running` is still counted up to the `now` given
  // here, which is where the two minutes on the left come from.
  expect(describeEntry(entry(content, before(60), NOON), t, formatters, NOON.getTime())).toBe(
    parts.join(' · '),
  );
});

test('a running sleep says how long it has lasted', () => {
  const sleep = entry({ kind: 'sleep', data: {} }, before(90), null);
  expect(describeEntry(sleep, t, formatters, NOON.getTime())).toBe(`sleep.sleeping · ${lasting(90)}`);
});

test('decimals are written as the language does', async () => {
  await i18n.changeLanguage('es');
  const fever = entry(
    { kind: 'health', data: { ...visit, only: 'symptoms', temperatureC: 38.4 } },
    NOON,
    NOON,
  );
  // The fake `t` passes the value through as it gets it, so the comma in 38,4 comes from the
  // code's own formatting and not from a translation.
  expect(describeEntry(fever, t, formatters)).toBe('health.symptoms · health.temperatureValue 38,4');
});

// The rows sit on the edges of the rules: 30 months is no whole number of years and stays in
// months, while 36 becomes 3 years. The season 2099 ends in 2100, whose last two digits must keep
// both zeros. For `rsv` the vaccine decides before the season does.
test.each([
  [{ kind: 'checkup', months: 0.25 }, 'checkups.entryTitle checkups.firstWeek'],
  [{ kind: 'checkup', months: 30 }, 'checkups.entryTitle time.ageMonths 30'],
  [{ kind: 'checkup', months: 36 }, 'checkups.entryTitle time.ageYears 3'],
  [{ kind: 'vaccines', months: 8, season: 2099, vaccines: ['flu'] }, 'checkups.fluTitle 2099-00'],
  [{ kind: 'vaccines', months: 0, season: 2025, vaccines: ['rsv'] }, 'checkups.rsvTitle'],
  [{ kind: 'dentist', months: 12 }, 'checkups.dentistFirst'],
] as const)('titles %j', (item, title) => {
  expect(scheduleTitle(item, t)).toBe(title);
});

test('a day counts the sleep within it, and everything else where it began', () => {
  const midnight = new Date(2025, 5, 10);
  // `Date` carries hours beyond the day over: `at(-2)` is 22:00 on the day before, and `at(24)` is
  // the next midnight.
  const at = (hour: number) => new Date(2025, 5, 10, hour);
  const night = entry({ kind: 'sleep', data: { wakings: [''] } }, at(-2), at(6));
  const lateFeed = entry({ kind: 'feed', data: running }, at(-1), null);
  const nap = entry({ kind: 'sleep', data: {} }, at(11), null);
  const bottle = entry(
    { kind: 'feed', data: { method: 'bottle', breastMilkMl: 30, formulaMl: 60 } },
    at(9),
    at(9),
  );
  const summary = summarizeDay([nap, bottle, night, lateFeed], midnight, at(24), NOON.getTime());
  // The night gives the 6 hours after midnight and the nap 1 hour from 11:00 to NOON, which makes
  // 7. Only the nap began on this day, so the night and its waking aren't counted, nor is the feed
  // that has been running since 23:00 the day before. The bottle is 30 + 60 ml.
  expect(summary).toMatchObject({
    sleepSeconds: 7 * 3600,
    sleeps: 1,
    wakings: 0,
    feeds: 1,
    bottleMl: 90,
    breastSeconds: 0,
  });
});

test('a sleep is summed up as long as the clock shows it, and one within a minute isn’t lost', () => {
  const slept = (from: string, to: string) => {
    const at = (time: string) => new Date(`2025-06-10T${time}`);
    const sleep = entry({ kind: 'sleep', data: {} }, at(from), at(to));
    return summarizeDay([sleep], at('00:00:00'), at('23:59:00'), NOON.getTime()).sleepSeconds;
  };
  // Only 19 minutes and 20 seconds went by, but the clock shows 09:00 and 09:20.
  expect(slept('09:00:50', '09:20:10')).toBe(20 * 60);
  // Both times show 09:00, which would make 0, so the seconds that passed count instead.
  expect(slept('09:00:10', '09:00:40')).toBe(30);
});
