import { DAY } from '@/data/time/dates';

import { DISCOVER_GROUPS, type DiscoverGroup, type DiscoverStep } from './discover-groups';
import type { DiscoverState } from './discover-state';

/** Nothing is suggested before the diary has become a habit. */
const MIN_DAYS = 7;
export const MIN_ENTRIES = 15;
/** From the start of one suggestion to that of the next. */
const EVERY_DAYS = 3;

export interface Suggestion {
  group: DiscoverGroup;
  step: DiscoverStep;
}

export interface SuggestionInput {
  state: DiscoverState;
  seen: ReadonlySet<string>;
  entries: number;
  ageMonths: number | null;
  pregnancyWeeks: number | null;
  now: number;
  busy: boolean;
}

/** A suggestion stays for a day. Unless it was followed or dismissed, it is the next one too. */
export function stepToSuggest(input: SuggestionInput): Suggestion | null {
  const { state, seen, entries, ageMonths, pregnancyWeeks, now, busy } = input;
  if (state.off || busy || now < state.snoozedUntil) return null;
  if (now - state.since < MIN_DAYS * DAY || entries < MIN_ENTRIES) return null;

  const candidates = suggestionOrder(groupsForAge(ageMonths, pregnancyWeeks)).filter(
    ({ step }) => !state.done.includes(step.id) && isPending(step, seen),
  );
  const sinceShown = now - state.lastShown;
  const current = candidates.find(({ step }) => step.id === state.current);
  if (current && sinceShown < DAY) return current;
  return sinceShown < EVERY_DAYS * DAY ? null : (candidates[0] ?? null);
}

export function groupsForAge(
  ageMonths: number | null,
  pregnancyWeeks: number | null = null,
): DiscoverGroup[] {
  return DISCOVER_GROUPS.filter(({ pregnancy, minMonths = 0, minWeeks = 0 }) =>
    pregnancyWeeks === null
      ? !pregnancy && ageMonths !== null && minMonths <= ageMonths
      : pregnancy && minWeeks <= pregnancyWeeks,
  );
}

/** The groups take turns: all first steps, then all second ones. */
export function suggestionOrder(groups: readonly DiscoverGroup[]): Suggestion[] {
  const rounds = Math.max(0, ...groups.map(({ steps }) => steps.length));
  return Array.from({ length: rounds }).flatMap((_, round) =>
    groups.flatMap((group) => group.steps.slice(round, round + 1).map((step) => ({ group, step }))),
  );
}

export function pendingSteps(group: DiscoverGroup, seen: ReadonlySet<string>): DiscoverStep[] {
  return group.steps.filter((step) => isPending(step, seen));
}

function isPending(step: DiscoverStep, seen: ReadonlySet<string>): boolean {
  return !step.seen.some((key) => seen.has(key));
}
