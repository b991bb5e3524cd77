import type { Entry } from '@/data/entry/entry';
import { ageParts, DAY } from '@/data/time/dates';
import type { Country } from '@/settings/countries';

import { addMonthsTo } from './add-months';
import {
  FLU_MONTHS,
  SEASON_START_MONTH,
  SEASONAL_COUNTRIES,
  type Vaccine,
  VACCINE_EQUIVALENTS,
  VACCINE_SCHEDULE,
  type VaccineVisit,
} from './vaccines';

/** So long before it is due a dose counts. */
const EARLY = 30 * DAY;
/** April, as `Date` counts. */
const SEASON_END_MONTH = 3;
const FLU_PLANNED_AHEAD = 365 * DAY;
const NOON = 12;

/** One child's day for some vaccines. */
export interface Vaccination extends VaccineVisit {
  key: string;
  due: Date;
  /** From this time on a dose no longer counts for it. */
  until: number;
  /** Of flu: the year in which the season starts. */
  season?: number;
}

/** The earliest first, each with the entry that fulfils it. One dose of a vaccine serves one of them. */
export function vaccinationsOf(
  birth: Date,
  entries: readonly Entry<'health'>[],
  now: number,
  country: Country,
): (Vaccination & { done: Entry<'health'> | null })[] {
  const seasonal = SEASONAL_COUNTRIES.includes(country) ? [rsv(birth), ...fluSeasons(birth, now)] : [];
  const planned = [...byAge(birth, country), ...seasonal].sort((a, b) => a.due.getTime() - b.due.getTime());
  const doses = entries
    .flatMap((entry) =>
      entry.data.type === 'vaccine'
        ? { entry, at: entry.startedAt.getTime(), given: entry.data.vaccines, used: new Set<Vaccine>() }
        : [],
    )
    .sort((a, b) => a.at - b.at);

  return planned.map((vaccination) => {
    const { due, until, vaccines } = vaccination;
    const accepted = vaccines.flatMap((vaccine) => [vaccine, ...(VACCINE_EQUIVALENTS[vaccine] ?? [])]);
    const dose = doses.find(
      ({ at, given, used }) =>
        at >= due.getTime() - EARLY &&
        at < until &&
        !vaccines.some((vaccine) => used.has(vaccine)) &&
        accepted.some((vaccine) => given.includes(vaccine)),
    );
    for (const vaccine of vaccines) dose?.used.add(vaccine);
    return { ...vaccination, done: dose?.entry ?? null };
  });
}

function byAge(birth: Date, country: Country): Vaccination[] {
  return VACCINE_SCHEDULE[country].map((visit, index, visits) => {
    const next = visits
      .slice(index + 1)
      .find(({ vaccines }) => vaccines.some((vaccine) => visit.vaccines.includes(vaccine)));
    return {
      ...visit,
      key: `vaccines-${visit.months}`,
      due: addMonthsTo(birth, visit.months),
      until: next ? handOver(birth, visit, next) : Infinity,
    };
  });
}

/** When a dose begins to count for the next visit instead. */
function handOver(birth: Date, visit: VaccineVisit, next: VaccineVisit): number {
  const nextDue = addMonthsTo(birth, next.months).getTime();
  // A month before the next one would be the very day on which this one is due.
  if (next.months - visit.months === 1) return (addMonthsTo(birth, visit.months).getTime() + nextDue) / 2;
  return nextDue - EARLY;
}

/** At birth for who is born in the season, and else when it starts. */
function rsv(birth: Date): Vaccination {
  const inSeason = birth.getMonth() >= SEASON_START_MONTH || birth.getMonth() < SEASON_END_MONTH;
  const due = inSeason ? birth : new Date(birth.getFullYear(), SEASON_START_MONTH, 1, NOON);
  const { months } = ageParts(birth, due);
  return { key: 'vaccines-rsv', vaccines: ['rsv'], months, due, until: Infinity };
}

function fluSeasons(birth: Date, now: number): Vaccination[] {
  const oldEnough = addMonthsTo(birth, FLU_MONTHS[0]);
  const tooOld = addMonthsTo(birth, FLU_MONTHS[1]);
  const horizon = new Date(Math.min(now + FLU_PLANNED_AHEAD, tooOld.getTime()));
  const seasons: Vaccination[] = [];
  for (let season = birth.getFullYear(); new Date(season, SEASON_START_MONTH, 1) <= horizon; season++) {
    const start = new Date(season, SEASON_START_MONTH, 1, NOON);
    const end = new Date(season + 1, SEASON_END_MONTH, 1, NOON);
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
