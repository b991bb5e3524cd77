/*
 * Checks how a draft becomes a due date, an error and the fields of a record. The draft helper
 * opens a draft without a baby for one fixed day and lays the fields of a case over it, so a case
 * names just what matters to it. Due dates are compared as calendar days, in several time zones,
 * since the hour and the clock changes must not move them.
 */
import { addDaysTo, parseDay, toDay } from '@/data/time/calendar-day';
import { openPregnancy } from '@tests/open-pregnancy';
import { setTimeZone } from '@tests/time-zone';

import { buildCheckups } from '../checkups/prenatal-checkups';
import { dueErrorOf, dueOf, openedDraft, type PregnancyDraft, recordFieldsOf } from './pregnancy-draft';

const TODAY = new Date(2025, 2, 10, 23, 30);
const draft = (fields: Partial<PregnancyDraft>) => ({
  ...openedDraft(null, 'self', 'Baby', TODAY),
  ...fields,
});

describe.each(['Europe/Madrid', 'America/Santiago', 'Pacific/Auckland'])(
  'across the clock changes of %s',
  (zone) => {
    // Read before beforeAll changes it, so that the later tests run in the zone they started in.
    const own = process.env.TZ;
    beforeAll(() => setTimeZone(zone));
    afterAll(() => setTimeZone(own));

    // In Madrid, adding 280 times 24 hours to 1 January 23:45 would end at 00:45 on 9 October,
    // because of summer time, and not on the 8th.
    test('every method counts calendar days, also from the edges of a day', () => {
      const dues = [
        draft({ lmp: new Date(2025, 0, 1, 23, 45) }),
        draft({ lmp: new Date(2025, 0, 1, 0, 15), cycleDays: 30.4 }),
        draft({ method: 'ultrasound', scanDate: new Date(2025, 2, 1, 23, 45) }),
        draft({ method: 'ultrasound', scanDate: parseDay('2025-03-01'), scanWeeks: 12.5, scanDays: 2 }),
        draft({ method: 'ivf', transferDate: new Date(2025, 1, 1, 0, 15) }),
        draft({ method: 'ivf', transferDate: parseDay('2025-02-01'), embryoDays: 3 }),
      ].map((fields) => toDay(dueOf(fields)));
      // The cycle of 30.4 counts as 30 and adds two days to the 280. The scan at 12.5 weeks and 2
      // days counts as 13 weeks and 2 days, 93 in all, which leaves 187. An embryo of 5 days
      // leaves 261 days from the transfer, one of 3 days 263.
      expect(dues).toEqual([
        '2025-10-08',
        '2025-10-10',
        '2025-09-13',
        '2025-09-04',
        '2025-10-20',
        '2025-10-22',
      ]);
    });
  },
);

// The limits apply to the number as entered: 20.6 fails although it rounds to 21. Fields of
// another method aren't checked, so a cycle of 0 passes with 'ivf'.
test.each<[Partial<PregnancyDraft>, string | null]>([
  [{ cycleDays: 20.6 }, 'cycle'],
  [{ cycleDays: 21.4 }, null],
  [{ cycleDays: 46 }, 'cycle'],
  [{ cycleDays: 0, method: 'ivf' }, null],
  [{ method: 'ultrasound', scanDays: 2.5 }, 'scan'],
  [{ method: 'ultrasound', scanDays: 7 }, 'scan'],
  [{ method: 'ultrasound', scanWeeks: 4 }, 'scan'],
  [{ method: 'manual', manualDue: addDaysTo(TODAY, -28) }, null],
  [{ method: 'manual', manualDue: addDaysTo(TODAY, -29) }, 'duePast'],
  [{ method: 'manual', manualDue: addDaysTo(TODAY, 294) }, null],
  [{ method: 'manual', manualDue: addDaysTo(TODAY, 295) }, 'dueFar'],
])('%j gives the error %s', (fields, error) => {
  expect(dueErrorOf(draft(fields), TODAY)).toBe(error && `pregnancy.errors.${error}`);
});

test('the form takes from a record what no longer applies, and nothing else', () => {
  const stored = { lmp: '2025-01-01', cycleDays: 30, babies: 2, sexes: ['boy'], risks: ['preterm'] };
  // Fields that no longer apply come back as undefined, which overwrites them in the spread and
  // counts as absent for toEqual. The risks are not among the returned fields and stay.
  const fields = recordFieldsOf(draft({ method: 'ultrasound', otherSexes: ['boy', 'none'] }));
  expect({ ...stored, ...fields }).toEqual({
    dueDate: '2025-09-22',
    datedBy: 'ultrasound',
    scanDate: '2025-03-10',
    scanWeeks: 12,
    scanDays: 0,
    risks: ['preterm'],
  });
  // Twins use just the first of otherSexes, so the 'girl' of a third baby is left out, also when
  // the second is 'none'.
  expect(recordFieldsOf(draft({ babies: 2, otherSexes: ['boy', 'girl'] })).sexes).toEqual(['boy']);
  expect(recordFieldsOf(draft({ babies: 2, otherSexes: ['none', 'girl'] })).sexes).toBeUndefined();
});

test.each([
  ['ultrasound', true],
  ['manual', true],
  ['lmp', false],
] as const)('a pregnancy by IVF that is dated anew by %s keeps its transfer: %s', async (method, kept) => {
  const transfer = { transferDate: '2025-02-01', embryoDays: 3 } as const;
  const { baby } = await openPregnancy({ datedBy: 'ivf', ...transfer });
  const record = recordFieldsOf({ ...openedDraft(baby, 'self', 'Baby', TODAY), method });
  // toMatchObject needs the keys to be present even when undefined is expected; a missing key
  // would leave the old transfer in place when spread over a record.
  expect(record).toMatchObject(kept ? transfer : { transferDate: undefined, embryoDays: undefined });
  expect(buildCheckups(record, TODAY).some(({ key }) => key === 'ivfHandoff')).toBe(kept);
});
