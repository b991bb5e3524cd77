import type { Entry, HealthData, VaccineData } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { DAY, isSameDay } from '@/data/time/dates';
import { contains, distanceTo } from '@/health/calendar/match-doses';
import { buildSchedule, OVERDUE_DAYS, type ScheduleItem } from '@/health/calendar/schedule';
import { VACCINE_SCHEDULE, type VaccineVisit, visitKey } from '@/health/calendar/vaccines';
import type { Country } from '@/settings/countries';

const MONTH = 2_630_016_000;

/** So long after vaccines a new entry is still about them: measles vaccine brings its fever in the second week. */
const SOON_AFTER = 14 * DAY;

/** So long a visit that was ticked off with its own day may in truth have taken place just before. */
const JUST_TICKED = 3 * DAY;

/** So near a visit is expected even after a shot that belonged to none. */
const NEAR = 7 * DAY;

/** So long after such a shot a new entry may as well be about a reaction to it. */
const REACTION = 3 * DAY;

/** What is overdue for so long was declined, or given before the app was there. */
const LONG_OVERDUE = 92 * DAY;

/** What a new entry begins with. */
export interface ExpectedVisit {
  /** The child's age at the visit; none when the calendar has no such visit. */
  months: number | null;
  vaccines: readonly string[];
  /** Those that were typed. */
  own?: readonly string[];
  /** By which an entry of today names it, where it is clear which visit that is. */
  key?: string;
}

/** The visit of the country's calendar that is closest to the child's age, the younger of two. */
export function nearestVisit(country: Country, birthDate: Date, now: number): VaccineVisit | null {
  const age = (now - birthDate.getTime()) / MONTH;
  const distance = ({ months }: VaccineVisit) => Math.abs(months - age);
  return VACCINE_SCHEDULE[country].reduce<VaccineVisit | null>(
    (nearest, visit) => (nearest && distance(nearest) <= distance(visit) ? nearest : visit),
    null,
  );
}

/**
 * The visit that a new entry is probably about: soon after vaccines that one, since a reaction is logged then, and else the
 * one that is due. A shot by the season gives way to a visit that is near. No vaccine is chosen where none is due, or only
 * what was declined.
 */
export function expectedVisit(
  country: Country,
  { birthDate }: Pick<Baby, 'birthDate'>,
  health: readonly Entry[],
  now: Date,
): ExpectedVisit | null {
  const keys = VACCINE_SCHEDULE[country].map(visitKey);
  const visits = buildSchedule(birthDate, health, now.getTime(), country).filter(({ key }) =>
    keys.includes(key),
  );
  const ticked = justTicked(health, visits, now);
  if (ticked) {
    const { vaccines, customVaccines: own, visit: key } = ticked.data;
    return { months: visitOf(country, ticked.data)?.months ?? null, vaccines, own, key };
  }

  const due = visits
    .filter(({ status }) => status === 'overdue' || status === 'soon')
    .filter((visit) => now.getTime() - visit.due.getTime() < LONG_OVERDUE);
  const [visit] = due
    .filter(({ vaccines, missing }) => missing?.length === vaccines?.length)
    .sort((a, b) => distanceTo(a, now) - distanceTo(b, now));

  const last = lastVaccination(health);
  const sinceLast = last ? now.getTime() - last.startedAt.getTime() : Infinity;
  if (last && sinceLast < SOON_AFTER) {
    const given = visits.findLast(({ vaccines = [], missing = [] }) =>
      vaccines.some((vaccine) => contains(last, vaccine) && !missing.includes(vaccine)),
    );
    const { vaccines, customVaccines: own } = last.data;
    const months = (visitOf(country, last.data) ?? given)?.months ?? null;
    const isNear = visit && Math.abs(visit.due.getTime() - now.getTime()) <= NEAR;
    if (months !== null || !isNear) return { months, vaccines, own };
    if (sinceLast < REACTION) return { months: visit.months, vaccines: [] };
  }

  if (visit?.vaccines) {
    // What one before it still misses may be given now. Or the app is new, or the child late: the next visits will tell.
    return { months: visit.months, vaccines: visit.vaccines, key: visit === due[0] ? visit.key : undefined };
  }
  const nearest = nearestVisit(country, birthDate, now.getTime());
  return nearest && { months: nearest.months, vaccines: [] };
}

/**
 * Who ticks off a visit long after it was due is offered that day, and mostly takes it, also when the visit was today.
 * Who ticks off several makes up for what wasn't logged.
 */
function justTicked(health: readonly Entry[], visits: readonly ScheduleItem[], now: Date) {
  const [ticked, another] = health
    .filter(isVaccination)
    .filter(({ createdAt }) => now.getTime() - Date.parse(createdAt) < JUST_TICKED)
    .filter(({ data, startedAt }) =>
      visits.some(({ key, due }) => key === data.visit && isSameDay(due, startedAt)),
    );
  const longAgo = ticked && now.getTime() - ticked.startedAt.getTime() > OVERDUE_DAYS * DAY;
  return longAgo && !another ? ticked : null;
}

/** Not what was logged once more, by the other parent or for a reaction. */
function lastVaccination(health: readonly Entry[]) {
  const newestFirst = health.filter(isVaccination);
  return newestFirst.find(
    ({ data, startedAt }, index) =>
      !newestFirst
        .slice(index + 1)
        .some(
          (before) =>
            startedAt.getTime() - before.startedAt.getTime() < SOON_AFTER &&
            data.vaccines.every((vaccine) => before.data.vaccines.includes(vaccine)) &&
            data.customVaccines.every((name) => before.data.customVaccines.includes(name)),
        ),
  );
}

function isVaccination(entry: Entry): entry is Entry<'health'> & { data: VaccineData } {
  return entry.kind === 'health' && entry.data.type === 'vaccine';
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
