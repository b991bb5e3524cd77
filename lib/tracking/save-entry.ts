import {
  copyEntryToBaby,
  createEntry,
  deleteEntry,
  type EntryInput,
  getEntry,
  listEntriesBetween,
  restoreEntry,
  updateEntry,
} from '@/data/entries';
import type { EntryContent } from '@/data/entry';
import { sameValue } from '@/data/same-value';
import type { Database } from '@/platform/database-types';

import { finishOvertakenFeeds, type Undo } from './timers';

/** What a form says of its entry. */
export type EntryForm = Omit<EntryInput, 'babyId' | keyof EntryContent> & EntryContent;

/** An entry as it was when its form was opened. */
export interface OpenedEntry {
  id: string;
  babyId: string;
  startedAt: Date;
  endedAt: Date | null;
  data: EntryContent['data'];
  note: string | null;
}

export interface SavedEntry {
  id: string;
  /** Everyone whose diary got it. */
  babyIds: string[];
  undo: Undo;
}

/** Logs the entry for a baby, and the same for the twins. */
export async function saveNewEntry(
  db: Database,
  babyId: string,
  form: EntryForm,
  twinIds: readonly string[],
): Promise<SavedEntry> {
  const id = await createEntry(db, { ...form, babyId });
  const saved = [{ id, babyId }];
  for (const twinId of twinIds) {
    // A twin's own sleep counts for more than the copy of another's.
    if (form.kind === 'sleep' && (await sleptMeanwhile(db, twinId, form))) continue;
    const copy = await copyEntryToBaby(db, id, twinId);
    if (copy) saved.push({ id: copy, babyId: twinId });
  }
  const undos = form.kind === 'feed' ? await finishFeedsOf(db, saved) : [];
  return {
    id,
    babyIds: saved.map((entry) => entry.babyId),
    async undo(tx) {
      for (const entry of saved) await deleteEntry(tx, entry.id);
      for (const undo of undos) await undo(tx);
    },
  };
}

/**
 * Writes what the user changed since the form was opened. What came in meanwhile, from a notification or another
 * phone, stays unless it is the very thing that was changed.
 */
export async function saveEditedEntry(
  db: Database,
  opened: OpenedEntry,
  form: EntryForm,
): Promise<SavedEntry> {
  const live = await getEntry(db, opened.id);
  // Deleted elsewhere while its form was open: who presses Save wants to have it.
  if (!live) await restoreEntry(db, opened.id);
  const stored = live ?? opened;
  const wanted = { ...form, note: form.note ?? null };
  await updateEntry(db, opened.id, {
    startedAt: changed(opened.startedAt, wanted.startedAt, stored.startedAt),
    endedAt: changed(opened.endedAt, wanted.endedAt, stored.endedAt),
    note: changed(opened.note, wanted.note, stored.note),
    data: changedFields(opened.data, wanted.data, stored.data),
  });
  const undos = form.kind === 'feed' ? await finishFeedsOf(db, [opened]) : [];
  return {
    id: opened.id,
    babyIds: [opened.babyId],
    async undo(tx) {
      const { startedAt, endedAt, data, note } = stored;
      await updateEntry(tx, opened.id, { startedAt, endedAt, data, note });
      if (!live) await deleteEntry(tx, opened.id);
      for (const undo of undos) await undo(tx);
    },
  };
}

async function sleptMeanwhile(db: Database, babyId: string, sleep: EntryForm): Promise<boolean> {
  const end = sleep.endedAt ?? new Date();
  const sleeps = await listEntriesBetween(db, babyId, sleep.startedAt, end, ['sleep']);
  return sleeps.length > 0;
}

async function finishFeedsOf(db: Database, entries: readonly { babyId: string }[]): Promise<Undo[]> {
  const undos: Undo[] = [];
  for (const { babyId } of entries) undos.push(await finishOvertakenFeeds(db, babyId));
  return undos;
}

function changed<Value>(opened: Value, wanted: Value, stored: Value): Value {
  return sameValue(opened, wanted) ? stored : wanted;
}

/** Field by field; one that the form has emptied is left out. */
function changedFields(opened: object, wanted: object, stored: object): EntryContent['data'] {
  const before = new Map(Object.entries(opened));
  const now = new Map(Object.entries(stored));
  const after = new Map(Object.entries(wanted));
  const names = [...new Set([...after.keys(), ...now.keys()])];
  const fields = names.map((name) => [name, changed(before.get(name), after.get(name), now.get(name))]);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}
