import type { Database } from '@/platform/database/database-types';

import { fittingSleep } from '../entry/end-timer';
import type { ActivityKind, Entry } from '../entry/entry';
import { sameValue } from '../values/same-value';
import { type EntryPatch, getEntry, getStoredEntry, updateEntry } from './entries';
import { nextStart } from './overtaken';
import { takeBack, takeBackItems } from './take-back';
import type { Undo } from './undo';

type KnownEntry = Entry<ActivityKind>;

/**
 * Changes an entry, and gives the way back, which leaves alone what was changed since, here or on another phone. Whoever
 * makes a sleep shorter takes the wakings with it that lie outside then.
 */
export async function changeEntry(db: Database, id: string, patch: EntryPatch): Promise<Undo> {
  const before = await getStoredEntry<ActivityKind>(db, id);
  const wasOvertaken = (await nextStart(db, id)) !== null;
  await store(db, id, patch);
  const after = await getStoredEntry<ActivityKind>(db, id);
  return async (tx) => {
    const now = await getStoredEntry<ActivityKind>(tx, id);
    if (!before || !after || !now) return;
    const overtaken = !wasOvertaken && (await nextStart(tx, id)) !== null;
    await store(tx, id, withoutChange(before, after, now, overtaken));
  };
}

/**
 * The end of a feed that another has overtaken is only worked out, with what was counted until then: who leaves both as they
 * are has said nothing of them, and they aren't written.
 */
async function store(db: Database, id: string, patch: EntryPatch): Promise<void> {
  const now = await getEntry<ActivityKind>(db, id);
  const stays = (name: 'endedAt' | 'data') =>
    patch[name] === undefined || sameValue(patch[name], now?.[name]);
  const { startedAt, note } = patch;
  await updateEntry(db, id, stays('endedAt') && stays('data') ? { startedAt, note } : patch);
  const entry = await getEntry(db, id, 'sleep');
  const fitting = entry && { ...entry, ...fittingSleep(entry) };
  if (fitting && !sameValue(fitting, entry)) await updateEntry(db, id, fitting);
}

function withoutChange(
  before: KnownEntry,
  after: KnownEntry,
  now: KnownEntry,
  overtaken: boolean,
): EntryPatch {
  const undone = {
    startedAt: takeBack(before.startedAt, after.startedAt, now.startedAt),
    endedAt: takeBack(before.endedAt, after.endedAt, now.endedAt),
    data: takeBack(before.data, after.data, now.data),
    note: takeBack(before.note, after.note, now.note),
  };
  // Another has begun since: this one would run unseen.
  const staysOver = overtaken && now.endedAt !== null && undone.endedAt === null;
  if (staysOver) undone.endedAt = now.endedAt;
  if (undone.endedAt && undone.endedAt < undone.startedAt) {
    Object.assign(undone, { startedAt: now.startedAt, endedAt: now.endedAt });
  }

  if (before.kind === 'sleep' && after.kind === 'sleep' && now.kind === 'sleep') {
    const wakings = takeBackItems(before.data.wakings, after.data.wakings, now.data.wakings);
    return { ...undone, data: { ...undone.data, wakings } };
  }
  // What was counted, the side being timed and the end say nothing without each other.
  const countedSince = !sameValue([after.endedAt, after.data], [now.endedAt, now.data]);
  const counts = [before, after].some(({ data }) => 'leftSeconds' in data);
  return counts && (staysOver || countedSince) ? { ...undone, endedAt: now.endedAt, data: now.data } : undone;
}
