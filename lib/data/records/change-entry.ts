import type { Database } from '@/platform/database/database-types';

import { fittingSleep } from '../entry/end-timer';
import type { ActivityKind, Entry } from '../entry/entry';
import { sameValue } from '../values/same-value';
import { type EntryPatch, getEntry, nextStart, updateEntry } from './entries';
import { takeBack, takeBackItems } from './take-back';
import type { Undo } from './undo';

type KnownEntry = Entry<ActivityKind>;

/**
 * Changes an entry, and gives the way back, which leaves alone what was changed since, here or on another phone. Whoever
 * makes a sleep shorter takes the wakings with it that lie outside then.
 */
export async function changeEntry(db: Database, id: string, patch: EntryPatch): Promise<Undo> {
  const before = await getEntry<ActivityKind>(db, id);
  return undoChange(before, await store(db, id, before, patch));
}

function undoChange(before: KnownEntry | null, after: KnownEntry | null): Undo {
  return async (db) => {
    const now = after && (await getEntry<ActivityKind>(db, after.id));
    if (!before || !now) return;
    const overtaken = (await nextStart(db, now.id)) !== null;
    await store(db, now.id, now, withoutChange(before, after, now, overtaken));
  };
}

/**
 * Gives what is stored then. The end of a feed that another has overtaken is only worked out: who changes nothing but the
 * note has said nothing of it, and it isn't written.
 */
async function store(
  db: Database,
  id: string,
  now: KnownEntry | null,
  patch: EntryPatch,
): Promise<KnownEntry | null> {
  const stays = (name: 'startedAt' | 'endedAt' | 'data') =>
    patch[name] === undefined || sameValue(patch[name], now?.[name]);
  const isNote = stays('startedAt') && stays('endedAt') && stays('data');
  await updateEntry(db, id, isNote ? { note: patch.note } : patch);
  const entry = await getEntry<ActivityKind>(db, id);
  if (entry?.kind !== 'sleep') return entry;
  const fitting = { ...entry, ...fittingSleep(entry) };
  if (!sameValue(fitting, entry)) await updateEntry(db, id, fitting);
  return fitting;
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
