/*
 * Checks which status each checkup has on a given day, which one is highlighted, and which
 * reminders are planned. Most tests count days of pregnancy from one fixed due date, so that the
 * edges of a window can be named as plain numbers. Those at the end use clock times in a fixed
 * time zone, because there the change of the clocks matters.
 */
import { dateAtGestation } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { parseDay, toDay } from '@/data/time/calendar-day';
import { setTimeZone } from '@tests/time-zone';

import { buildCheckups, highlightedCheckup, pregnancyReminders, upcomingCheckups } from './prenatal-checkups';

const dueDate = '2026-02-01';
/**
 * Day 0 is 280 days before the due date, here 27 April 2025, so day 168 is 12 October. A negative
 * day lies before that.
 */
const onDay = (day: number, record: Partial<PregnancyRecord> = {}) =>
  buildCheckups({ dueDate, ...record }, dateAtGestation(parseDay(dueDate), 0, day));
const keys = (list: { key: string }[]) => list.map(({ key }) => key);

// The first visit is open from day 42 to day 76, which is the whole of weeks 6 to 10, and is
// 'next' from 28 days before. A risk can open a window earlier, as on day 140, and a tick counts
// even long before the window.
test.each<[string, number, Partial<PregnancyRecord>, string]>([
  ['firstVisit', 13, {}, 'later'],
  ['firstVisit', 14, {}, 'next'],
  ['firstVisit', 42, {}, 'now'],
  ['firstVisit', 76, {}, 'now'],
  ['firstVisit', 77, {}, 'missed'],
  ['monitoring', 280, {}, 'now'],
  ['monitoring', 301, {}, 'missed'],
  ['beta', -10, { datedBy: 'ivf' }, 'next'],
  ['whoopingCough', 140, {}, 'later'],
  ['whoopingCough', 140, { risks: ['preterm'] }, 'now'],
  ['gbs', 20, { done: { gbs: '2025-05-01' } }, 'done'],
])('%s on day %i of %j is %s', (key, day, record, status) => {
  expect(onDay(day, record).find((item) => item.key === key)?.status).toBe(status);
});

test('what is only done on advice may stand on top, but is announced only with its risk', () => {
  // Day 168 is exactly 24 weeks. With these ticked, what is left over is not announced unless the
  // record has the risk for it.
  const done = { glucose: '2025-10-12', bloods2: '2025-10-12', whoopingCough: '2025-10-12' };
  expect(keys(upcomingCheckups(onDay(168)))).toEqual(['glucose', 'bloods2']);
  expect(keys(upcomingCheckups(onDay(168, { done })))).toEqual([]);
  expect(keys(upcomingCheckups(onDay(168, { done, risks: ['rhNegative'] })))).toEqual(['antiD']);
  expect(highlightedCheckup(onDay(168, { done }))?.key).toBe('rsvVaccine');
  // Day 301 is 43 weeks, when even the monitoring is over.
  expect(highlightedCheckup(onDay(301))).toBeUndefined();
});

test('after the birth nothing is due: what had begun can still be ticked, and the rest is gone', () => {
  const bornAt = dateAtGestation(parseDay(dueDate), 40, 2).toISOString();
  // The birth was on day 282, so this looks at the list eleven days after it.
  const list = onDay(293, { bornAt, done: { gbs: '2026-01-02' } });
  expect(highlightedCheckup(list)).toBeUndefined();
  expect(upcomingCheckups(list)).toEqual([]);
  expect(list.slice(-2)).toMatchObject([
    { key: 'gbs', status: 'done' },
    { key: 'monitoring', status: 'missed' },
  ]);
  // Born at 34 weeks, before the window of this checkup had begun, so there is nothing left to
  // tick.
  const early = onDay(293, { bornAt: dateAtGestation(parseDay(dueDate), 34).toISOString() });
  expect(keys(early)).not.toContain('gbs');
});

describe('across the autumn’s change of the clocks', () => {
  // The time zone holds for the whole process, so it is put back for the tests that follow.
  const own = process.env.TZ;
  beforeAll(() => setTimeZone('Europe/Madrid'));
  afterAll(() => setTimeZone(own));

  test('a window opens and ends with its calendar days', () => {
    // Taken by its place in the list: a checkup added before it would shift the index.
    const glucoseAt = (time: string) => buildCheckups({ dueDate }, new Date(time))[4]!;
    // The clocks go back on 26 October, inside this window. It opens at midnight in summer time
    // and ends at midnight in winter time, so adding up days of 24 hours would miss the end by an
    // hour.
    expect(glucoseAt('2025-10-11T23:59+02:00').status).toBe('next');
    expect(glucoseAt('2025-10-12T00:00+02:00').status).toBe('now');
    expect(glucoseAt('2025-11-15T23:59+01:00').status).toBe('now');
    const { status, start, end } = glucoseAt('2025-11-16T00:00+01:00');
    expect([status, toDay(start), toDay(end)]).toEqual(['missed', '2025-10-12', '2025-11-15']);
  });

  test('reminders come at ten on either side, for what is open and at most sixty days away', () => {
    // Writes each reminder with its month, day and time in UTC. Ten in Madrid is 08:00 in summer
    // and 09:00 in winter.
    const planned = (time: string, record: Partial<PregnancyRecord> = {}) =>
      pregnancyReminders(buildCheckups({ dueDate, ...record }, new Date(time)), Date.parse(time)).map(
        ({ id, at }) => `${id} ${new Date(at).toISOString().slice(5, 16)}`,
      );
    // One minute before ten. The blood test on 7 December is 56 days away and is planned, but the
    // scan on 21 December is 70 days away and is not.
    expect(planned('2025-10-12T09:59+02:00')).toEqual([
      'pregnancy-glucose 10-12T08:00',
      'pregnancy-bloods2 10-12T08:00',
      'pregnancy-whoopingCough 11-02T09:00',
      'pregnancy-bloods3 12-07T09:00',
    ]);
    // Now the scan is only 57 days away and joins in. What is ticked drops out, while the open
    // blood test keeps its reminder although that time has passed.
    expect(
      planned('2025-10-25T10:00+02:00', { done: { whoopingCough: '2025-10-01', glucose: '2025-10-20' } }),
    ).toEqual([
      'pregnancy-bloods2 10-12T08:00',
      'pregnancy-bloods3 12-07T09:00',
      'pregnancy-scan3 12-21T09:00',
    ]);
  });
});
