import { changePreference, usePreference } from '@/data/diary/preferences';
import { DAY } from '@/data/time/dates';
import { takeTurns } from '@/platform/runtime/take-turns';

import { type DiscoverState, isDiscoverState, isTextList, newState } from './discover-state';

const STATE = 'discover.state';
const SEEN = 'discover.seen';
const MOST_SEEN = 200;

const inTurn = takeTurns();

export interface DiscoverRecord {
  state: DiscoverState;
  /** The keys of the screens that were visited. */
  seen: ReadonlySet<string>;
}

/** None until it is read, or made by `startDiscovery`. */
export function useDiscoverStore(): DiscoverRecord | null {
  const state = usePreference<unknown>(STATE, null);
  const seen = usePreference<unknown>(SEEN, null);
  if (!isDiscoverState(state) || seen === undefined) return null;
  return { state, seen: new Set(keysOf(seen)) };
}

/** The days before the first suggestion count from the first call on this device. */
export function startDiscovery(): Promise<void> {
  return changeState(() => ({}));
}

export function markSeen(key: string): Promise<void> {
  return inTurn(() => changePreference(SEEN, (stored) => withLast(keysOf(stored), key).slice(-MOST_SEEN)));
}

export function markShown(stepId: string, now: number = Date.now()): Promise<void> {
  return changeState(({ current, lastShown }) =>
    current === stepId && now - lastShown < DAY ? {} : { current: stepId, lastShown: now },
  );
}

export function markDone(stepId: string): Promise<void> {
  return changeState(({ done }) => ({ done: withLast(done, stepId) }));
}

export function setDiscoverOff(off: boolean): Promise<void> {
  return changeState(() => ({ off, snoozedUntil: 0 }));
}

/** What was dismissed may come again, and at once. What was visited stays known. */
export function resetDiscover(): Promise<void> {
  return changeState(() => ({ off: false, done: [], snoozedUntil: 0, lastShown: 0 }));
}

function changeState(changesOf: (state: DiscoverState) => Partial<DiscoverState>): Promise<void> {
  return inTurn(() =>
    changePreference(STATE, (stored) => {
      const state = isDiscoverState(stored) ? stored : newState(Date.now());
      return { ...state, ...changesOf(state) };
    }),
  );
}

function keysOf(stored: unknown): string[] {
  return isTextList(stored) ? stored : [];
}

/** One that is there already keeps its place. */
function withLast(items: readonly string[], item: string): readonly string[] {
  return items.includes(item) ? items : [...items, item];
}
