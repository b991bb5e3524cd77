/*
 * Walks a child from two to twenty-six months in each country, builds the schedule for several
 * patterns of logged vaccines, and then ticks the rows that are overdue or soon. A tick is the
 * entry that recordOf makes for a row and a day. The schedule is built again with it and compared
 * with the one before, as are the reminders planned from both.
 */
import type { Entry } from '@/data/entry/entry';
import { addDays } from '@/data/time/dates';
import { addMonthsTo } from '@/health/calendar/add-months';
import { buildSchedule, possibleDays, type ScheduleItem } from '@/health/calendar/schedule';
import { recordOf } from '@/health/calendar/timeline';
import { COUNTRIES } from '@/settings/countries';
import { doctorEntry, vaccineEntry } from '@tests/health-entries';

import { planSystemReminders } from './reminder-times';

/**
 * Months count from zero in this constructor, so this is noon on 15 May 2025, local time.
 */
const BIRTH = new Date(2025, 4, 15, 12);

/** What was given of a visit, so many days after it was due. */
type Given = (vaccines: readonly string[], visit: number) => readonly string[];

describe.each(COUNTRIES)('in %s, a press ticks the row that was pressed and no other', (country) => {
  test.each<[string, number, Given]>([
    ['nothing', 0, () => []],
    ['every other visit', 0, (vaccines, visit) => (visit % 2 ? vaccines : [])],
    ['all but every third visit, twenty days late,', 20, (vaccines, visit) => (visit % 3 ? vaccines : [])],
    ['one vaccine of each visit', 3, (vaccines) => vaccines.slice(0, 1)],
    ['all but one vaccine of each visit', -3, (vaccines) => vaccines.slice(1)],
  ])('with %s logged', (_, late, given) => {
    // Two weeks past the month: at 2 months, now is 29 July 2025.
    for (let months = 2; months <= 26; months++) {
      const now = addDays(addMonthsTo(BIRTH, months), 14);
      const schedule = (entries: Entry[]) => buildSchedule(BIRTH, entries, now.getTime(), country);
      const reminders = (rows: ScheduleItem[]) => planSystemReminders(rows, [], now.getTime());
      // The index counts vaccine rows alone, since other kinds are filtered out first. Entries
      // that would lie in the future are dropped last, so the numbering of the visits stays the
      // same at every age.
      const entries = schedule([])
        .filter(({ kind }) => kind === 'vaccines')
        .map(({ due, vaccines = [] }, visit) => vaccineEntry(addDays(due, late), given(vaccines, visit)))
        .filter(({ startedAt }) => startedAt <= now);
      const before = schedule(entries);

      for (const pressed of before.filter(({ status }) => status === 'overdue' || status === 'soon')) {
        const { first, last } = possibleDays(pressed, now);
        // Both ends of the allowed span are tried, as a day at its edge could be counted for a
        // neighbouring visit.
        for (const day of [first, last, pressed.due].filter((possible) => possible <= now)) {
          const entry = { ...doctorEntry(day, {}), data: recordOf(pressed, day) };
          const after = schedule([entry, ...entries]);
          const others = (rows: ScheduleItem[]) => rows.filter(({ key }) => key !== pressed.key);
          expect(after.find(({ key }) => key === pressed.key)?.status).toBe('done');
          expect(others(after)).toEqual(others(before));
          // A done row plans nothing, so the reminders equal those of a schedule without it.
          expect(reminders(after)).toEqual(reminders(others(before)));
        }
      }
    }
  });
});
