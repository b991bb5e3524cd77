import type { HealthData } from '@/data/entry/entry';
import { VACCINE_SCHEDULE, type VaccineVisit, visitKey } from '@/health/calendar/vaccines';
import type { Country } from '@/settings/countries';

const MONTH = 2_630_016_000;

/** The visit of the country's calendar that is closest to the child's age, the younger of two. */
export function nearestVisit(country: Country, birthDate: Date, now: number): VaccineVisit | null {
  const age = (now - birthDate.getTime()) / MONTH;
  const distance = ({ months }: VaccineVisit) => Math.abs(months - age);
  return VACCINE_SCHEDULE[country].reduce<VaccineVisit | null>(
    (nearest, visit) => (nearest && distance(nearest) <= distance(visit) ? nearest : visit),
    null,
  );
}

/** The visit of the country's calendar that an entry names. */
export function visitOf(country: Country, data: HealthData): VaccineVisit | null {
  const named = data.type === 'vaccine' ? data.visit : undefined;
  return VACCINE_SCHEDULE[country].find((visit) => visitKey(visit) === named) ?? null;
}

/** The visits before and after one; from none, the first comes next. */
export function visitsAround(country: Country, months: number | null) {
  const schedule = VACCINE_SCHEDULE[country];
  const at = schedule.findIndex((visit) => visit.months === months);
  return { previous: schedule[at - 1], visit: schedule[at], next: schedule[at + 1] };
}
