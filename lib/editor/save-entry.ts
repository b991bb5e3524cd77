import { type BreastFeed, endedFeed, isBreastFeed, wasForgotten } from '@/data/entry/end-timer';
import { type CombinedFeedData, type EntryContent, type FeedData, KIND_RULES } from '@/data/entry/entry';
import { findOverlap } from '@/data/entry/validate-entry';
import { changeEntry } from '@/data/records/change-entry';
import {
  copyEntryToBaby,
  createEntry,
  deleteEntry,
  type EntryInput,
  getEntry,
  listEntriesBetween,
  restoreEntry,
} from '@/data/records/entries';
import type { Undo } from '@/data/records/undo';
import { sameValue } from '@/data/values/same-value';
import type { Database } from '@/platform/database/database-types';

import { findStretched } from './stretched-feed';
import { findRunningBreastFeed } from './timers';

/** What the form of a kind says of its entry. */
export type EntryRecord = Pick<EntryInput, 'startedAt' | 'endedAt'> & EntryContent;

/** What is stored for it. */
export type EntryForm = EntryRecord & Pick<EntryInput, 'note'>;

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
  /**
   * A breast feed, perhaps a twin's, of which nobody knows how long it was: this one has overtaken it after more than can be
   * typed, or was moved and has changed its length, or lets it run again.
   */
  forgotten?: BreastFeed | null;
  undo: Undo;
}

/** Logs the entry for a baby, and the same for the twins. */
export async function saveNewEntry(
  db: Database,
  babyId: string,
  form: EntryForm,
  twinIds: readonly string[],
): Promise<SavedEntry> {
  const forgotten = await findForgottenFeed(db, babyId, form);
  const id = await createEntry(db, { ...form, babyId });
  const saved = { id, babyIds: [babyId], forgotten, undo: (tx: Database) => deleteEntry(tx, id) };
  return alsoForTwins(db, saved, form, twinIds);
}

async function findForgottenFeed(
  db: Database,
  babyId: string,
  { kind, startedAt }: EntryForm,
): Promise<BreastFeed | null> {
  const running = kind === 'feed' ? await findRunningBreastFeed(db, babyId) : null;
  return running && wasForgotten(running, startedAt)
    ? { ...running, ...endedFeed(running, startedAt) }
    : null;
}

/** Ends a breast feed that is being timed, also with a bottle on top; the twins get all of it. With Undo it runs on. */
export async function saveFinishedFeed(
  db: Database,
  feed: BreastFeed,
  twinIds: readonly string[],
  bottle?: Pick<CombinedFeedData, 'breastMilkMl' | 'formulaMl'>,
): Promise<SavedEntry> {
  const live = await getEntry(db, feed.id, 'feed');
  const stored = live && isBreastFeed(live) ? live : feed;
  const { endedAt, data: breast } = endedFeed(stored, new Date());
  const { leftSeconds, rightSeconds } = breast;
  const data: FeedData = bottle ? { method: 'combined', leftSeconds, rightSeconds, ...bottle } : breast;
  const form = { ...stored, endedAt: stored.endedAt ?? endedAt, data };
  return alsoForTwins(db, await saveEditedEntry(db, stored, form), form, twinIds);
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
  const wanted = { ...form, note: form.note || null };
  const times = changedTimes(opened, wanted, stored);
  const write = () =>
    changeEntry(db, opened.id, {
      ...times,
      note: changed(opened.note, wanted.note, stored.note),
      data: changedFields(opened.data, wanted.data, stored.data),
    });
  const moved = { ...opened, kind: form.kind, startedAt: stored.startedAt };
  const { result: undoChange, stretched } = await findStretched(db, moved, write, times.startedAt);
  return {
    id: opened.id,
    babyIds: [opened.babyId],
    forgotten: stretched,
    async undo(tx) {
      await undoChange(tx);
      if (!live) await deleteEntry(tx, opened.id);
    },
  };
}

/** Copies what was saved to the twins; Undo then takes all of it back. */
async function alsoForTwins(
  db: Database,
  saved: SavedEntry,
  form: EntryForm,
  twinIds: readonly string[],
): Promise<SavedEntry> {
  const babyIds = [...saved.babyIds];
  const undos = [saved.undo];
  let { forgotten } = saved;
  for (const twinId of twinIds) {
    if (await hasOwnMeanwhile(db, twinId, form)) continue;
    const ofTwin = await findForgottenFeed(db, twinId, form);
    const copy = await copyEntryToBaby(db, saved.id, twinId);
    if (!copy) continue;
    forgotten ??= ofTwin;
    babyIds.push(twinId);
    undos.push((tx) => deleteEntry(tx, copy));
  }
  return {
    ...saved,
    babyIds,
    forgotten,
    async undo(tx) {
      for (const undo of undos) await undo(tx);
    },
  };
}

/** A twin's own sleep or feed counts for more than the copy of another's, which would also end it. */
async function hasOwnMeanwhile(db: Database, babyId: string, form: EntryForm): Promise<boolean> {
  const { kind, startedAt, endedAt } = form;
  if (kind !== 'sleep' && kind !== 'feed') return false;
  const own = await listEntriesBetween(db, babyId, startedAt, endedAt ?? new Date(), [kind]);
  // A feed whose end was forgotten is ended by the next, as the twin's own would do.
  const earliest = startedAt.getTime() - KIND_RULES.feed.longest;
  const counting = own.filter(
    (other) => kind === 'sleep' || other.endedAt || other.startedAt.getTime() >= earliest,
  );
  return findOverlap(startedAt, endedAt, counting) !== null;
}

function changed<Value>(opened: Value, wanted: Value, stored: Value): Value {
  return sameValue(opened, wanted) ? stored : wanted;
}

type Times = Pick<OpenedEntry, 'startedAt' | 'endedAt'>;

/** A start moved here and an end moved elsewhere may not fit together; then both are as the form has them. */
function changedTimes(opened: Times, wanted: Times, stored: Times): Times {
  const startedAt = changed(opened.startedAt, wanted.startedAt, stored.startedAt);
  const endedAt = changed(opened.endedAt, wanted.endedAt, stored.endedAt);
  if (endedAt && endedAt < startedAt) return { startedAt: wanted.startedAt, endedAt: wanted.endedAt };
  return { startedAt, endedAt };
}

/** Field by field; one that the form has emptied is left out. */
function changedFields(opened: object, wanted: object, stored: object): EntryContent['data'] {
  const before = new Map(Object.entries(opened));
  const now = new Map(Object.entries(stored));
  const after = new Map(Object.entries(wanted));
  const names = [...new Set([...after.keys(), ...now.keys()])];
  const fields = names.map((name) => {
    const value = after.get(name);
    // An empty list where the entry had none is the form's habit, and no change by the user.
    if (!before.has(name) && isEmptyList(value)) return [name, now.get(name) ?? value];
    return [name, changed(before.get(name), value, now.get(name))];
  });
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

function isEmptyList(value: unknown): boolean {
  return Array.isArray(value) && value.length === 0;
}
