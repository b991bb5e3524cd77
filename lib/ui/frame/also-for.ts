import { usePreference, writePreference } from '@/data/diary/preferences';
import { type ActivityKind, KIND_RULES } from '@/data/entry/entry';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { withItem } from '@/data/values/with-item';

const PREFERENCE = 'twins.alsoFor';

export interface AlsoFor {
  /** In the order in which they were switched on. */
  ids: readonly string[];
  toggle(id: string, on: boolean): void;
}

/** The babies for which new entries are also logged. One list for the whole device; it may hold babies that are gone. */
export function useAlsoFor(): AlsoFor {
  const ids = usePreference<string[]>(PREFERENCE, []);
  return {
    ids: ids ?? [],
    /** Does nothing before the stored list is known, which it would otherwise replace. */
    toggle(id: string, on: boolean) {
      if (ids) void writePreference(PREFERENCE, withItem(ids, id, on));
    },
  };
}

/** The babies that an entry of this kind can be shared with; one that is still expected has no diary yet. */
export function twinsOf(kind: ActivityKind, babyId: string, babies: readonly Baby[]): Baby[] {
  if (!KIND_RULES[kind].twins) return [];
  return babies.filter((baby) => baby.id !== babyId && !isExpecting(baby.pregnancy));
}

/** Of the babies that are switched on, those that a new entry is to be copied to. */
export function alsoForTargets(
  kind: ActivityKind,
  babyId: string,
  babies: readonly Baby[],
  switchedOn: readonly string[],
): string[] {
  const twins = new Set(twinsOf(kind, babyId, babies).map((baby) => baby.id));
  return switchedOn.filter((id) => twins.has(id));
}
