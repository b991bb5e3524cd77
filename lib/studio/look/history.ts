import { sameValue } from '@/data/values/same-value';

const MOST_STEPS = 50;

export interface History<Look> {
  look: Look;
  /** Oldest first. */
  past: readonly Look[];
  /** Next first. */
  future: readonly Look[];
  /** Names the text that the last step has edited. */
  key?: string;
}

/** A change with the key of the last one joins it, so that a run of typing is one step. */
export function stepped<Look>(history: History<Look>, next: Look, key?: string): History<Look> {
  if (sameValue(next, history.look)) return history;
  if (key !== undefined && key === history.key) return { ...history, look: next };
  return { look: next, past: [...history.past, history.look].slice(-MOST_STEPS), future: [], key };
}

export function undone<Look>(history: History<Look>): History<Look> {
  const look = history.past.at(-1);
  if (look === undefined) return history;
  return { look, past: history.past.slice(0, -1), future: [history.look, ...history.future] };
}

export function redone<Look>(history: History<Look>): History<Look> {
  const [look, ...future] = history.future;
  if (look === undefined) return history;
  return { look, past: [...history.past, history.look], future };
}
