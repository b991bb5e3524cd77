/*
 * Builds reports from made entries and compares their rows as plain text. Each case goes through
 * `report`, which fills in a due date, English texts and a fixed moment, and `lines`, which
 * flattens one section to "label: value (detail)". The expected texts therefore depend on that
 * moment: the windows of four weeks and of one day are counted back from it, and so are the states
 * of the check-ups.
 */
import type { PregnancyLogData } from '@/data/entry/entry';
import type { PregnancyRecord } from '@/data/records/baby';
import { translatorFor } from '@/i18n/i18n';
import { at, entryOf, plain } from '@tests/made-entries';

import type { PregnancyEntry } from '../entries/pregnancy-entries';
import {
  buildPregnancyReport,
  type PregnancyReportInput,
  type PregnancySectionKey,
} from './build-pregnancy-report';

/**
 * Without `to` the entry ends when it starts. An explicit null is kept, as a default only replaces
 * undefined, and makes an entry that is still running.
 */
function log(data: PregnancyLogData, from: string, to: string | null = from, note?: string): PregnancyEntry {
  return { ...entryOf({ kind: 'pregnancy', data }, from, to, note), kind: 'pregnancy', data };
}

const weighing = (time: string, kg: number, note?: string) => log({ type: 'weight', kg }, time, time, note);
const feeling = (time: string, mood: number | undefined, ...symptoms: string[]) =>
  log({ type: 'symptoms', symptoms, mood }, time);
const exercise = (time: string, activity: string, minutes: number) =>
  log({ type: 'exercise', activity, minutes }, time);
const contraction = (from: string, to: string | null) => log({ type: 'contraction' }, from, to);

/** On 30 June, at 20+0. */
function report(
  record: Partial<PregnancyRecord>,
  entries: PregnancyEntry[] = [],
  more?: Partial<PregnancyReportInput>,
) {
  // The formatter prints bare grams, so the expected weights show the conversion from kilograms:
  // 64.4 kg reads "64400 g".
  return buildPregnancyReport({
    name: 'Bean',
    pregnancy: { dueDate: '2026-11-17', ...record },
    entries,
    t: translatorFor('en'),
    f: { formatWeight: (grams) => `${grams} g` },
    locale: 'en',
    now: at('06-30 12:00'),
    ...more,
  });
}

/**
 * A section that is missing gives an empty list, the same as one without rows.
 */
function lines({ sections }: ReturnType<typeof report>, section: PregnancySectionKey) {
  const rows = sections.find(({ key }) => key === section)?.rows ?? [];
  return rows.map(({ label, value, detail }) => plain(`${label}: ${value}${detail ? ` (${detail})` : ''}`));
}

// The scan has no days and the transfer no embryo age, so these cases also hold the defaults, 0
// and 5. A risk without a text of its own, `newer`, is shown by its code.
test.each<[Partial<PregnancyRecord>, string[]]>([
  [{}, []],
  [{ datedBy: 'lmp', lmp: '2026-02-10' }, ['Due date based on: Period', 'Last period: Feb 10, 2026']],
  [{ scanDate: '2026-05-05', scanWeeks: 12 }, ['Scan date: May 5, 2026 · 12+0']],
  [{ transferDate: '2026-03-01', babies: 3 }, ['Transfer: Mar 1, 2026 · 5 days', 'Babies: Triplets']],
  [{ risks: ['thyroid', 'newer'] }, ['Extra care: Thyroid · newer']],
])('the record %j adds %j to the dates', (record, added) => {
  expect(lines(report(record), 'pregnancy')).toEqual([
    'Due date: Nov 17, 2026',
    'Gestational age: 20+0 · 2nd trimester',
    ...added,
  ]);
});

test('a section without rows isn’t offered, and any other can be left out', () => {
  // 12 March is 4+2, when no check-up is due or passed yet.
  expect(report({}, [], { now: at('03-12 12:00') }).available).toEqual(['pregnancy']);
  // The note is a single space, so it makes no notes section. `pregnancy` is left out of the page
  // but stays available, so that it can be switched on again.
  const doc = report({}, [weighing('06-01 08:00', 66, ' ')], { exclude: ['pregnancy', 'notes'] });
  expect(doc.available).toEqual(['pregnancy', 'weight', 'checkups']);
  expect(doc.sections.map(({ key }) => key)).toEqual(['weight', 'checkups']);
});

describe('the weight', () => {
  test('is judged at the week of the newest weighing', () => {
    // Given oldest first, while the rows come newest first. The newest is 12 May at 13+0, and its
    // gain of 64.4 − 62.4 = 2 kg sits on the upper bound shown and still counts as within.
    const entries = [weighing('04-14 08:00', 63), weighing('05-12 08:00', 64.4)];
    expect(lines(report({ prePregnancyKg: 62.4, heightCm: 165 }, entries), 'weight')).toEqual([
      'Weight before pregnancy: 62400 g',
      'Pre-pregnancy BMI: 22.9 · healthy weight (Suggested total gain: 11.5–16 kg)',
      'Change: +2 kg · within the range (Suggested at that week: 0.5–2 kg)',
      'May 12, 2026: 64400 g (13+0)',
      'Apr 14, 2026: 63000 g (9+0)',
    ]);
  });

  // The sign follows the rounded gain: −0.03 kg rounds to zero and gets a plus, −0.46 kg becomes
  // −0.5. An underweight mother of twins has no range, so neither row carries a judgement.
  test.each([
    [45, '+0 kg'],
    [44.97, '+0 kg'],
    [44.54, '−0.5 kg'],
  ])('of %d kg, where no range is known, is a gain of %s', (kg, gain) => {
    const doc = report({ prePregnancyKg: 45, heightCm: 170, babies: 2 }, [weighing('06-01 08:00', kg)]);
    expect(lines(doc, 'weight').slice(1, 3)).toEqual([
      'Pre-pregnancy BMI: 15.6 · underweight',
      `Change: ${gain}`,
    ]);
  });

  test('has no gain without a height, and eight weighings at most', () => {
    // One weighing a day from 1 to 9 June. The row for the weight before pregnancy stays, and the
    // list stops at eight.
    const entries = Array.from({ length: 9 }, (_, day) => weighing(`06-0${day + 1} 08:00`, 66));
    expect(lines(report({ prePregnancyKg: 62 }, entries), 'weight')).toHaveLength(1 + 8);
  });
});

test('check-ups are listed when done, due or passed, but not one that passed and isn’t for everybody', () => {
  const done = { firstVisit: '2026-04-27', bloods1: '2026-05-12' };
  expect(lines(report({ done }), 'checkups')).toEqual([
    'First visit with the midwife: Done on Apr 27, 2026',
    'First-trimester blood tests: Marked as done on May 12, 2026',
    'Week 12 scan: Not marked as done',
    'Anomaly scan: Due now',
  ]);
  // At 39+0 these two have passed without a mark, but they are conditional, so they are left out
  // rather than listed as not done.
  expect(lines(report({}, [], { now: at('11-10 12:00') }), 'checkups').join()).not.toMatch(/Anti-D|RSV/);
});

test('mood and symptoms are of four weeks, and a low day counts once', () => {
  // The window opens on 2 June at 12:00, so the first log falls out by a minute. The moods 5, 2, 1
  // and 2 average 2.5, which rounds up to 3, "OK". Three of them are low but fall on two days.
  // Swelling comes before cramps, as equal counts keep the order of the newest log first.
  const entries = [
    feeling('06-02 11:59', 1, 'headache'),
    feeling('06-02 13:00', 5, 'nausea'),
    feeling('06-20 00:10', 2, 'cramps', 'nausea'),
    feeling('06-20 23:50', 1),
    feeling('06-21 00:10', 2),
    feeling('06-29 09:00', undefined, 'swelling'),
  ];
  expect(lines(report({}, entries), 'symptoms')).toEqual([
    'Average mood: OK (2 low-mood days)',
    'Nausea: 2 times',
    'Swelling: 1 time',
    'Cramps: 1 time',
  ]);
});

test('exercise is averaged over four weeks', () => {
  // The session of 30 May is too old. The rest make 120 + 80 = 200 minutes, which is 50 for each
  // of the four weeks.
  const entries = [
    exercise('05-30 10:00', 'yoga', 60),
    exercise('06-10 10:00', 'walk', 70),
    exercise('06-11 10:00', 'walk', 50),
    exercise('06-12 10:00', 'swim', 80),
  ];
  expect(lines(report({}, entries), 'exercise')).toEqual([
    'Weekly average: 50 min',
    'Walking: 120 min',
    'Swimming: 80 min',
  ]);
});

test('contractions are those that ended, of the last day, and one that both parents timed is one', () => {
  // The first is more than a day old and the last is still running. The two in the middle overlap,
  // and the earlier one counts, with its 65.4 seconds.
  const one = [
    contraction('06-29 11:00', '06-29 11:01'),
    contraction('06-30 11:00', '06-30 11:01:05.400'),
    contraction('06-30 11:00:02', '06-30 11:01:10'),
    contraction('06-30 11:59', null),
  ];
  expect(lines(report({}, one), 'contractions')).toEqual(['Timed: 1', 'average length: 1 min 05 s']);
  // The lengths 65.4 and 54.2 seconds average 59.8, which has to read as a full minute and not as
  // 0 min 60 s.
  expect(
    lines(report({}, [...one, contraction('06-30 11:07:30', '06-30 11:08:24.200')]), 'contractions'),
  ).toEqual(['Timed: 2', 'average length: 1 min 00 s', 'every (average): 7 min 30 s']);
});

test('after the birth it tells how things stood then, under today’s footer', () => {
  // Only what came before the birth on 10 November at 09:00 may show. The contraction counts
  // because the last day is taken back from the birth, not from 24 December, and the note of 1
  // December is dropped.
  const entries = [
    contraction('11-10 05:00', '11-10 05:01'),
    weighing('11-09 08:00', 75, ' Heavy '),
    weighing('12-01 08:00', 66, 'Lighter'),
  ];
  const doc = report({ bornAt: at('11-10 09:00').toISOString() }, entries, { now: at('12-24 12:00') });
  expect(plain(doc.subtitle)).toBe('Week 40 · Nov 10, 2026');
  expect(plain(doc.footer)).toContain('Dec 24, 2026');
  expect(lines(doc, 'contractions')).toContain('Timed: 1');
  expect(lines(doc, 'notes')).toEqual(['Nov 9, 2026: Heavy (38+6)']);
  expect(lines(doc, 'checkups').join()).not.toContain('End-of-pregnancy');
});
