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

function hasMembers(value: unknown): value is Record<string, unknown> {
  return isRecord(value) && !(value instanceof Date);
}
