import { useSyncExternalStore } from 'react';

import type { Baby } from '@/data/baby';
import type { ActivityKind } from '@/data/entry';
import { isExpecting } from '@/data/pregnancy-calendar';
import { readPreference, writePreference } from '@/data/preferences';

/** The kinds of entry that twins tend to share. */
export const TWIN_KINDS: readonly ActivityKind[] = ['feed', 'sleep', 'diaper', 'routine', 'health'];

const PREFERENCE = 'twins.alsoFor';

/** One list for the whole device, in the order in which babies were switched on; it may hold babies that are gone. */
let remembered: readonly string[] = [];
let loading: Promise<void> | null = null;
const listeners = new Set<() => void>();

function change(ids: readonly string[]): void {
  remembered = ids;
  for (const listener of [...listeners]) listener();
}

function load(): Promise<void> {
  loading ??= readPreference<string[]>(PREFERENCE, []).then(change);
  return loading;
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  void load();
  return () => listeners.delete(listener);
}

/** Waits for what is stored, which an early press would otherwise replace. */
async function toggle(id: string, on: boolean): Promise<void> {
  await load();
  const others = remembered.filter((other) => other !== id);
  change(on ? [...others, id] : others);
  void writePreference(PREFERENCE, remembered);
}

/** The babies for which new entries are also logged. */
export function useAlsoFor() {
  const ids = useSyncExternalStore(subscribe, () => remembered);
  return { ids, toggle };
}

/** The babies that an entry of this kind can be shared with; one that is still expected has no diary yet. */
export function twinsOf(
  kind: ActivityKind,
  activeBabyId: string | undefined,
  babies: readonly Baby[],
): Baby[] {
  if (!TWIN_KINDS.includes(kind)) return [];
  return babies.filter((baby) => baby.id !== activeBabyId && !isExpecting(baby.pregnancy));
}

/** The babies that a new entry is to be copied to. */
export function alsoForTargets(kind: ActivityKind, activeBabyId: string, babies: readonly Baby[]): string[] {
  const twins = new Set(twinsOf(kind, activeBabyId, babies).map((baby) => baby.id));
  return remembered.filter((id) => twins.has(id));
}
