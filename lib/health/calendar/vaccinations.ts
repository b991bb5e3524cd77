import type { Entry } from '@/data/entry/entry';
import { ageParts, DAY } from '@/data/time/dates';
import type { Country } from '@/settings/countries';

import { addMonthsTo } from './add-months';
import { matchDoses, type PlannedVaccines } from './match-doses';
import {
  FLU_MONTHS,
  LAST_MONTHS,
  SEASON_START_MONTH,
  SEASONAL_COUNTRIES,
  type Vaccine,
  VACCINE_SCHEDULE,
  type VaccineVisit,
  visitKey,
} from './vaccines';

/** April, as `Date` counts. */
const SEASON_END_MONTH = 3;
const FLU_PLANNED_AHEAD = 365 * DAY;
const NOON = 12;

/** One child's day for some vaccines. */
interface Vaccination extends VaccineVisit, PlannedVaccines {
  /** Of flu: the year in which the season starts. */
  season?: number;
  /** So long it is the first thing to make up for. */
  firstUntil?: number;
}

/** The earliest first, each with the vaccines that are still missing, and with the entry that left none missing. */
export function vaccinationsOf(
  birth: Date,
  entries: readonly Entry<'health'>[],
  now: number,
  country: Country,
): (Vaccination & { missing: readonly Vaccine[]; done: Entry<'health'> | null })[] {
  const seasonal = SEASONAL_COUNTRIES.includes(country) ? [rsv(birth), ...fluSeasons(birth, now)] : [];
  const planned = [...byAge(birth, country), ...seasonal].sort((a, b) => a.due.getTime() - b.due.getTime());
  const given = matchDoses(planned, entries);

  return planned.map((vaccination) => {
    const doses = given.get(vaccination.key);
    const open = vaccination.vaccines.filter((vaccine) => !doses?.has(vaccine));
    // Of a visit without any, it may just not have been logged.
    const missing = doses?.size ? open.filter((vaccine) => canBeGiven(vaccine, birth, now)) : open;
    const [last = null] = [...(doses?.values() ?? [])].sort(
      (a, b) => b.startedAt.getTime() - a.startedAt.getTime(),
    );
    // What wasn't given and can't be any more isn't named either: a row that is done would say that it was.
    const vaccines = vaccination.vaccines.filter(
      (vaccine) => doses?.has(vaccine) || missing.includes(vaccine),
    );
    return { ...vaccination, vaccines, missing, done: missing.length === 0 ? last : null };
  });
}

export function canBeGiven(vaccine: Vaccine, birth: Date, now: number): boolean {
  const last = LAST_MONTHS[vaccine];
  return last === undefined || now < addMonthsTo(birth, last).getTime();
}

function byAge(birth: Date, country: Country): Vaccination[] {
  return VACCINE_SCHEDULE[country].map((visit) => ({
    ...visit,
    key: visitKey(visit),
    due: addMonthsTo(birth, visit.months),
    until: Infinity,
    firstUntil: Infinity,
  }));
}

/** At birth for who is born in the season, and else when it starts. */
function rsv(birth: Date): Vaccination {
  const inSeason = birth.getMonth() >= SEASON_START_MONTH || birth.getMonth() < SEASON_END_MONTH;
  const due = inSeason ? birth : new Date(birth.getFullYear(), SEASON_START_MONTH, 1, NOON);
  const { months } = ageParts(birth, due);
  const firstUntil = seasonEnd(due).getTime();
  return { key: 'vaccines-rsv', vaccines: ['rsv'], months, due, until: Infinity, firstUntil };
}

/** Of the season that a day belongs to. */
function seasonEnd(day: Date): Date {
  const year = day.getFullYear() + (day.getMonth() < SEASON_END_MONTH ? 0 : 1);
  return new Date(year, SEASON_END_MONTH, 1, NOON);
}

function fluSeasons(birth: Date, now: number): Vaccination[] {
  const oldEnough = addMonthsTo(birth, FLU_MONTHS[0]);
  const tooOld = addMonthsTo(birth, FLU_MONTHS[1]);
  const horizon = new Date(Math.min(now + FLU_PLANNED_AHEAD, tooOld.getTime()));
  const seasons: Vaccination[] = [];
  for (let season = birth.getFullYear(); new Date(season, SEASON_START_MONTH, 1) <= horizon; season++) {
    const start = new Date(season, SEASON_START_MONTH, 1, NOON);
    const end = seasonEnd(start);
    const due = oldEnough > start ? oldEnough : start;
    if (due >= end || due >= tooOld) continue;
    const { months } = ageParts(birth, due);
    seasons.push({
      key: `vaccines-flu-${season}`,
      vaccines: ['flu'],
      months,
      due,
      until: end.getTime(),
      season,
    });
  }
  return seasons;
}
