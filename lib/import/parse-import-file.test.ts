/*
 * Runs parseImportFile from raw bytes to entries, on small exports that are built in memory. For a
 * source, a function wraps one row in a whole file, records() parses it, and told() flattens the
 * entries into a line to compare. The tests beside these tables cover what takes several rows or
 * another part of the result, such as profiles, ids, babies and the order of day and month. The
 * last ones cover refused files and running time. The results depend on the time zone set first
 * and on the lifetime that parse() passes.
 */
import type { ImportedEntry } from '@/data/records/entries';
import { uuidFromKey } from '@/data/records/uuid-from-key';
import { toDay } from '@/data/time/calendar-day';
import { atOnce } from '@/platform/runtime/in-slices';
import { csvOf, daybookOf, sqliteOf, zipOf } from '@tests/export-files';
import { setTimeZone } from '@tests/time-zone';

import { parseImportFile } from './parse-import-file';
import type { ImportResult } from './records/import-result';

// Many rows give a time without a zone, which is read as local. In March 2024 this zone is six
// hours behind UTC, so 10:00 in a file equals AT.
beforeAll(() => setTimeZone('America/Mexico_City'));
afterAll(() => setTimeZone(undefined));

/** 5 March 2024, 10:00 there. */
const AT = Date.UTC(2024, 2, 5, 16);
const MINUTE = 60_000;

/**
 * Only one milestone has a real title here, and the others answer with their key. The lifetime
 * runs from 1 January to 1 June 2024: dates in a file that can be read two ways are chosen so that
 * it matters.
 */
function parse(file: string | Buffer) {
  const title = (key: string) => (key === 'm2_social_1' ? 'Smiles when you talk to them' : key);
  const life = { from: new Date(2024, 0, 1), to: new Date(2024, 5, 1) };
  return atOnce(parseImportFile(Buffer.from(file), { milestoneTitle: title, life }));
}

/** An entry in one line: its minutes, if it lasts, its kind, what its record holds, and its note. */
function told({ startedAt, endedAt, kind, data, note }: ImportedEntry): string {
  const minutes = (endedAt.getTime() - startedAt.getTime()) / MINUTE;
  // Leaves out what is false, zero, empty or an empty list, so an expected line can't tell a zero
  // from a missing value. Doses are an object and need JSON to be legible.
  const fields = Object.entries(data)
    .filter(([name, value]) => value && String(value) !== '' && name !== 'type')
    .map(([name, value]) =>
      value === true ? name : `${name}=${name === 'doses' ? JSON.stringify(value) : value}`,
    );
  // An entry without a length has 0 minutes, which the filter removes.
  return [minutes && `${minutes}min`, kind, ...fields, note && `(${note})`].filter(Boolean).join(' ');
}

const skippedOf = ({ skipped }: ImportResult) =>
  [...skipped].map(([type, count]) => `skipped ${count} ${type}`);
/**
 * Local time, cut to the minute.
 */
const startsOf = (file: string | Buffer) =>
  parse(file).data.entries.map(
    ({ startedAt }) => `${toDay(startedAt)} ${startedAt.toTimeString().slice(0, 5)}`,
  );
/**
 * Undefined, not an empty list, when the result has no babies.
 */
const namesOf = (file: string | Buffer) =>
  parse(file).data.babies?.map(({ name, data }) => `${name} ${data.entries.length}`);

/** Each record, alone in a file of that source, makes this entry at 10:00, or is skipped, or makes nothing. */
function records<Row>(source: string, fileOf: (row: Row) => string | Buffer, cases: [Row, string][]) {
  test.each(cases)('%j', (row, expected) => {
    const { data, source: found } = parse(fileOf(row));
    // Entries come first, then what was skipped. An empty expectation therefore means that the row
    // made no entry and wasn't counted as skipped either.
    expect([...data.entries.map(told), ...skippedOf(data)].join('; ')).toBe(expected);
    expect(found).toBe(source);
    // Comparing with an empty list shows the entries that start at another time when this fails.
    expect(data.entries.filter(({ startedAt }) => startedAt.getTime() !== AT)).toEqual([]);
  });
}

type Fields = Record<string, string | number>;

// Amounts are converted and rounded: 4 fl oz are 118.3 ml, so 118, and 21 in are 533.4 mm, so 533.
// An end of 1e15 is a valid date but far too late, whereas 1e13 seconds go past the last date that
// JavaScript can hold. "1e999" becomes Infinity and gives no amount. "constructor" stands for
// names that every plain object inherits: a lookup by name must not find one.
describe('Nara Baby', () => {
  // A column carries the type in brackets before its name, as in "[Sleep] End Date/time (Epoch)".
  const rowOf = ([type, fields]: [string, Fields], start = AT): Fields => ({
    Type: type,
    _activityKey: 'k1',
    'Start Date/time (Epoch)': start,
    ...Object.fromEntries(Object.entries(fields).map(([name, value]) => [`[${type}] ${name}`, value])),
  });

  // prettier-ignore
  records<[string, Fields]>('nara', (row) => csvOf([rowOf(row)]), [
    [['Sleep', { 'End Date/time (Epoch)': AT + 90 * MINUTE }], '90min sleep'],
    [['Sleep', { 'End Date/time (Epoch)': 1e15 }], 'skipped 1 Sleep'],
    [['Breastfeed', { 'Left Duration (Seconds)': 600, 'Right Duration (Seconds)': 300, 'Begin Side': 'LEFT', 'End Side': 'RIGHT' }], '15min feed method=breast leftSeconds=600 rightSeconds=300 firstSide=left lastSide=right'],
    [['Breastfeed', { 'Left Duration (Seconds)': 1e13 }], 'skipped 1 ?'],
    [['Bottle Feed', { Volume: 4, 'Volume Unit': 'FLOZ', 'Formula Name': ' Own ' }], 'feed method=bottle formulaMl=118 formulaBrand=Own'],
    [['Bottle Feed', { Volume: 90, Type: 'Breast Milk' }], 'feed method=bottle breastMilkMl=90'],
    [['Bottle Feed', { 'Breast Milk Volume': 30, 'Formula Volume': -5, Volume: 90 }], 'feed method=bottle breastMilkMl=30'],
    [['Solid Feed', { Meal: 'DINNER', Food: 'Pear\n\n Rice' }], 'feed method=solids meal=dinner customFoods=Pear,Rice'],
    [['Diaper', { Type: 'Dirty Wet', 'Dirty Color': 'GREEN', 'Dirty Texture': 'Mushy', Detail: 'Blowout Rash' }], 'diaper wet dirty blowout rash color=green texture=mushy'],
    [['Pump', { 'Left Volume': 2, 'Left Volume Unit': 'oz', 'Right Volume': 40 }], 'pump mode=sides leftMl=59 rightMl=40 totalMl=99'],
    [['Pump', { 'Total Volume': '1e999' }], 'pump mode=total'],
    [['Growth', { Weight: 10, 'Weight Unit': 'LB', Height: 21, 'Height Unit': 'IN', 'Head Size': 38.5 }], 'growth weightG=4536 lengthMm=533 headMm=385'],
    [['Growth', { Weight: 0 }], ''],
    [['Vaccine', { Vaccine: 'Hexa\nRota' }], 'health customVaccines=Hexa,Rota'],
    [['Routine', { Routine: 'Tummy Time' }], 'routine routine=tummyTime'],
    [['Routine', { Routine: 'constructor' }], 'routine routine=custom customName=constructor'],
    [['Baby First', { 'Baby First': 'Snow' }], 'firsts title=Snow'],
    [['Milestone', { Milestone: 'smiles when you talk to her!' }], 'firsts title=smiles when you talk to her! milestone=m2_social_1'],
    [['constructor', {}], 'skipped 1 constructor'],
  ]);

  test('tells the profile and the range, and keeps its ids', () => {
    const profile = {
      ...rowOf(['Profile', { 'Birth Date': '2024-03-01', Sex: 'Female' }]),
      'Profile Name': 'Emma',
    };
    const { data } = parse(
      csvOf([
        rowOf(['Sleep', { 'End Date/time (Epoch)': AT + 2 * MINUTE }], AT + MINUTE),
        rowOf(['Diaper', {}]),
        profile,
      ]),
    );
    expect(data.profile).toEqual({ name: 'Emma', sex: 'girl', birthDate: '2024-03-01' });
    // The range goes by starts, whatever the order of the rows: it ends at the start of the sleep,
    // not a minute later at its end.
    expect([data.from, data.to]).toEqual([new Date(AT), new Date(AT + MINUTE)]);
    // Written out rather than computed, so that a change to the key or to the hash fails here.
    expect(data.entries[0]?.id).toBe('440071f9-ec33-4243-8aa6-b92d9f8fe3fb');
  });
});

describe('Baby Daybook', () => {
  // Actions refer to these by group_uid. The title decides that a bottle holds breast milk, and
  // names the medicine.
  const groups = [
    { uid: 'milk', title: 'Leche materna' },
    { uid: 'drug', title: 'Apiretal' },
  ];
  // Times and durations are in milliseconds: a left_duration of 120,000 becomes 120 seconds. A
  // volume counts only as a number, so the text "90" leaves the bottle without an amount.
  const action = (fields: Fields) => ({ uid: 'a1', start_millis: AT, ...fields });

  // prettier-ignore
  records<Fields>('babydaybook', (row) => daybookOf({ groups, daily_actions: [action(row)] }), [
    [{ type: 'breastfeeding', left_duration: 120_000, right_duration: 60_000, notes: ' calm ' }, '3min feed method=breast leftSeconds=120 rightSeconds=60 (calm)'],
    [{ type: 'bottle', volume: 90.4, group_uid: 'milk', end_millis: AT + MINUTE }, '1min feed method=bottle breastMilkMl=90'],
    [{ type: 'bottle', volume: '90' }, 'feed method=bottle'],
    [{ type: 'food', amount: 2.5, amount_unit: 'g', reaction: 'liked', notes: 'all' }, 'feed method=solids meal=lunch (2.5 g · liked · all)'],
    [{ type: 'diaper_change', poo: 1 }, 'diaper dirty'],
    [{ type: 'sleeping', end_millis: AT - 1 }, 'skipped 1 sleeping'],
    [{ type: 'sleeping', in_progress: 1 }, 'skipped 1 in_progress'],
    [{ type: 'sleeping', start_millis: 0 }, 'skipped 1 ?'],
    [{ type: 'pumping', volume: 80, side: 'right' }, 'pump mode=sides rightMl=80 totalMl=80'],
    [{ type: 'vaccination' }, 'health'],
    [{ type: 'walking_outside', end_millis: AT + 30 * MINUTE }, '30min routine routine=walk'],
    [{ type: 'medicine', group_uid: 'drug', amount: 2.5, amount_unit: 'ml' }, 'health customMedicines=Apiretal only=medicine doses={"Apiretal":"2.5 ml"}'],
    [{ type: 'medicine' }, 'skipped 1 medicine'],
    [{ type: 'temperature', temperature: 45 }, 'health only=symptoms temperatureC=45'],
    [{ type: 'temperature', temperature: 29.9 }, 'skipped 1 temperature'],
  ]);

  test('puts the busier baby first, and tells rows without a uid apart', () => {
    // Leo has two actions and Emma one measurement, so he moves ahead of her. The third baby has
    // neither a name nor rows, and is left out.
    const file = daybookOf({
      babies: [
        { uid: 'e', name: 'Emma' },
        { uid: 'l', name: 'Leo', gender: 'boy', birthday: AT + 13 * 60 * MINUTE },
        { uid: 'x' },
      ],
      growth: [{ baby_uid: 'e', date_millis: AT, weight: 4.25 }],
      daily_actions: ['diaper_change', 'bath'].map((type) => ({ type, baby_uid: 'l', start_millis: AT })),
    });
    const { data } = parse(file);
    expect(namesOf(file)).toEqual(['Leo 2', 'Emma 1']);
    // The birthday is 13 hours after AT: 23:00 on 5 March there, but already 6 March in UTC. The
    // local day counts.
    expect(data.profile).toEqual({ name: 'Leo', sex: 'boy', birthDate: '2024-03-05' });
    expect(data.babies?.[1]?.data.entries.map(told)).toEqual(['growth weightG=4250']);
    // Both rows lack a uid and start at the same moment, so only the type is left to tell them
    // apart.
    expect(data.entries[0]?.id).not.toBe(data.entries[1]?.id);
  });
});

describe('Baby Connect', () => {
  // The header begins with a byte order mark, and the times have a narrow or a plain no-break
  // space before AM and PM. Rows may stop early, and the missing cells count as empty. Sides come
  // from the sentence: 14 min right and 17 min left make 31 min. Without one, the duration goes to
  // the left: "12,5" minutes are 750 seconds, while the end still makes the feed 20 min long.
  const fileOf = (...rows: string[]) =>
    ['\uFEFFDate and Time,End Time,Duration (min),Activity,Quantity,Extra data,Text,Notes', ...rows].join(
      '\n',
    );

  // prettier-ignore
  records('babyconnect', (row: string) => fileOf(`3/5/24 10:00\u202FAM,${row}`), [
    [',,Nursing,,,Emma nursed (9min right)', '9min feed method=breast rightSeconds=540'],
    [',,Nursing,,,"Emma nursed (14min right, 17min left)"', '31min feed method=breast leftSeconds=1020 rightSeconds=840'],
    [',,Height,1.75,ft', 'growth lengthMm=533'],
    [',,Nursing,,,"Emma nursed 1h 5m left, 10m right"', '75min feed method=breast leftSeconds=3900 rightSeconds=600'],
    ['3/5/24 10:20,"12,5",Nursing', '20min feed method=breast leftSeconds=750'],
    [',,Bottle,4,Formula,Emma drank 4 oz', 'feed method=bottle formulaMl=118'],
    ['3/5/24 10:20,,Diaper,,BM + Wet', 'diaper wet dirty'],
    ['3/5/2024 12:05\u00A0PM,,Sleep', '125min sleep'],
    [',,Pumping,3,oz,3 oz (r)', 'pump mode=sides rightMl=89 totalMl=89'],
    [',,Medicines,,,Vitamin D: 1 drop', 'health customMedicines=Vitamin D only=medicine'],
    [',,Medicines,,,Vitamin D', 'skipped 1 Medicines'],
    [',,Activity,,,Emma is in the stroller', 'routine routine=walk'],
    [',,Vaccines,,,💉 Hep-B (2)', 'health customVaccines=Hep-B (2)'],
    [',,Health,,,Cough,at night', 'health (Cough · at night)'],
    [',,Solid', 'feed method=solids meal=lunch'],
    [',,Weight,10,lbs', 'growth weightG=4536'],
    [',,Weight,0,kg', 'skipped 1 Weight'],
    [',,Head Size,38,cm', 'growth headMm=380'],
    [',,Temperature,,100.4 °F', 'health only=symptoms temperatureC=38'],
    [',,', 'skipped 1 ?'],
  ]);

  // A number above 12 settles the order: 13/2 puts the day first. When 13/2 and 2/13 contradict
  // each other, the month goes first and the row that doesn't fit is dropped. When no number
  // settles it, the lifetime does: 9/5 and 11/5 with the month first would be September and
  // November, after its end on 1 June, so they are days in May. By the same rule 3/9 and 4/11 are
  // in March and April. The last case leaves only 29 February 2024, as the other days or times
  // don't exist.
  test.each([
    [
      ['1/2/24 12:05 AM', '1/13/24 15:30'],
      ['2024-01-02 00:05', '2024-01-13 15:30'],
    ],
    [
      ['1/2/24 9:00', '13/2/24 9:00'],
      ['2024-02-01 09:00', '2024-02-13 09:00'],
    ],
    [
      ['1/2/24 9:00', '13/2/24 9:00', '2/13/24 9:00'],
      ['2024-01-02 09:00', '2024-02-13 09:00'],
    ],
    [
      ['3/9/24 9:00', '4/11/24 9:00'],
      ['2024-03-09 09:00', '2024-04-11 09:00'],
    ],
    [
      ['3/5/24 9:00', '9/5/24 9:00', '11/5/24 9:00'],
      ['2024-05-03 09:00', '2024-05-09 09:00', '2024-05-11 09:00'],
    ],
    [['2/30/24 9:00', '2/29/23 9:00', '2/28/24 24:00', '2/28/24 9:60', '2/29/24 9:00'], ['2024-02-29 09:00']],
  ])('reads the days of %j in one order, and none that is impossible', (times, starts) => {
    expect(startsOf(fileOf(...times.map((time) => `${time},,,Diaper`)))).toEqual(starts);
  });

  // 12/3 can be read both ways, but the end on 13/3 can't. From 22:00 to 6:00 are 480 minutes.
  test('takes the order of day and month from an end too', () => {
    const file = fileOf('12/3/24 22:00,13/3/24 6:00,,Sleep');
    expect([...startsOf(file), ...parse(file).data.entries.map(told)]).toEqual([
      '2024-03-12 22:00',
      '480min sleep',
    ]);
  });

  // The name may have two words, so it reaches up to the verb of the sentence.
  test('finds the name in a sentence, and keeps its ids', () => {
    const { data } = parse(fileOf('3/5/24 10:00,3/5/24 11:00,,Sleep,,,Emma Rose slept'));
    expect([data.profile.name, data.entries[0]?.id]).toEqual([
      'Emma Rose',
      '634ff319-7ef9-42cb-abfd-cca5d87c20e3',
    ]);
  });
});

describe('Digerati', () => {
  // Units stand in the headers, and a case can replace these three. The head has no unit of its
  // own and takes that of the height: 15 becomes 381 mm beside "Height (in)".
  const METRIC = 'Volume (ml);Weight (g);Height (cm)';
  // The extra notes.csv checks that the export is found among other tables. Cases start at
  // 10:00:30 yet must equal AT, so seconds are dropped. "Both" halves the time: 15 min give 450
  // seconds a side. A duration such as "15 min", without colons, isn't read.
  const fileOf = (units: string, ...rows: string[]) =>
    zipOf({
      'notes.csv': 'a',
      'export.csv': [
        `Date;Time;Name;Event;Duration;pause;Breast;${units};Head circ.;Diaper;Note`,
        ...rows,
      ].join('\n'),
    });

  // prettier-ignore
  records('digerati', ([row = '', units = METRIC]: string[]) => fileOf(units, `Mar 5, 2024;10:00:30 AM;;${row}`), [
    [['Breastfeeding;0:15:00;;Both'], '15min feed method=breast leftSeconds=450 rightSeconds=450'],
    [['Breastfeeding;15 min;;Left'], 'feed method=breast'],
    [['Bottle / Drink;;;;4', 'Volume (fl oz);Weight;Height'], 'feed method=bottle formulaMl=118'],
    [['Pumping;0:10:00;;Right;80'], '10min pump mode=sides rightMl=80 totalMl=80'],
    [['Diaper change;;;;;;;;Wet and dirty;big'], 'diaper wet dirty (big)'],
    [['Potty'], 'diaper wet potty'],
    [['Sleeping;1:00:00'], '60min sleep'],
    [['Growth;;;;;3500;50,5;0'], 'growth weightG=3500 lengthMm=505'],
    [['Growth;;;;;10;20;15', 'Volume;Weight (lb);Height (in)'], 'growth weightG=4536 lengthMm=508 headMm=381'],
    [['Growth;;;;;160', 'Volume;Weight (oz);Height (in)'], 'growth weightG=4536'],
    [['Growth'], 'skipped 1 Growth'],
  ]);

  // With dots the day comes first here. "Foo" is no month, so four days give three entries. In the
  // second case the 14 shows that the month comes first.
  test.each([
    [
      ['05.03.24', '2024-03-05', 'March 5 2024', 'Foo 5 2024'],
      ['2024-03-05', '2024-03-05', '2024-03-05'],
    ],
    [
      ['3/5/2024', '3/14/2024', '2024-03-05'],
      ['2024-03-05', '2024-03-14', '2024-03-05'],
    ],
  ])('reads the days %j', (days, starts) => {
    const file = fileOf(METRIC, ...days.map((day) => `${day};10:30 PM;;Food`));
    expect(startsOf(file)).toEqual(starts.map((day) => `${day} 22:30`));
  });

  // The row without a name comes before Anna's, so the names have to be known before the rows are
  // given out.
  test('gives rows without a name to the first baby that is named', () => {
    const rows = ['', 'Anna', 'Ben'].map((name) => `5.3.2024;10:00;${name};Food`);
    expect(namesOf(fileOf(METRIC, ...rows))).toEqual(['Anna 2', 'Ben 1']);
  });
});

describe('Baby+', () => {
  // The two empty lists are in the file whichever list a case fills. They come before the spread,
  // so a case can replace them.
  const fileOf = (lists: object) =>
    zipOf({ 'baby.json': JSON.stringify({ babyprofile: [], baby_nursingfeed: [], ...lists }) });
  // Both are the same moment as AT: 17:00 at one hour ahead of UTC is 16:00 UTC, and the other has
  // no zone and is local.
  const times = { pk: 1, date: '2024-03-05T17:00:00.000+01:00', startDate: '2024-03-05T10:00' };

  // prettier-ignore
  records<[string, object]>('babyplus', ([list, fields]) => fileOf({ [list]: [{ ...times, ...fields }] }), [
    [['baby_nursingfeed', { leftDuration: 300.4, startingBreast: 'left' }], '5min feed method=breast leftSeconds=300 firstSide=left'],
    [['baby_bottlefeed', { isFormula: 1, amountML: 120.6 }], 'feed method=bottle formulaMl=121'],
    [['baby_solidfeed', { fruit: 1, vegetable: 0, meat: 2 }], 'feed method=solids meal=lunch customFoods=Fruit,Meat'],
    [['baby_nappy', { type: 'Mixed', details: 'Seedy' }], 'diaper wet dirty texture=mushy'],
    [['baby_nappy', { type: 'wet', details: 'hard' }], 'diaper wet'],
    [['baby_sleep', { endDate: '2024-03-05T17:00:00Z' }], '60min sleep'],
    [['baby_sleep', { startDate: '2024-02-30T10:00' }], 'skipped 1 ?'],
    [['baby_growth', { weight: 5.2, head: -1 }], 'growth weightG=5200'],
    [['baby_temperature', { temperature: 37.25 }], 'health only=symptoms temperatureC=37.3'],
    [['baby_temperature', {}], ''],
    [['health_medlog', { name: 'Iron', dose: '1 ml' }], 'health customMedicines=Iron only=medicine doses={"Iron":"1 ml"}'],
    [['baby_crying', {}], 'skipped 1 crying'],
  ]);

  test('tells the profile, and records without a key apart', () => {
    const { data } = parse(
      fileOf({
        babyprofile: [{ name: 'Leo', gender: 'boy', birthdate: '2023-11-02T00:00:00.000Z' }],
        baby_nappy: [{ date: '2024-03-05' }, { date: '2024-03-06' }, times],
      }),
    );
    // Midnight UTC is still 1 November in this zone. The birth date is the day as written, unlike
    // a birthday in milliseconds.
    expect(data.profile).toEqual({ name: 'Leo', sex: 'boy', birthDate: '2023-11-02' });
    expect(new Set(data.entries.map(({ id }) => id)).size).toBe(3);
    // Only the third record has a pk, and its id is made from that alone. The first two differ in
    // their date.
    expect(data.entries[2]?.id).toBe(uuidFromKey('babyplus:Diaper:1'));
  });
});

describe('Baby Tracker (Easy)', () => {
  // The second part of a case goes on from FinishDate, so a leading comma means no end. An end at
  // 10:20:09 gives 20 min, without the seconds. Quotes inside a cell may be doubled or not. A
  // comma can separate or be a decimal sign: "Banana, 50 g" is a food and its amount, but "2,5 ml"
  // is one dose. With a third part, as in "Iron, 1 ml, twice", the whole text is the name.
  const fileOf = ([type, rest]: string[]) =>
    zipOf({
      'Week_Records.csv': `Baby,RecordCategory,StartDate,FinishDate,Details,Note\nEmma,${type},2024/3/5 10:00 AM,${rest}`,
    });

  // prettier-ignore
  records('easybaby', fileOf, [
    [['Breastfeed', ',"Right 5min 30s, Left, 9min 30s",'], '15min feed method=breast leftSeconds=570 rightSeconds=330 firstSide=right'],
    [['Bottle', ',"Formula,4 oz",'], 'feed method=bottle formulaMl=118'],
    [['Bottle', ',"Breast milk, 90ml",'], 'feed method=bottle breastMilkMl=90'],
    [['Solids', ',"Banana, 50 g","said "more" twice" '], 'feed method=solids meal=lunch customFoods=Banana (50 g · said "more" twice)'],
    [['Poop & Pee', ',,"a ""big"" one"'], 'diaper wet dirty (a "big" one)'],
    [['Diaper', ',Mixed,""'], 'diaper wet'],
    [['Pump', '2024-03-05T10:20:09,"Left 60ml, Right 50ml",'], '20min pump mode=sides leftMl=60 rightMl=50 totalMl=110'],
    [['Pump', ',120 ml'], 'pump mode=total totalMl=120'],
    [['Temperature', ',99.5℉'], 'health only=symptoms temperatureC=37.5'],
    [['Temperature', ',Fever'], ''],
    [['Weight', ',2 lbs'], 'growth weightG=907'],
    [['Weight', ',"3,2 kg"'], 'growth weightG=3200'],
    [['Weight', ',0 kg'], ''],
    [['Weight', ',-3 kg'], ''],
    [['Height', ',20 in'], 'growth lengthMm=508'],
    [['Medicine', ',"Paracetamol, 2,5 ml"'], 'health customMedicines=Paracetamol only=medicine doses={"Paracetamol":"2,5 ml"}'],
    [['Medicine', ',"Iron, 1 ml, twice"'], 'health customMedicines=Iron, 1 ml, twice only=medicine'],
    [['Pumping', ','], 'skipped 1 Pumping'],
  ]);
});

describe('Baby Tracker (Nighp)', () => {
  // The file name tells both the baby and the kind of record. Here 03.05.24 has to be 5 March, so
  // dots don't put the day first as they do for Digerati. A total without a unit takes that of the
  // other columns: 3 beside "Left amount (oz)" is 89 ml.
  const fileOf = ([kind, fields]: [string, Fields]) =>
    zipOf({ 'pump.csv': '', [`csv/Emma_${kind}.csv`]: csvOf([{ Time: '03.05.24, 10:00', ...fields }]) });

  // prettier-ignore
  records('nighp', fileOf, [
    [['nursing', { 'Start Side': 'Left', 'Left duration (min)': '7,5' }], '7.5min feed method=breast leftSeconds=450 firstSide=left'],
    [['formula', { 'Amount (oz)': 4 }], 'feed method=bottle formulaMl=118'],
    [['expressed', { 'Amount (ml)': 60, Note: 'cold' }], 'feed method=bottle breastMilkMl=60 (cold)'],
    [['supplement', { Supplement: 'Pear', Amount: 20, Unit: 'g', Note: 'all' }], 'feed method=solids meal=lunch customFoods=Pear (20 g · all)'],
    [['diaper', { Status: 'Mixed' }], 'diaper wet dirty'],
    [['diaper', { Status: 'Leak' }], 'skipped 1 diaper'],
    [['sleep', { 'Duration (min)': 45 }], '45min sleep'],
    [['sleep', { 'Duration (min)': -45 }], 'skipped 1 sleep'],
    [['growth', { 'Length (in)': 21, 'Weight (kg)': 4.2, 'Head size (cm)': 38 }], 'growth weightG=4200 lengthMm=533 headMm=380'],
    [['medication', { 'Medication name': 'Iron', Amount: 1, Unit: 'ml' }], 'health customMedicines=Iron only=medicine doses={"Iron":"1 ml"}'],
    [['pump', { 'Left amount (oz)': 0, 'Total amount': 3, 'Total duration': 10 }], '10min pump mode=total totalMl=89'],
    [['temperature', { 'Temperature (°F)': 100.4 }], 'health only=symptoms temperatureC=38'],
    [['milestone', { Milestone: 'Smile' }], 'firsts title=Smile'],
    [['other_activity', { 'Other activity': 'Swimming', Duration: 20 }], '20min routine routine=custom customName=Swimming'],
    [['vaccine', {}], 'skipped 1 vaccine'],
  ]);

  // Only the nursing file has a number above 12. Read alone, the diaper's 5/3 could be 3 May.
  test('reads all files in the order of day and month that one of them shows', () => {
    const file = zipOf({
      'Emma_diaper.csv': 'Time,Status\n5/3/2024 8:05 PM,Wet',
      'Emma_nursing.csv': 'Time\n14/3/2024 20:05',
    });
    expect(startsOf(file)).toEqual(['2024-03-05 20:05', '2024-03-14 20:05']);
  });

  // pump.csv has no name before it, so its row goes to the first baby. The name keeps its
  // underscore, and the id has the time as the file writes it.
  test('gives the pumpings to the first of two babies, whose names are in the ids', () => {
    const one = 'Time\n3/5/24 10:00';
    const file = zipOf({ 'Emma_Rose_nursing.csv': one, 'Leo_nursing.csv': one, 'pump.csv': one });
    expect(namesOf(file)).toEqual(['Emma_Rose 2', 'Leo 1']);
    expect(parse(file).data.entries[0]?.id).toBe(uuidFromKey('nighp:Breast:Emma_Rose:nursing:3/5/24 10:00'));
  });
});

describe('Huckleberry', () => {
  // A case goes on from the End column, and the later columns change their meaning with the type.
  // A feed has "0:15L" under Start Condition, which is 900 seconds on the left. The cases tell the
  // first and last side with a one-digit hour, but not with "00:10R". Color and texture are kept
  // only if the diaper is dirty. Growth without units is in kg and cm: 3.5 is 3500 g.
  const fileOf = (...rows: string[][]) =>
    [
      '"Type","Start","End","Duration","Start Condition","Start Location","End Condition","Notes"',
      ...rows.map(([type, rest]) => `${type},2024-03-05 10:00,${rest}`),
    ].join('\r\n');

  // prettier-ignore
  records('huckleberry', (row: string[]) => fileOf(row), [
    [['Sleep', '2024-03-05 11:30'], '90min sleep'],
    [['Sleep', ''], 'skipped 1 Sleep'],
    [['Feed', ',,Breast Milk,Bottle,4 oz'], 'feed method=bottle breastMilkMl=118'],
    [['Feed', ',,0:15L,Breast,0:10R'], '25min feed method=breast leftSeconds=900 rightSeconds=600 firstSide=left lastSide=right'],
    [['Feed', ',,00:10R,Breast,00:15L'], '25min feed method=breast leftSeconds=900 rightSeconds=600'],
    [['Solids', ',,"pear, ,egg",,Allergic'], 'feed method=solids meal=lunch customFoods=Pear,Egg reaction'],
    [['Diaper', ',White,Loose,Diaper rash,"Both, pee:large"'], 'diaper wet dirty rash color=gray texture=mushy'],
    [['Diaper', ',White,Loose,,Pee:small'], 'diaper wet'],
    [['Growth', ',,1 lbs 2 oz,1 ft 9 in,535 mm'], 'growth weightG=510 lengthMm=533 headMm=535'],
    [['Growth', ',,3.5,53.5,'], 'growth weightG=3500 lengthMm=535'],
    [['Temp', ',,100.4 °F'], 'health only=symptoms temperatureC=38'],
    [['Temp', ',,0'], ''],
    [['Meds', ',,2 ml,Iron'], 'health customMedicines=Iron only=medicine doses={"Iron":"2 ml"}'],
    [['Pump', '2024-03-05 10:15,,0ml,,60ml'], '15min pump mode=total totalMl=60'],
    [['Pump', ',,,2oz,'], 'pump mode=total totalMl=59'],
    [['Potty', ''], 'skipped 1 Potty'],
  ]);

  // The key leaves out the end, so the sleep until 12:00 gets ":1". The third row equals the first
  // in full and gets the same id, as a true duplicate.
  test('numbers rows that differ only in what their key leaves out', () => {
    const file = fileOf(
      ...['2024-03-05 11:00', '2024-03-05 12:00', '2024-03-05 11:00'].map((end) => ['Sleep', end]),
    );
    const key = 'huckleberry:Sleep:2024-03-05 10:00:::';
    expect(parse(file).data.entries.map(({ id }) => id)).toEqual([key, `${key}:1`, key].map(uuidFromKey));
  });
});

describe('Napper', () => {
  // One row may mix a start in UTC with an end in local time: 16:00Z to 10:40 is 40 min. Alone, a
  // BED_TIME is skipped, because no sleep can be closed, and a WOKE_UP makes nothing.
  const fileOf = (...rows: Fields[]) =>
    csvOf(rows, ['start', 'end', 'category', 'overallHappiness', 'babyMoodOnWakeUp']);

  // prettier-ignore
  records<Fields>('napper', (row) => fileOf({ start: '2024-03-05T16:00:00.000Z', ...row }), [
    [{ category: 'nap', end: '2024-03-05 10:40', howBabySlept: 'IN_CAR', babyMoodOnWakeUp: 'upset', comment: 'short' }, '40min sleep place=car wokeUp=crying (short)'],
    [{ category: 'BREAST_BOTTLE', breastLeftSeconds: 120 }, '2min feed method=breast leftSeconds=120'],
    [{ category: 'BOTTLE', feedingAmount: 4, units: 'imperial', bottleFeedingType: 'formula' }, 'feed method=bottle formulaMl=118'],
    [{ category: 'PUMPING', amountPumpedLeft: 30, amountPumpedRight: 45 }, 'pump mode=sides leftMl=30 rightMl=45 totalMl=75'],
    [{ category: 'DIAPER' }, 'diaper wet'],
    [{ category: 'TEMPERATURE', temperature: 99.5 }, 'health only=symptoms temperatureC=37.5'],
    [{ category: 'MEDICINE' }, 'skipped 1 MEDICINE'],
    [{ category: 'BED_TIME' }, 'skipped 1 BED_TIME'],
    [{ category: 'WOKE_UP' }, ''],
  ]);

  // The two wakings overlap and count as one, from 1:00 to 2:00. That leaves 20:00 to 1:00 and
  // 2:00 to 7:00, 300 minutes each. The comment of the bedtime goes to the first sleep, that of
  // the morning to the last.
  test('makes the sleeps between the wakings of a night, in whatever order its rows come', () => {
    const file = fileOf(
      { category: 'WOKE_UP', start: '2024-03-06T07:00', comment: 'happy' },
      { category: 'NIGHT_WAKING', start: '2024-03-06T01:00', end: '2024-03-06T01:20' },
      { category: 'NIGHT_WAKING', start: '2024-03-06T01:10', end: '2024-03-06T02:00' },
      { category: 'BED_TIME', start: '2024-03-05T20:00', comment: 'late' },
    );
    expect(startsOf(file)).toEqual(['2024-03-05 20:00', '2024-03-06 02:00']);
    expect(parse(file).data.entries.map(told)).toEqual(['300min sleep (late)', '300min sleep (happy)']);
    // Sleeps of one night share the key of its BED_TIME row, and the later one adds its number.
    expect(parse(file).data.entries[1]?.id).toBe(
      uuidFromKey('napper:Sleep:2024-03-05T20:00||BED_TIME|||late:1'),
    );
  });
});

describe('PiyoLog', () => {
  // A line with the date, one with the name and age, and an empty one come before the events.
  const day = (name: string, ...events: string[]) =>
    ['Tue, Mar 5, 2024', `${name} (2mo 3d)`, '', ...events].join('\r\n');
  // The first Pee stands before any day, so it has no date and must not appear in a result. A
  // wake-up is turned round: 11:30 after 1h 30m is a sleep from 10:00. A poop and a pee at the
  // same minute become one diaper, but a second pee stays apart.
  const fileOf = (...days: string[]) => ['[PiyoLog]Mar 2024', '09:00   Pee', ...days].join('\r\n');

  // prettier-ignore
  records('piyolog', (event: string) => fileOf(day('Emma', event)), [
    ['10:00   Breastfeeding L 10m ▶ R 5m   sleepy', '15min feed method=breast leftSeconds=600 rightSeconds=300 firstSide=left (sleepy)'],
    ['10:00   Breastfeeding R 7m', '7min feed method=breast rightSeconds=420'],
    ['10:00   Breast milk 4oz', 'feed method=bottle breastMilkMl=118'],
    ['10:00   Pumped 3.2oz', 'pump mode=total totalMl=95'],
    ['11:30   Wake-up (1h 30m)', '90min sleep'],
    ['10:00   Sleep', ''],
    ['10:00   Wake-up ( ! )', 'skipped 1 Wake-up'],
    ['10:00   Temperature 99.5 F', 'health only=symptoms temperatureC=37.5'],
    ['10:00   Weight 5.2kg', 'growth weightG=5200'],
    ['10:00   Height 21.5inches', 'growth lengthMm=546'],
    ['10:00   Head size 38cm', 'growth headMm=380'],
    ['10:00   Baby food pear   all', 'feed method=solids meal=lunch (pear · all)'],
    ['10:00   Medicine Vitamin D3 400 ui', 'health customMedicines=Vitamin D3 only=medicine doses={"Vitamin D3":"400 ui"}'],
    ['10:00   Medicine   Ibuprofen', 'health customMedicines=Ibuprofen only=medicine'],
    ['10:00   Medicine 2.5 ml', 'health customMedicines=2.5 ml only=medicine'],
    ['10:00   Bath time', 'skipped 1 Bath'],
    ['25:00   Pee', 'skipped 1 ?'],
    [' 10:00   Pee', ''],
    ['10:00   Poop   soft\n10:00   Pee\n10:00   Pee', 'diaper wet dirty (soft); diaper wet'],
  ]);

  // The same diaper has another id when a second baby is in the file. The literal id holds the key
  // without a name fixed.
  test('has the names in the ids only where there are several', () => {
    const [emma, leo] = [day('Emma', '10:00   Pee'), day('Leo', '10:00   Pee')];
    expect(namesOf(fileOf(emma, leo))).toEqual(['Emma 1', 'Leo 1']);
    expect(parse(fileOf(emma, leo)).data.entries[0]?.id).toBe(uuidFromKey(`piyolog:Emma:Diaper:${AT}`));
    expect(parse(fileOf(emma)).data).toMatchObject({
      profile: { name: 'Emma' },
      entries: [{ id: '05465877-201f-411d-8429-0cc3709bd325' }],
    });
  });
});

// Cut to 60 bytes, the archive has lost its end record, and the caller still gets "not-recognized"
// rather than the error of the unzipping. The cut-off JSON already shows the names of Baby+ lists,
// so its error names that source.
test.each([
  ['an empty file', '', 'not-recognized'],
  ['another table', 'Name,Price\nTea,2', 'not-recognized'],
  ['another database', sqliteOf((db) => db.exec('CREATE TABLE babies (name)')), 'not-recognized'],
  ['another archive', zipOf({ 'a.json': '{}' }), 'not-recognized'],
  ['a cut-off archive', zipOf({ 'pump.csv': 'Time' }).subarray(0, 60), 'not-recognized'],
  ['a cut-off JSON', '{"babyprofile": [], "baby_nursingfeed": [', 'not-babyplus'],
  ['an open quote', 'Type,Start Condition,End Condition\nSleep,"a\nSleep,b', 'open-quote'],
])('refuses %s', (_, file, code) => {
  expect(() => parse(file)).toThrow(code);
});

// Each piece can belong to a number, a gap or a list. A pattern that starts again at each of
// 200,000 places and runs to the end needs some 20 billion steps.
test.each([' ', '1', ',', '1,', '1 ', 'L1'])(
  'a cell of %j over and over takes no longer than any other',
  (piece) => {
    // The x at the end makes a pattern fail only after it has taken the whole run.
    const long = `${piece.repeat(200_000)}x`;
    // Three formats, so that the long cell passes through the patterns for days, amounts, sides,
    // names and sentences.
    const files = [
      `[PiyoLog]\n2024/3/5\na${long}\n${['Breastfeeding L', 'Medicine ', 'Temperature '].map((item) => `10:00 ${item}${long}`).join('\n')}`,
      csvOf(
        ['Bottle', 'Solids', 'Pump', 'Temperature', 'Weight', 'Medicine'].map((RecordCategory) => ({
          RecordCategory,
          StartDate: '2024/3/5 10:00',
          Details: `left 1${long}`,
        })),
        ['Baby', 'RecordCategory', 'StartDate', 'FinishDate', 'Details'],
      ),
      `Date and Time,End Time,Duration (min),Activity,Quantity,Extra data,Text\n3/5/24 10:00,,,Nursing,,,"1${long}"`,
    ];
    // By the processor's time, in microseconds: the clock also counts the wait on a busy machine.
    const before = process.cpuUsage();
    // What comes out isn't looked at, but an error would fail the test.
    files.forEach(parse);
    // Ten seconds for all three files together.
    expect(process.cpuUsage(before).user).toBeLessThan(10_000_000);
  },
);
