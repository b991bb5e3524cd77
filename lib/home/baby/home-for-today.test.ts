/*
 * Checks which rows the list for today gets, in what order and with what words. A `Day` describes
 * the baby's age and what was logged or is due; `rows` turns it into inputs, runs `forTodayItems`
 * and flattens each item into one string. Most days lie in a table, with noon on 10 June 2026 as
 * the time unless a case sets another.
 */
import type { DoctorData, Entry, EntryContent } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { t } from '@/i18n/i18n';
import { FRAME } from '@tests/made-entries';

import { type ForTodayInputs, forTodayItems } from './home-for-today';

/**
 * Hours outside the day roll over to its neighbours: `at(-15)` is 9:00 on 9 June, and `at(33)` is
 * 9:00 on 11 June.
 */
const at = (hour: number, minute = 0) => new Date(2026, 5, 10, hour, minute);

function entry(content: EntryContent, startedAt = at(9)): Entry {
  return { ...FRAME, id: 'e1', startedAt, endedAt: startedAt, ...content };
}

const routine = (name: 'tummyTime' | 'teeth', startedAt: Date, minutes?: number) =>
  entry({ kind: 'routine', data: { routine: name, minutes } }, startedAt);
/**
 * Dated in March, well before the day under test: a tooth counts from then on, not just on its own
 * day.
 */
const tooth = entry({ kind: 'firsts', data: { title: 'Tooth', tooth: 'l-r-ci' } }, new Date(2026, 2, 1));
/**
 * `more` is spread last, so a case can add a place or a specialty, or replace any default.
 */
const visit = (nextVisit: Date, more: Partial<DoctorData> = {}) =>
  entry({
    kind: 'health',
    data: { type: 'doctor', medicines: [], customMedicines: [], nextVisit: nextVisit.toISOString(), ...more },
  });

interface Day extends Partial<Pick<ForTodayInputs, 'doses' | 'visits'> & Pick<Baby, 'pregnancy'>> {
  months: number;
  now?: Date;
  today?: Entry[];
  health?: Entry[];
}

/** Each row as a text with plain spaces; a star for what needn't be done any more. */
function rows({ months, pregnancy, now = at(12), today = [], health = [], ...due }: Day) {
  // The baby turns `months` on 10 June, at 15:00. The cases run at other hours, which shows that
  // the hour of birth plays no part in the age limit. A negative number puts the birth ahead: -4
  // gives 10 October.
  const baby = { birthDate: new Date(2026, 5 - months, 10, 15), pregnancy } as Baby;
  // `due` comes after the empty lists, so the doses and visits of a case replace them.
  const inputs = { doses: [], visits: [], ...due, baby, now: now.getTime(), today, health };
  // The pattern also matches the no-break spaces that a formatted time can contain, so the
  // expected texts can be typed with plain ones.
  return forTodayItems(inputs, t).map(({ title, detail, done, alert }) =>
    `${title}: ${detail}${done ? ' *' : ''}${alert ? ' !' : ''}`.replace(/\s/g, ' '),
  );
}

/**
 * Four hours lie between the two times, so this isn't treated as a daily medicine and its texts
 * name no weekday.
 */
const dose = { medicine: 'paracetamol', lastAt: at(11), nextFrom: at(15) };
const dueVisit = {
  key: 'a',
  kind: 'checkup',
  months: 6,
  birth: new Date(2025, 11, 10),
  due: at(9),
  status: 'soon',
  done: null,
} as const;

// Many cases take a baby of eight months, for whom tummy time is over, so that its row doesn't
// turn up among the expected ones. The appointments at 10:00 and 11:00 are past by noon and still
// belong to the day. The case before the birth passes a due visit as well, to show that it is left
// out.
test.each<{ case: string; day: Day; expected: string[] }>([
  {
    case: 'tummy time stays when the goal is reached',
    day: { months: 6, today: [routine('tummyTime', at(9), 20), routine('tummyTime', at(10), 10)] },
    expected: ['Tummy time: 30/30 min *'],
  },
  { case: 'tummy time ends with the day of seven months', day: { months: 7, now: at(0) }, expected: [] },
  {
    case: 'appointments of today',
    day: {
      months: 8,
      health: [
        visit(at(10), { place: 'Room 3' }),
        visit(at(11), { specialty: 'other', specialtyName: 'Osteopath' }),
        visit(new Date(2026, 5, 11)),
      ],
    },
    expected: [
      'Appointment: Pediatrician: Today at 10:00 AM · Room 3',
      'Appointment: Osteopath: Today at 11:00 AM',
    ],
  },
  {
    case: 'before the birth, nothing but those',
    day: { months: -4, pregnancy: { dueDate: '2026-10-10' }, health: [visit(at(10))], visits: [dueVisit] },
    expected: ['Appointment: Pediatrician: Today at 10:00 AM'],
  },
  { case: 'no brushing before seven', day: { months: 8, now: at(18, 59), health: [tooth] }, expected: [] },
  {
    case: 'a brushing at two is not that of the night',
    day: { months: 8, now: at(19), health: [tooth], today: [routine('teeth', at(14))] },
    expected: ['Night brushing: Not brushed yet tonight'],
  },
  {
    case: 'brushed since three',
    day: { months: 8, now: at(19), health: [tooth], today: [routine('teeth', at(15))] },
    expected: [],
  },
  { case: 'no tooth, no brushing', day: { months: 8, now: at(20) }, expected: [] },
  {
    case: 'a dose that has to wait, and one that may follow',
    day: { months: 8, doses: [dose, { ...dose, medicine: 'Syrup', label: 'Syrup', nextFrom: at(12) }] },
    expected: [
      'Paracetamol (acetaminophen): Next from 3:00 PM · last 11:00 AM',
      'Syrup: Can be given now · last at 11:00 AM',
    ],
  },
  {
    case: 'a daily medicine names the day that isn’t today',
    day: {
      months: 8,
      doses: [
        { medicine: 'iron', lastAt: at(-15), nextFrom: at(9) },
        { medicine: 'vitaminD', lastAt: at(9), nextFrom: at(33) },
      ],
    },
    expected: [
      'Iron: Can be given now · last at 9:00 AM (Tue)',
      'Vitamin D: Next from 9:00 AM (Thu) · last 9:00 AM',
    ],
  },
  {
    case: 'the first two visits',
    day: { months: 8, visits: [dueVisit, { ...dueVisit, status: 'overdue' }, dueVisit] },
    expected: ['6 months check-up: Due around Jun 10', '6 months check-up: Due since Jun 10 !'],
  },
])('$case', ({ day, expected }) => {
  // Compares the whole list, so a row too many or a changed order fails too.
  expect(rows(day)).toEqual(expected);
});

test('fever medicines for the youngest are for the pediatrician to judge', () => {
  // At two months the tummy time row comes first and is skipped. The dose may be given from noon,
  // which is `now`, so without the rule for young infants it would read as ready.
  const [, row] = rows({ months: 2, doses: [{ ...dose, nextFrom: at(12) }] });
  expect(row).toBe('Paracetamol (acetaminophen): Under 3 months: ask your pediatrician · last at 11:00 AM');
});
