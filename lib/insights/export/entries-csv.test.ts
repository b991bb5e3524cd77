/*
 * Pins down the text of the exported table: which fields an entry fills, how free text is quoted,
 * the order of the records, and that writing in slices gives the same text. The names made for
 * files are checked at the end.
 */
import type { Entry, FeedData } from '@/data/entry/entry';
import { setLanguage, t } from '@/i18n/i18n';
import { at, bottleOf, diaperOf, eachDay, entryOf, plain, sleepOf } from '@tests/made-entries';

import { entriesCsv, entriesCsvInSlices } from './entries-csv';
import { fileNamePart } from './file-name';

beforeAll(() => setLanguage('en'));

const FORMATTERS = { formatVolume: (ml: number) => `${ml} mL`, formatWeight: String, formatLength: String };
const TITLES =
  '\uFEFFDate,Start,End date,End,Activity,Detail,Duration (min),Amount (mL),Side,Notes,Saved by\n';
const NOW = at('09-01 12:00').getTime();

const feed = (data: FeedData) => entryOf({ kind: 'feed', data }, '09-01 08:00');
/**
 * The author's id serves as the name, so `createdBy` turns up in the last column.
 */
const csv = (entries: Entry[]) => entriesCsv(entries, t, FORMATTERS, NOW, (id) => id);
/**
 * Cuts off the titles and the final line break, leaving the one record.
 */
const record = (entry: Entry) => plain(csv([entry]).slice(TITLES.length, -1));

// Only the end of a record is compared, so a row need spell out just the fields it is about.
// Seconds are rounded to minutes: 60 + 30 make 2, while 20 make a written 0, unlike no time at
// all, which leaves the field blank.
test.each<[Entry, string]>([
  [sleepOf('08-31 23:30', '09-01 01:00'), '2026-08-31,23:30,2026-09-01,01:00,Sleep,1 h 30 min,90,,,,'],
  [sleepOf('09-01 11:15', null), '2026-09-01,11:15,,,Sleep,Sleeping · 45 min,,,,,'],
  [bottleOf('09-01 08:00', 0), '2026-09-01,08:00,,,Feed,Bottle · 0 mL,,0,,,'],
  [feed({ method: 'breast', leftSeconds: 600, rightSeconds: 0 }), ',10,,Left,,'],
  [feed({ method: 'breast', leftSeconds: 0, rightSeconds: 20 }), ',0,,Right,,'],
  [
    feed({ method: 'combined', leftSeconds: 60, rightSeconds: 30, breastMilkMl: 0, formulaMl: 0 }),
    ',2,,Both,,',
  ],
  [
    feed({ method: 'combined', leftSeconds: 0, rightSeconds: 0, breastMilkMl: 10, formulaMl: 20 }),
    'mL,,30,,,',
  ],
  [
    entryOf(
      { kind: 'pump', data: { mode: 'sides', leftMl: 60, rightMl: 50, totalMl: 0 } },
      '09-01 08:00',
      '09-01 08:20',
    ),
    ',20,110,,,',
  ],
])('entry %# has its times, minutes, amount and side', (entry, ending) => {
  expect(record(entry).slice(-ending.length)).toBe(ending);
});

// An apostrophe goes before a sign that could start a formula, and quotes go around separators and
// line breaks. '-x,y' needs both, with the apostrophe inside the quotes. '1-1=0' needs neither, as
// it starts with a digit.
test.each([
  ['a, b', '"a, b"'],
  ['a; b', '"a; b"'],
  ['a\nb', '"a\nb"'],
  ['a\rb', '"a\rb"'],
  ['say "hi"', '"say ""hi"""'],
  ['=1+1', "'=1+1"],
  ['+34 600', "'+34 600"],
  ['-x,y', `"'-x,y"`],
  ['@home', "'@home"],
  ['\t=1', "'\t=1"],
  ['\r=1', `"'\r=1"`],
  ['1-1=0', '1-1=0'],
])('%j is written as %j, be it a title, a note or a name', (text, written) => {
  // One text in all three free fields, so the record must hold it three times, written alike.
  const entry = {
    ...entryOf({ kind: 'firsts', data: { title: text } }, '09-01 08:00'),
    note: text,
    createdBy: text,
  };
  expect(record(entry)).toBe(
    `2026-09-01,08:00,,,${t('activity.firsts')},${written},,,,${written},${written}`,
  );
});

test('the records follow the titles earliest first, also when they are written in slices', async () => {
  expect(csv([])).toBe(TITLES);
  // The evening comes before the morning in each day, so the input is out of order.
  const entries = eachDay('01-01', 300, (day) => [diaperOf(`${day} 20:00`), diaperOf(`${day} 08:00`)]);
  const text = await entriesCsvInSlices(entries, t, FORMATTERS, NOW);
  const records = text.split('\n').slice(1, -1);
  expect(new Set(records).size).toBe(600);
  // Sorting as text is sorting by time here, since each record starts with year, month, day and a
  // two-digit hour.
  expect(records).toEqual([...records].sort());
  expect(text).toBe(csv(entries));
});

// A run of other characters becomes a single hyphen, so no dot or slash remains. Combining accents
// and vowel signs are kept, without which names in some scripts would fall apart.
test.each([
  ['Ana María (2)', 'Ana-María-2-'],
  ['Mari\u0301a', 'Mari\u0301a'],
  ['प्रिया', 'प्रिया'],
  ['../Pau ❤️', '-Pau-'],
])('in the name of a file, %s is %s', (name, part) => {
  expect(fileNamePart(name)).toBe(part);
});
