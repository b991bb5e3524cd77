import type { Entry, HealthData } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { distanceTo } from '@/health/calendar/match-doses';
import { buildSchedule, possibleDays } from '@/health/calendar/schedule';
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

/** The visit that a new entry is probably about: of those that are open by now the closest, with what it misses. */
export function expectedVisit(
  country: Country,
  { birthDate }: Pick<Baby, 'birthDate'>,
  health: readonly Entry[],
  now: Date,
): VaccineVisit | null {
  const keys = VACCINE_SCHEDULE[country].map(visitKey);
  const [closest] = buildSchedule(birthDate, health, now.getTime(), country)
    .filter((item) => !item.done && keys.includes(item.key))
    .filter((item) => possibleDays(item, birthDate, now).first <= now)
    .sort((a, b) => distanceTo(a, now) - distanceTo(b, now));
  if (!closest?.missing) return nearestVisit(country, birthDate, now.getTime());
  return { months: closest.months, vaccines: closest.missing };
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
