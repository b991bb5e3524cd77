/*
 * Checks the report document that is built from a diary: its averages, growth, allergens, notes
 * and the period it covers. Most tests make entries in memory, pass them through `report` with a
 * period and a fixed current time, and compare the rows of one section as plain strings. Two tests
 * use a real diary database, for foods that were saved or deleted and for the entries that are
 * read for a report. Time zone and language are set first, because the expected dates and texts
 * depend on both.
 */
import type { Entry, SolidsData } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { createEntry, listEntriesBetween } from '@/data/records/entries';
import { deleteFamilyFood, saveCustomFood } from '@/data/records/family-foods';
import { setLanguage, t } from '@/i18n/i18n';
import { DEFAULT_NIGHT_HOURS } from '@/ui/theme/night';
import { at, bottleOf, diaperOf, eachDay, entryOf, plain, sleepOf } from '@tests/made-entries';
import { openDiary } from '@tests/open-diary';
import { setTimeZone } from '@tests/time-zone';

import { buildReport, type ReportInput, type ReportSectionKey } from './build-report';
import { readReportEntries, readReportFoods } from './report-entries';
import { chosenDays, reportPeriod } from './report-period';

const zone = process.env.TZ;
beforeAll(() => setTimeZone('Europe/Madrid'));
afterAll(() => setTimeZone(zone));
beforeAll(() => setLanguage('en'));

/**
 * Plain units, so that the expected rows show the stored numbers without conversion.
 */
const f = {
  formatVolume: (ml: number) => `${ml} mL`,
  formatWeight: (g: number) => `${g} g`,
  formatLength: (mm: number) => `${mm} mm`,
};

/**
 * `more` is spread last and can replace any input of the report, while `born` changes only the
 * baby. The days are given at noon, away from midnight and the clock changes.
 */
function report(
  entries: Entry[],
  [from, to]: [string, string],
  now: string,
  more: Partial<ReportInput> = {},
  born: Partial<Baby> = {},
) {
  const baby = {
    id: 'vera',
    name: 'Vera',
    sex: null,
    birthDate: at('01-01 12:00'),
    createdAt: at('01-01 12:00'),
    gestationWeeks: null,
    familyId: null,
    medical: {},
    pregnancy: null,
    ...born,
  };
  // Sorts a copy, so tests may list entries in any order and use the same array again.
  const newestFirst = [...entries].sort((a, b) => b.startedAt.getTime() - a.startedAt.getTime());
  const days = { from: at(`${from} 12:00`), to: at(`${to} 12:00`), now: at(now).getTime() };
  return buildReport({
    baby,
    entries: newestFirst,
    foods: [],
    ...days,
    night: DEFAULT_NIGHT_HOURS,
    t,
    f,
    locale: 'en',
    ...more,
  });
}

/** The title, then a line for each row. */
function section(doc: ReturnType<typeof report>, key: ReportSectionKey): string[] {
  const found = doc.sections.find((each) => each.key === key);
  // A section that is absent gives an empty list, so a comparison with expected rows fails instead
  // of throwing.
  return found ? [found.title, ...found.rows.map((row) => plain(Object.values(row).join(' | ')))] : [];
}

/**
 * `more` comes after the defaults, so a meal can bring its own `customFoods`.
 */
const meal = (time: string, foods: string[], more: Partial<SolidsData> = {}) =>
  entryOf({ kind: 'feed', data: { method: 'solids', meal: 'lunch', foods, customFoods: [], ...more } }, time);
const noted = (time: string, note: string) => ({ ...diaperOf(time), note });

test('averages are over the whole days since the diary began, with a sleep that still runs', () => {
  const entries = [
    ...eachDay('09-13', 3, (day, next) => [
      sleepOf(`${day} 20:00`, `${next} 06:00`),
      bottleOf(`${day} 12:00`, 100),
    ]),
    sleepOf('09-16 09:00', null),
  ];
  // The diary began 71 hours before this moment, which holds two whole days. Two nights of ten
  // hours and the two hours so far of the running nap make 22 hours, or 11 a day; one nap over two
  // days is 0.5.
  const doc = report(entries, ['09-02', '09-16'], '09-16 11:00');
  expect(plain(doc.subtitle)).toBe('From Sep 2, 2026 to Sep 16, 2026 (last 15 days)');
  expect(section(doc, 'sleep')).toEqual([
    'Sleep (daily average, 2 days)',
    'Total sleep | 11 h 0 min',
    'Day sleep | 1 h 0 min',
    'Night sleep | 10 h 0 min',
    'Longest sleep | 10 h 0 min',
    'Naps | 0.5',
    'Falls asleep at night | 20:00',
    'Wakes up in the morning | 06:00',
    'Night wakings | 0',
  ]);
  expect(section(doc, 'feeding').slice(1)).toEqual(['Feeds | 1', 'Bottle | 100 mL']);
  expect(doc.available).toEqual(['baby', 'sleep', 'feeding']);
});

test('averages leave out the days on which nobody logged their kind, and say why there is none yet', () => {
  // Days compare correctly as text because month and day have two digits each. Within the period,
  // bottles were logged on 2 to 4 and 9 to 15 September, ten days, and diapers on 2 to 6
  // September, five. Spread over all 14 days, the 20 feeds would come to about 1.4 a day instead
  // of 2.
  const entries = eachDay('09-01', 15, (day, next) => [
    sleepOf(`${day} 20:00`, `${next} 06:00`),
    ...(day < '09-05' || day > '09-08' ? [bottleOf(`${day} 09:00`, 90), bottleOf(`${day} 21:00`, 90)] : []),
    ...(day < '09-07' ? [diaperOf(`${day} 08:00`), diaperOf(`${day} 20:00`)] : []),
  ]);
  const doc = report(
    [...entries, bottleOf('09-16 09:00', 90), diaperOf('09-16 08:00')],
    ['09-02', '09-16'],
    '09-16 09:30',
  );
  expect(section(doc, 'sleep')[0]).toBe('Sleep (daily average, 14 days)');
  expect(section(doc, 'feeding')).toEqual([
    'Feeding (daily average, 10 days)',
    'Feeds | 2',
    'Bottle | 180 mL',
  ]);
  expect(section(doc, 'diapers').slice(0, 2)).toEqual(['Diapers (daily average, 5 days)', 'Diapers | 2']);

  // The first day is not over yet, so there is no whole day to average. The sections still appear,
  // with a text in place of rows.
  const first = report(entries.slice(0, 3), ['08-30', '09-01'], '09-01 22:00');
  const waiting = { rows: [], empty: t('empty.trendsFirstDay') };
  expect(first.sections.slice(1)).toMatchObject([
    { title: 'Sleep', ...waiting },
    { title: 'Feeding', ...waiting },
  ]);
});

test.each([
  ['03-22', '03-31'],
  ['10-21', '10-30'],
])('ten days from %s are ten, whatever the clocks did, and end before midnight', (from, to) => {
  // Eleven days are logged for a period of ten: the note at 00:00 on the last one would come first
  // among the notes if the end reached past midnight. Each day has two diapers, one at its very
  // start and one near its end.
  const days = eachDay(from, 11, (day) => [noted(`${day} 00:00`, day), diaperOf(`${day} 23:30`)]);
  const doc = report(
    [...days, ...eachDay('03-01', 21, (day) => [diaperOf(`${day} 23:30`)])],
    [from, to],
    '12-01 10:00',
  );
  expect(section(doc, 'diapers').slice(0, 2)).toEqual(['Diapers (daily average, 10 days)', 'Diapers | 2']);
  expect(section(doc, 'notes')[1]).toMatch(new RegExp(`${to}$`));
  expect(plain(doc.footer)).toContain('Dec 1, 2026');
});

// Days are counted on the calendar, with both ends included. Fourteen times 24 hours before 04-01
// 00:30 is 03-17 23:30, and before 10-30 23:30 it is 10-17 00:30, each a day off because the
// clocks changed in between. The last case is cut short at 01-12, the date passed as the third
// argument, which leaves nine days.
test.each([
  ['15', '04-01 00:30', '03-18', 15],
  ['15', '10-30 23:30', '10-16', 15],
  ['month', '03-31 10:00', '03-04', 28],
  ['month', '01-20 10:00', '01-12', 9],
] as const)('the period "%s" at %s begins on %s', (choice, now, first, days) => {
  const chosen = chosenDays(choice, { from: at(now), to: at(now) }, at('01-12 09:00'), at(now));
  const period = reportPeriod(chosen, at(now).getTime());
  expect(period).toMatchObject({ start: at(`${first} 00:00`), days });
});

test('growth has the newest of each measure, with its percentile by the corrected age from the due date on', () => {
  const growth = (time: string, data: Entry<'growth'>['data']) => entryOf({ kind: 'growth', data }, time);
  // Six weeks after a birth at 34 weeks she is as old as a newborn, whose median is 3232 g and 491 mm.
  const entries = [
    growth('02-12 12:00', { weightG: 3232, headMm: 0 }),
    growth('02-10 12:00', { weightG: 3000, lengthMm: 491 }),
  ];
  // Born on 01-01 at 34 weeks, she was due 42 days later, on 02-12. The weight of that day gets a
  // percentile, the length of two days before gets none, and a head measure of 0 gives no row. The
  // length comes from the older entry, as the newer one has none.
  const doc = report(entries, ['02-01', '02-15'], '02-15 13:00', {}, { sex: 'girl', gestationWeeks: 34 });
  expect(section(doc, 'growth').slice(1)).toEqual([
    'Weight | 3232 g · P50 | Feb 12, 2026',
    'Length | 491 mm | Feb 10, 2026',
  ]);
  expect(section(doc, 'baby').slice(2)).toEqual([
    'Age | 1 month and 14 days',
    'Corrected age | 3 days (born at 34 weeks)',
    'Sex | Girl',
  ]);
  // This period ends before the due date, when there is no corrected age to show yet.
  const early = report(entries, ['02-01', '02-10'], '02-15 13:00', {}, { gestationWeeks: 34 });
  expect(section(early, 'baby').join()).not.toContain('Corrected age');
  expect(section(report(entries, ['02-01', '02-15'], '02-15 13:00'), 'growth')[1]).toBe(
    'Weight | 3232 g | Feb 12, 2026',
  );
});

test('an allergen is listed in the period that brought it, with every reaction to it', () => {
  const reactionDetail = { symptoms: [], severity: 'mild' as const, foods: [] };
  const entries = [
    meal('08-01 12:00', ['egg']),
    meal('09-05 12:00', ['egg', 'yogurt']),
    meal('09-14 12:00', ['yogurt'], { reactionDetail }),
  ];
  // Egg was first eaten in August and stays out. The reaction to yogurt came on 09-14, after the
  // period but before the report was made, and still counts.
  expect(section(report(entries, ['09-01', '09-10'], '09-16 11:00'), 'allergens').slice(1)).toEqual([
    `${t('food.allergens.milk')} | Sep 5, 2026 · 1 reaction`,
  ]);
});

test('no reaction of the period is missing: not to an own food, a deleted or a typed one, or an allergen known before', async () => {
  const { db } = await openDiary();
  const own = (name: string, allergen: string | null) =>
    saveCustomFood(db, {
      familyId: null,
      name,
      allergen,
      category: 'fruit',
      minMonths: null,
      choking: false,
    });
  const [satay, halva] = [await own('Satay', 'peanut'), await own('Halva', 'sesame')];
  const cookies = await own('Grandma’s cookies', null);
  // Deleted before the foods are read, yet the report must still find its name and its allergen.
  await deleteFamilyFood(db, halva);
  const reactionDetail = { symptoms: [], severity: 'mild' as const, foods: [] };
  const entries = [
    meal('08-01 12:00', ['egg']),
    meal('08-02 12:00', ['yogurt'], { reactionDetail }),
    meal('09-03 12:00', ['egg'], {
      reactionDetail: { ...reactionDetail, symptoms: ['hives', 'vomiting'] },
    }),
    meal('09-04 12:00', [], { customFoodIds: [satay], reactionDetail }),
    meal('09-05 12:00', [], { customFoodIds: [halva], reactionDetail }),
    meal('09-06 12:00', ['yogurt']),
    meal('08-07 12:00', ['kiwi'], { customFoods: ['Stew'] }),
    meal('09-07 12:00', ['kiwi'], {
      customFoodIds: [cookies],
      customFoods: ['Cookies', 'Stew'],
      reactionDetail,
    }),
  ];
  const doc = report(entries, ['09-01', '09-10'], '09-16 11:00', { foods: await readReportFoods(db, null) });
  // Allergens that are new in the period come first, then every meal with a reaction, newest
  // first, so the satay stands in both places. Milk is missing because both its first time and its
  // reaction were in August. The typed “Cookies” does not appear beside the saved food of the same
  // meal.
  expect(section(doc, 'allergens').slice(1)).toEqual([
    'Peanut | Sep 4, 2026 · 1 reaction',
    'Sesame | Sep 5, 2026 · 1 reaction',
    'Sep 7, 2026 | Kiwi, Grandma’s cookies, Stew · 1 reaction',
    'Sep 5, 2026 | Halva · 1 reaction',
    'Sep 4, 2026 | Satay · 1 reaction',
    'Sep 3, 2026 | Egg · Hives, Vomiting',
  ]);
});

test('notes are the ten newest of the baby, and those of a visit stand with the visit', () => {
  const visit = entryOf(
    { kind: 'health', data: { type: 'doctor', medicines: [], customMedicines: [] } },
    '09-14 10:00',
    undefined,
    'ears',
  );
  const mother = entryOf(
    { kind: 'pregnancy', data: { type: 'weight', kg: 70 } },
    '09-14 11:00',
    undefined,
    'private',
  );
  // Twelve days of notes, so the two oldest must drop out. The blank note and that of the
  // pregnancy entry must not take up a place among the ten.
  const entries = [
    ...eachDay('09-02', 12, (day) => [noted(`${day} 10:00`, day)]),
    noted('09-15 10:00', '  '),
    visit,
    mother,
  ];
  const doc = report(entries, ['09-02', '09-16'], '09-16 11:00', { exclude: ['baby', 'diapers'] });
  const notes = section(doc, 'notes').slice(1);
  expect([notes.length, notes[0], notes[9]]).toEqual([
    10,
    'Sep 13, 2026 | Wet — 09-13',
    'Sep 4, 2026 | Wet — 09-04',
  ]);
  expect(section(doc, 'health')[1]).toMatch(/ — ears$/);
  expect(doc.sections.map(({ key }) => key)).toEqual(['health', 'notes']);
  // Excluded sections are still listed as available, and notes written on diapers stay although
  // the diaper section is hidden.
  expect(doc.available).toEqual(['baby', 'diapers', 'health', 'notes']);
});

test('what is read for a report gives the same document as the whole diary', async () => {
  const { db, babyId } = await openDiary();
  const entries = [
    diaperOf('06-01 08:00'),
    meal('07-01 12:00', ['egg']),
    meal('09-12 12:00', ['egg', 'yogurt']),
    meal('09-15 12:00', ['yogurt'], { reactionDetail: { symptoms: [], severity: 'mild', foods: [] } }),
    ...eachDay('09-08', 8, (day, next) => [
      sleepOf(`${day} 20:00`, `${next} 06:00`),
      noted(`${day} 15:00`, day),
    ]),
    sleepOf('09-16 10:00', null),
  ];
  for (const entry of entries) await createEntry(db, { ...entry, babyId });
  const now = at('09-16 11:00');
  // Reads from the epoch on, so this list is the whole diary to compare with.
  const all = await listEntriesBetween(db, babyId, new Date(0), now);

  // One period starts before the yogurt and one ends between it and its reaction, so entries
  // outside the days asked for matter too. The last lies before the diary began.
  const periods: [string, string][] = [
    ['09-02', '09-16'],
    ['09-11', '09-16'],
    ['09-10', '09-13'],
    ['05-01', '05-10'],
  ];
  for (const [from, to] of periods) {
    const read = await readReportEntries(
      db,
      babyId,
      { from: at(`${from} 12:00`), to: at(`${to} 12:00`) },
      now.getTime(),
    );
    // If the narrower read left out an entry that the report depends on, such as the first egg in
    // July, the two documents would differ.
    expect(report(read, [from, to], '09-16 11:00')).toEqual(report(all, [from, to], '09-16 11:00'));
  }
});
