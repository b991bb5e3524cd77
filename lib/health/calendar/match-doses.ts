import type { Entry } from '@/data/entry/entry';
import { DAY, startOfDay } from '@/data/time/dates';
import { foldText } from '@/data/values/fold-text';
import { VACCINE_NAMES } from '@/i18n/medicine-names';

import { TYPED_VACCINES, type Vaccine, VACCINE_EQUIVALENTS, VACCINE_PARTS } from './vaccines';

/** A day of the calendar on which vaccines are due. */
export interface PlannedVaccines {
  key: string;
  vaccines: readonly Vaccine[];
  due: Date;
  /** From this time on a dose no longer counts for it. */
  until: number;
}

/** Which entry gave each vaccine of a visit; those that weren't given are missing. */
export type GivenVaccines = ReadonlyMap<Vaccine, Entry<'health'>>;

/** A dose, and the visit that it names. */
type Tick = readonly [visit: PlannedVaccines, dose: Entry<'health'>];

/** A way to give doses to visits in their order, each dose to one visit. */
interface Pairing {
  pairs: readonly (readonly [visit: PlannedVaccines, dose: Entry<'health'>])[];
  /** How far the doses are from their visits, in milliseconds. */
  distance: number;
}

const NO_PAIRS: Pairing = { pairs: [], distance: 0 };

/** So long before it is due a dose counts. */
export const EARLY = 30 * DAY;

/** So much further off is an early dose: before a visit is due, one rather belongs to the visit before, if that is open. */
const RARELY_EARLY = 92 * DAY;

/** Nobody gets the same vaccine twice within so long: what is closer was logged again, by the other parent or for a reaction. */
const APART = 21 * DAY;

/**
 * Finds out vaccine by vaccine which dose was given for which visit. A dose that names its visit counts for that one,
 * however late it was, and changes nothing for the others. The other doses follow the order of the visits: as many as
 * possible find one, each as near to its date as the rest allow.
 */
export function matchDoses(
  planned: readonly PlannedVaccines[],
  entries: readonly Entry<'health'>[],
): ReadonlyMap<string, GivenVaccines> {
  const given = new Map(planned.map(({ key }) => [key, new Map<Vaccine, Entry<'health'>>()]));
  const oldestFirst = [...entries].sort((a, b) => a.startedAt.getTime() - b.startedAt.getTime());

  for (const vaccine of new Set(planned.flatMap(({ vaccines }) => vaccines))) {
    const doses = oldestFirst.filter((entry) => contains(entry, vaccine));
    const visits = planned.filter(({ vaccines }) => vaccines.includes(vaccine));
    const ticks = doses.flatMap((dose): Tick[] => {
      const visit = visits.find((named) => namesVisit(dose, named));
      return visit ? [[visit, dose]] : [];
    });
    const open = visits.filter((visit) => !ticks.some(([ticked]) => ticked === visit));
    const canBe = (dose: Entry<'health'>, visit: PlannedVaccines) =>
      isInTime(dose, visit) && !ticks.some((tick) => repeats(dose, tick, visit));
    const undecided = doses.filter(
      (dose) => !ticks.some(([, ticked]) => ticked === dose) && open.some((visit) => canBe(dose, visit)),
    );

    for (const [visit, dose] of [...ticks.toReversed(), ...inOrder(withoutRepeats(undecided), open, canBe)]) {
      given.get(visit.key)?.set(vaccine, dose);
    }
  }
  return given;
}

export function contains(entry: Entry<'health'>, vaccine: Vaccine): boolean {
  return lists(entry, vaccine) || (VACCINE_PARTS[vaccine]?.every((part) => lists(entry, part)) ?? false);
}

function lists({ data }: Entry<'health'>, vaccine: Vaccine): boolean {
  if (data.type !== 'vaccine') return false;
  const typed = data.customVaccines.map(foldText);
  return [vaccine, ...(VACCINE_EQUIVALENTS[vaccine] ?? [])].some(
    (accepted) =>
      data.vaccines.includes(accepted) ||
      typed.some((name) => TYPED_VACCINES[accepted]?.test(name) || isOwnName(name, accepted)),
  );
}

/** Whether it is our name of the vaccine, in any language, with or without what it has in brackets. */
function isOwnName(folded: string, vaccine: Vaccine): boolean {
  const name = folded.trim();
  return VACCINE_NAMES.some((names) => {
    const own = foldText(names[vaccine]);
    return name === own || name === own.replace(/ \(.*/, '');
  });
}

/** Not when it was given at a time at which it can't have been that visit's. */
function namesVisit(dose: Entry<'health'>, visit: PlannedVaccines): boolean {
  return dose.data.type === 'vaccine' && dose.data.visit === visit.key && isInTime(dose, visit);
}

function isInTime({ startedAt }: Entry<'health'>, { due, until }: PlannedVaccines): boolean {
  return startedAt >= startOfDay(new Date(due.getTime() - EARLY)) && startedAt.getTime() < until;
}

/** Whether a dose is the one that was ticked off, logged once more, and not the one of another visit. */
function repeats({ startedAt }: Entry<'health'>, [ticked, tick]: Tick, visit: PlannedVaccines): boolean {
  const after = startedAt.getTime() - startOfDay(tick.startedAt).getTime();
  if (Math.abs(after) >= APART) return false;
  const nearer = Math.abs(after) + DAY < Math.abs(startedAt.getTime() - visit.due.getTime());
  // No later visit follows so soon, and the other parent may tick this one off days after it was logged. An earlier one
  // may well seem as close: who ticks off a visit long after it is often wrong about the day.
  return ticked.due < visit.due ? nearer || after > -7 * DAY : nearer && after >= 0;
}

/** Each dose once. */
function withoutRepeats(doses: readonly Entry<'health'>[]): Entry<'health'>[] {
  return doses.reduce<Entry<'health'>[]>((kept, dose) => {
    const before = kept.at(-1);
    const again = before && dose.startedAt.getTime() - before.startedAt.getTime() < APART;
    return again ? kept : [...kept, dose];
  }, []);
}

function inOrder(
  doses: readonly Entry<'health'>[],
  visits: readonly PlannedVaccines[],
  canBe: (dose: Entry<'health'>, visit: PlannedVaccines) => boolean,
): Pairing['pairs'] {
  // The best pairing of the doses so far with the first visits, by how many of these there are.
  let best: Pairing[] = [NO_PAIRS, ...visits.map(() => NO_PAIRS)];
  for (const dose of doses) {
    let latest = NO_PAIRS;
    const next = [latest];
    for (const [index, visit] of visits.entries()) {
      const [before = NO_PAIRS, without = NO_PAIRS] = best.slice(index);
      latest = better(latest, without);
      if (canBe(dose, visit)) {
        const pairs = [...before.pairs, [visit, dose] as const];
        latest = better(latest, { pairs, distance: before.distance + distanceTo(visit, dose.startedAt) });
      }
      next.push(latest);
    }
    best = next;
  }
  return best.at(-1)?.pairs ?? [];
}

/** The first of two that are equally good. */
function better(a: Pairing, b: Pairing): Pairing {
  const more = b.pairs.length - a.pairs.length;
  return more > 0 || (more === 0 && b.distance < a.distance) ? b : a;
}

/** How far a day is from the one on which a visit is due, in milliseconds. No hour of that one is early. */
export function distanceTo({ due }: Pick<PlannedVaccines, 'due'>, day: Date): number {
  const late = day.getTime() - startOfDay(due).getTime();
  return late >= 0 ? late : RARELY_EARLY - late;
}
