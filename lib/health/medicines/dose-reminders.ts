import type { Entry } from '@/data/entry/entry';
import { DAY, HOUR } from '@/data/time/dates';
import { foldText } from '@/data/values/fold-text';
import type { Medicine } from '@/health/health-codes';

import { feverMedicinesIn } from './fever-medicines';
import { medicineKey } from './medicine-key';
import type { PlannedMed } from './medicine-plans';

/** The fever medicines, with the hours that have to lie between two doses whatever a plan says. */
const MIN_HOURS_BETWEEN_DOSES: ReadonlyMap<Medicine, number> = new Map([
  ['paracetamol', 4],
  ['ibuprofen', 6],
]);

/** What packages allow in 24 hours, unless the medical card has a plan. */
const MOST_DOSES_A_DAY = 4;
/** Two entries that lie closer tell of one dose, which both parents have logged. */
const SAME_DOSE = HOUR;

/** When the next dose of a medicine may be given. */
export interface DoseReminder {
  /** A key of the texts, or the medicine's own name. */
  medicine: string;
  /** The card's own name for it, where the texts have another or none. */
  label?: string;
  lastAt: Date;
  nextFrom: Date;
  /** It is shown, but the phone says nothing. */
  silent?: true;
}

/** For each medicine that was given lately and has a plan or is for fever; the earliest next dose first. */
export function medicineReminders(
  entries: readonly Entry[],
  now: number,
  plans: readonly PlannedMed[] = [],
): DoseReminder[] {
  const reminders = intervals(plans).flatMap(
    ({ name, key, everyHours, remind, mostADay }): DoseReminder[] => {
      const interval = everyHours * HOUR;
      const since = now - Math.max(DAY, 2 * interval);
      // A day further back: the time from which the next may be given has to stay the same once it has come.
      const times = entries
        .filter((entry) => isBetween(entry.startedAt, since - DAY, now) && isDoseOf(entry, name, key))
        .map((entry) => entry.startedAt.getTime());
      const last = Math.max(...times);
      if (last <= since) return [];
      const firstOfDay = mostADay && separateDoses(times)[mostADay - 1];
      return [
        {
          medicine: key ?? name,
          ...(!medicineKey(name) && { label: name }),
          lastAt: new Date(last),
          nextFrom: new Date(Math.max(last + interval, firstOfDay ? firstOfDay + DAY : 0)),
          ...(!remind && { silent: true }),
        },
      ];
    },
  );
  return reminders.sort((a, b) => a.nextFrom.getTime() - b.nextFrom.getTime());
}

/** By its key, or by a name that was typed. */
export function isFeverMedicine(medicine: string): boolean {
  return feverMedicinesIn(medicine).length > 0;
}

/** The latest first. */
function separateDoses(times: readonly number[]): number[] {
  const doses: number[] = [];
  for (const time of [...times].sort((a, b) => b - a)) {
    const later = doses.at(-1);
    if (later === undefined || later - time >= SAME_DOSE) doses.push(time);
  }
  return doses;
}

type Interval = PlannedMed & { mostADay?: number };

/** One for each medicine, with the longest interval: a card may hold the same medicine under two names. */
function intervals(plans: readonly PlannedMed[]): Interval[] {
  const longest = new Map<string, Interval>();
  for (const plan of plans.flatMap(byIngredient)) {
    const medicine = plan.key ?? foldText(plan.name);
    const everyHours = Math.max(plan.everyHours, (plan.key && MIN_HOURS_BETWEEN_DOSES.get(plan.key)) ?? 0);
    const other = longest.get(medicine);
    // Named as in the plan that asks for a reminder.
    const named = other && (other.remind || !plan.remind) ? other : plan;
    longest.set(medicine, { ...named, everyHours: Math.max(everyHours, other?.everyHours ?? 0) });
  }
  for (const [key, everyHours] of MIN_HOURS_BETWEEN_DOSES) {
    const usual = { name: key, key, everyHours, remind: true, mostADay: MOST_DOSES_A_DAY };
    if (!longest.has(key)) longest.set(key, usual);
  }
  return [...longest.values()];
}

/** A plan for a brand is one for what is in it, and a plan for two fever medicines counts for each. */
function byIngredient(plan: PlannedMed): PlannedMed[] {
  const keys = feverMedicinesIn(plan.name);
  if (keys.length === 0) return [plan];
  return keys.map((key) => ({ ...plan, key, name: keys.length === 1 ? plan.name : key }));
}

function isBetween(time: Date, after: number, upTo: number): boolean {
  return time.getTime() > after && time.getTime() <= upTo;
}

/** A dose counts under whichever of its names it was logged, with or without capitals and accents. */
function isDoseOf(entry: Entry, name: string, key: Medicine | undefined): boolean {
  if (entry.kind !== 'health' || entry.data.type !== 'doctor') return false;
  const { medicines, customMedicines } = entry.data;
  if (customMedicines.map(foldText).includes(foldText(name))) return true;
  const isNamedBy = (typed: string) =>
    medicineKey(typed) === key || feverMedicinesIn(typed).some((medicine) => medicine === key);
  return key !== undefined && (medicines.includes(key) || customMedicines.some(isNamedBy));
}
