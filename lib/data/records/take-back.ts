import { sameValue } from '../values/same-value';
import { isRecord } from './stored-values';

/**
 * What is stored `now`, without the change from `before` to `after`. Objects are gone through member by member, and
 * whatever somebody has changed since stays as they left it.
 */
export function takeBack<Value>(before: Value, after: Value, now: Value): Value {
  if (sameValue(after, now)) return before;
  if (!hasMembers(after) || !hasMembers(now)) return now;
  const earlier: Record<string, unknown> = hasMembers(before) ? before : {};
  const members: Record<string, unknown> = {};
  for (const name of Object.keys({ ...earlier, ...after })) {
    members[name] = takeBack(earlier[name], after[name], now[name]);
  }
  return { ...now, ...members };
}

/** The same for a list of which each item counts by itself. */
export function takeBackItems(
  before: string[] | undefined,
  after: string[] | undefined,
  now: string[] | undefined,
): string[] | undefined {
  if (sameValue(after, now)) return before;
  const [earlier, changed, kept] = [before ?? [], after ?? [], now ?? []];
  const removed = earlier.filter((item) => !changed.includes(item) && !kept.includes(item));
  return [...kept.filter((item) => earlier.includes(item) || !changed.includes(item)), ...removed];
}

function hasMembers(value: unknown): value is Record<string, unknown> {
  return isRecord(value) && !(value instanceof Date);
}
