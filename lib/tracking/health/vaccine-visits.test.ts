import { addDays, DAY } from '@/data/time/dates';
import { addMonthsTo } from '@/health/calendar/add-months';
import { VACCINE_SCHEDULE, VACCINES } from '@/health/calendar/vaccines';
import type { Country } from '@/settings/countries';
import { vaccineEntry } from '@tests/health-entries';

import { expectedVisit, nearestVisit, visitsAround } from './vaccine-visits';

test.each<[Country, number, number]>([
  ['ES', 91, 2],
  ['ES', 92, 4],
  ['ES', 213, 4],
  ['ES', 414, 15],
  ['ES', 5 * 365, 72],
  ['MX', 30, 0],
  ['MX', 31, 2],
])('in %s, a child of %d days is nearest to the visit of %d months', (country, days, months) => {
  const birthDate = new Date(2024, 0, 1);
  expect(nearestVisit(country, birthDate, birthDate.getTime() + days * DAY)?.months).toBe(months);
});

test.each([
  ['the first, three weeks late', 81, [], 2],
  ['the one after it, just as late', 111, [2], 3],
  ['the last that was due, where nothing was logged', 125, [], 4],
  ['the closest of all while none is open', 100, [2, 3, 4], 3],
])('a new entry in Britain is expected to be of %s', (_, days, logged, months) => {
  const birthDate = new Date(2024, 0, 1);
  const health = VACCINE_SCHEDULE.GB.filter((visit) => logged.includes(visit.months)).map((visit) =>
    vaccineEntry(addDays(addMonthsTo(birthDate, visit.months), -10), visit.vaccines),
  );
  expect(expectedVisit('GB', { birthDate }, health, addDays(birthDate, days))?.months).toBe(months);
});

test('the steps end with the calendar, and begin with its first visit', () => {
  const steps = (months: number | null) => {
    const { previous, next } = visitsAround('GB', months);
    return [previous?.months, next?.months];
  };
  expect(steps(null)).toEqual([undefined, 2]);
  expect(steps(2)).toEqual([undefined, 3]);
  expect(steps(40)).toEqual([18, undefined]);
});

test('every country offers the vaccines of its calendar', () => {
  for (const [country, offered] of Object.entries(VACCINES)) {
    const planned = VACCINE_SCHEDULE[country as Country].flatMap((visit) => visit.vaccines);
    expect(offered).toEqual(expect.arrayContaining(planned));
  }
});
