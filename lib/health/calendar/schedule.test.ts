import type { DoctorData, Entry } from '@/data/entry/entry';
import { addDays } from '@/data/time/dates';
import { COUNTRIES, type Country } from '@/settings/countries';
import { doctorEntry, vaccineEntry } from '@tests/health-entries';

import { addMonthsTo } from './add-months';
import { buildSchedule, nextItem, scheduleReminders } from './schedule';
import { groupByAge, recordOf } from './timeline';

const noon = (year: number, month: number, day: number) => new Date(year, month - 1, day, 12);
const BIRTH = noon(2025, 5, 15);

/** Booked on one day after the birth for another. */
const appointment = (from: number, day: number, specialty?: string) =>
  doctorEntry(addDays(BIRTH, from), {
    specialty,
    appointment: true,
    nextVisit: addDays(BIRTH, day).toISOString(),
  });

const TWO_MONTHS = ['hexavalent', 'pneumococcal', 'menB', 'rotavirus'];

function doneKeys(entries: Entry[], now: Date, country: Country = 'ES') {
  return buildSchedule(BIRTH, entries, now.getTime(), country).flatMap(({ key, done }) => (done ? key : []));
}

describe.each(COUNTRIES)('in %s', (country) => {
  test.each([
    ['on time', 0],
    ['a week late', 7],
    ['five days early', -5],
    ['twenty days late', 20],
    ['fifty days late', 50],
    ['two months late', 60],
  ])('a child who is vaccinated %s has each row ticked by its own entry', (_, days) => {
    for (const birth of [BIRTH, noon(2025, 1, 31), noon(2024, 12, 1)]) {
      const now = addMonthsTo(birth, 80).getTime();
      const rows = (entries: Entry[]) =>
        buildSchedule(birth, entries, now, country).filter(({ kind }) => kind === 'vaccines');
      const entries = rows([]).map(({ due, vaccines = [] }) => vaccineEntry(addDays(due, days), vaccines));
      expect(rows(entries.toReversed()).map(({ done }) => done)).toEqual(entries);

      // The order is clear from the first dose on, until the next visit is due: in Britain that is after a month.
      const clear = days < (country === 'GB' ? 30 : 59);
      for (const soFar of [1, 2, 3].map((count) => entries.slice(0, clear ? count : undefined))) {
        expect(rows(soFar).flatMap(({ done }) => done ?? [])).toEqual(soFar);
      }
    }
  });
});

test.each<[string, Date, string[], string[]]>([
  ['one entry serves one dose', noon(2025, 7, 20), TWO_MONTHS, ['vaccines-2']],
  ['MenACWY stands in for MenC', noon(2025, 9, 15), [...TWO_MONTHS, 'menACWY'], ['vaccines-4']],
  ['too early for any', noon(2025, 6, 14), TWO_MONTHS, []],
  ['in the morning of the day', new Date(2025, 8, 15, 9), [...TWO_MONTHS, 'menC'], ['vaccines-4']],
  [
    'different vaccines of one day',
    noon(2025, 10, 2),
    [...TWO_MONTHS, 'menC', 'rsv'],
    ['vaccines-4', 'vaccines-rsv'],
  ],
])('%s', (_, at, vaccines, expected) => {
  expect(doneKeys([vaccineEntry(at, vaccines)], noon(2026, 1, 1))).toEqual(expected);
});

test('one shot ticks one row: the late visit that was pressed, and no longer the one that is due by now', () => {
  const late = addDays(addMonthsTo(BIRTH, 2), 35);
  const given = vaccineEntry(late, ['hexavalent', 'rotavirus', 'menB']);
  const pressed = vaccineEntry(addDays(late, 1), ['hexavalent', 'rotavirus', 'menB'], {
    visit: 'vaccines-2',
  });
  expect(doneKeys([given], addDays(late, 2), 'GB')).toEqual(['vaccines-3']);
  expect(doneKeys([pressed, given], addDays(late, 2), 'GB')).toEqual(['vaccines-2']);
});

describe('after a move, a combined vaccine counts for what it holds', () => {
  const given = (vaccines: string[], typed: string[] = []) =>
    [2, 4, 11].map((months) =>
      vaccineEntry(addMonthsTo(BIRTH, months), [...vaccines, 'pneumococcal', 'rotavirus'], { typed }),
    );
  test.each<[string, Entry[], Country, string[]]>([
    ['hexavalent', given(['hexavalent']), 'AR', ['vaccines-2', 'vaccines-4', 'vaccines-6']],
    ['its typed name', given([], ['Infanrix Hexa']), 'AR', ['vaccines-2', 'vaccines-4', 'vaccines-6']],
    ['its name in Argentina', given([], ['Séxtuple']), 'AR', ['vaccines-2', 'vaccines-4', 'vaccines-6']],
    [
      'our own name for it',
      given([], ['Hexavalent (DTaP-IPV-Hib-HepB)']),
      'AR',
      ['vaccines-2', 'vaccines-4', 'vaccines-6'],
    ],
    [
      'its name in another language',
      given([], ['hexavalente']),
      'AR',
      ['vaccines-2', 'vaccines-4', 'vaccines-6'],
    ],
    [
      'MMR by our name, typed',
      [vaccineEntry(noon(2026, 5, 20), ['menB', 'menC'], { typed: ['Triple vírica (SRP)'] })],
      'ES',
      ['vaccines-12'],
    ],
    ['a name that only sounds like it', given([], ['Pentaxim']), 'AR', []],
    [
      'a pentavalent beside another',
      given(['ipv'], ['Pentavalente y rotavirus']),
      'AR',
      ['vaccines-2', 'vaccines-4', 'vaccines-6'],
    ],
    ['another of five types', given(['ipv'], ['Rotavirus pentavalente']), 'AR', []],
    ['and so in English', given(['ipv'], ['Pentavalent rotavirus (RotaTeq)']), 'AR', []],
    ['or said in full', given(['ipv'], ['Vacuna oral pentavalente frente al rotavirus']), 'AR', []],
    ['or the other way round', given(['ipv'], ['Antirrotavirus oral pentavalente']), 'AR', []],
    ['its parts of one day', given(['pentavalent', 'ipv']), 'MX', ['vaccines-2', 'vaccines-4', 'vaccines-6']],
    ['a part of it', given(['pentavalent']), 'MX', []],
    ['MMRV', [vaccineEntry(noon(2026, 5, 20), ['mmrv', 'menB', 'menC'])], 'ES', ['vaccines-12']],
    ['MMRV, typed', [vaccineEntry(noon(2028, 5, 20), [], { typed: ['Tetravírica'] })], 'ES', ['vaccines-36']],
    ['but MMR is no MMRV', [vaccineEntry(noon(2026, 5, 20), ['mmr', 'menB', 'pneumococcal'])], 'GB', []],
  ])('%s', (_, entries, country, expected) => {
    expect(doneKeys(entries, noon(2029, 1, 1), country)).toEqual(expected);
  });
});

test('rotavirus is missing while it can still be given', () => {
  const entry = vaccineEntry(noon(2025, 7, 15), ['hexavalent', 'pneumococcal', 'menB']);
  const twoMonths = (now: Date, entries: Entry[]) =>
    buildSchedule(BIRTH, entries, now.getTime()).find(({ key }) => key === 'vaccines-2');
  expect(twoMonths(noon(2026, 1, 10), [entry])).toMatchObject({ status: 'overdue', missing: ['rotavirus'] });
  // The row then names what was given.
  const vaccines = ['hexavalent', 'pneumococcal', 'menB'];
  expect(twoMonths(noon(2026, 1, 20), [entry])).toMatchObject({ status: 'done', done: entry, vaccines });

  const unlogged = twoMonths(noon(2026, 1, 20), [])!;
  expect(unlogged).toMatchObject({ status: 'overdue', missing: TWO_MONTHS });
  expect(recordOf(unlogged, unlogged.due)).toMatchObject({ vaccines: TWO_MONTHS });
  expect(recordOf(unlogged, noon(2026, 1, 20))).toMatchObject({ vaccines });
});

test.each([
  [noon(2023, 12, 1), { 'vaccines-rsv': noon(2023, 12, 1), 'vaccines-flu-2024': noon(2024, 10, 1) }],
  [noon(2024, 6, 10), { 'vaccines-rsv': noon(2024, 10, 1), 'vaccines-flu-2024': noon(2024, 12, 10) }],
])('RSV and flu follow the season for a birth on %s', (birth, expected) => {
  const seasonal = buildSchedule(birth, [], noon(2024, 6, 20).getTime()).filter(({ key }) =>
    /rsv|flu/.test(key),
  );
  expect(Object.fromEntries(seasonal.map(({ key, due }) => [key, due]))).toEqual(expected);
});

describe('the dentist at 18 months', () => {
  const due = noon(2026, 11, 15);
  const booked = { specialty: 'dentist', appointment: true, nextVisit: due.toISOString() };
  test.each([
    ['a visit 50 days early', doctorEntry(addDays(due, -50), { specialty: 'dentist' }), 0, true],
    ['a visit 70 days early', doctorEntry(addDays(due, -70), { specialty: 'dentist' }), 0, false],
    ['a visit that says it is another', doctorEntry(due, { specialty: 'dentist', dental: 12 }), 0, false],
    ['an appointment that is still ahead', doctorEntry(addDays(due, -10), booked), -1, false],
    ['one that has passed, however long ago it was booked', doctorEntry(addDays(due, -90), booked), 1, true],
  ])('%s', (_, entry, days, done) => {
    expect(doneKeys([entry], addDays(due, days)).includes('dentist-18')).toBe(done);
  });

  test('is not missed when the last visit named a day for it', () => {
    const nextVisit = addDays(due, 2).toISOString();
    const last = doctorEntry(addDays(due, -180), { specialty: 'dentist', dental: 12, nextVisit });
    const now = addDays(due, 7).getTime();
    const schedule = buildSchedule(BIRTH, [last], now);
    const late = (entries: Entry[]) => scheduleReminders(schedule, entries, now).map(({ key }) => key);
    const visits = schedule.filter(({ kind }) => kind === 'dentist');
    const first = (entries: Entry[]) => nextItem(visits, entries, now)?.key;
    expect([late([]), first([])]).toEqual([expect.arrayContaining(['dentist-18']), 'dentist-18']);
    expect([late([last]), first([last])]).toEqual([expect.not.arrayContaining(['dentist-18']), 'dentist-24']);
  });
});

test('what is pending: today and the next two weeks first, then the last month, the latest first', () => {
  const pending = (now: Date, entries: Entry[] = []) =>
    scheduleReminders(buildSchedule(BIRTH, entries, now.getTime()), entries, now.getTime()).map(
      ({ key, status }) => `${key} ${status}`,
    );
  expect(pending(new Date(2025, 5, 15, 23))).toEqual(['checkup-1 soon', 'checkup-0.25 overdue']);
  expect(pending(new Date(2025, 5, 16))).toEqual(['checkup-1 overdue', 'checkup-0.25 overdue']);
  expect(pending(noon(2025, 7, 1), [doctorEntry(BIRTH, { checkup: 1 })])).toEqual([
    'checkup-2 soon',
    'vaccines-2 soon',
  ]);
  expect(pending(noon(2025, 8, 20))).toEqual([]);
});

describe('a week after four months nothing is ticked off', () => {
  const due = noon(2025, 9, 15);
  const now = addDays(due, 7);
  const seen = (days: number, data: Partial<DoctorData> = {}) => doctorEntry(addDays(due, days), data);
  const booked = (days: number, data: Partial<DoctorData> = {}) =>
    doctorEntry(addDays(due, -40), { nextVisit: addDays(due, days).toISOString(), ...data });
  test.each<[string, Entry[], string[]]>([
    ['nothing is known', [], ['vaccines', 'checkup']],
    ['an appointment lies ahead', [booked(30, { specialty: 'nurse' })], ['vaccines']],
    ['it comes too late for these', [booked(31)], ['vaccines', 'checkup']],
    ['it is somebody else’s', [booked(9, { specialty: 'dentist' })], ['vaccines', 'checkup']],
    ['it has passed', [booked(5)], ['vaccines']],
    ['the pediatrician has seen the child', [seen(-7)], ['vaccines']],
    ['that was before', [seen(-8)], ['vaccines', 'checkup']],
    ['a dose was logged', [seen(2, { only: 'medicine' })], ['vaccines', 'checkup']],
    ['only the vaccines were', [vaccineEntry(due, [...TWO_MONTHS, 'menC'])], []],
  ])('%s', (_, entries, missed) => {
    const items = buildSchedule(BIRTH, entries, now.getTime());
    const late = scheduleReminders(items, entries, now.getTime()).filter(
      ({ status }) => status === 'overdue',
    );
    expect(late.map(({ kind }) => kind)).toEqual(missed);
    // The calendar begins with what is late on the home too, the check-up first.
    const visits = items.filter(({ key }) => key.endsWith('-4'));
    expect(nextItem(visits, entries, now.getTime())?.kind).toBe(missed.at(-1));
  });
});

test.each<[string, number, Entry, string[]]>([
  ['from the pregnancy', 9, appointment(-9, 5), ['checkup-0.25']],
  ['with a midwife', 9, appointment(1, 5, 'nurse'), ['checkup-0.25']],
  ['with her a day before the child is seven weeks old', 50, appointment(30, 48, 'nurse'), ['checkup-1']],
  ['with a nurse on that day', 50, appointment(30, 49, 'nurse'), []],
  ['that was logged as a visit to a nurse', 9, doctorEntry(addDays(BIRTH, 5), { specialty: 'nurse' }), []],
])('the first check-ups beside an appointment %s', (_, days, entry, missed) => {
  const now = addDays(BIRTH, days).getTime();
  const pending = scheduleReminders(buildSchedule(BIRTH, [entry], now), [entry], now);
  expect(pending.filter(({ status }) => status === 'overdue').map(({ key }) => key)).toEqual(missed);
});

test('first on the calendar: vaccines until they are given, and anything else for a month', () => {
  const given = [2, 4].map((months) =>
    vaccineEntry(addMonthsTo(BIRTH, months), [...TWO_MONTHS, 'menC'], { visit: `vaccines-${months}` }),
  );
  const first = (now: Date, entries: Entry[] = given) =>
    nextItem(buildSchedule(BIRTH, entries, now.getTime()), [], now.getTime())?.key;
  expect(first(noon(2025, 10, 15))).toBe('checkup-4');
  expect(first(noon(2025, 10, 16))).toBe('vaccines-rsv');
  expect(first(noon(2026, 3, 31))).toBe('vaccines-rsv');
  expect(first(noon(2026, 4, 2))).toBe('vaccines-11');
  expect(first(noon(2027, 4, 2))).toBe('vaccines-11');
  expect(first(noon(2027, 4, 2), [])).toBe('vaccines-2');
});

test('nobody is asked for a flu shot once its season is over, three weeks after the day of six months', () => {
  const birth = noon(2025, 9, 10);
  for (const [day, open] of [
    [noon(2026, 3, 31), 1],
    [noon(2026, 4, 2), 0],
  ] as const) {
    const now = day.getTime();
    const flu = buildSchedule(birth, [], now).filter(({ season }) => season === 2025);
    expect(scheduleReminders(flu, [], now)).toHaveLength(open);
    expect(nextItem(flu, [], now)).toBe(open ? flu[0] : undefined);
  }
});

test('the ages stay in their order where RSV comes before the first week is over', () => {
  const groups = groupByAge(buildSchedule(noon(2025, 9, 25), [], noon(2025, 10, 1).getTime()));
  expect(groups.map(({ months }) => months).slice(0, 3)).toEqual([0, 0.25, 1]);
});
