/*
 * Deletes a child's profile and first hands the record of its pregnancy, with the entries and
 * photos of that time, to the first sibling who isn't deleted. Both steps leave something to undo
 * them by, which deleteChild joins into the one Undo it returns. No transaction is opened here:
 * one that covers all the steps is up to the caller.
 */
import type { Database } from '@/platform/database/database-types';

import { babyDeletedAt, deleteBaby, getBaby, restoreBaby } from '../records/babies';
import { newId, timestamp } from '../records/stored-values';
import type { Undo } from '../records/undo';
import { changeRow, changeRows, insertNewRows, type NewRow } from '../records/write-row';
import { siblingsOf } from './siblings';

/** What a copy takes along: every column, so that none is forgotten. */
const COPIED = {
  entries: { baby_id: true, kind: true, started_at: true, ended_at: true, data: true, note: true },
  photos: { entry_id: true, local_name: true, remote_path: true, width: true, height: true },
} satisfies { [Table in 'entries' | 'photos']: Record<keyof NewRow<Table>, true> };

/** Deletes a profile with all that was logged for it. The diary of a pregnancy stays with who is left of its children. */
export async function deleteChild(db: Database, id: string): Promise<Undo> {
  // Has to come before the deletion, since getBaby finds no deleted profile and the record could
  // no longer be read.
  const takeBack = await handOnPregnancy(db, id);
  const deletedAt = await deleteBaby(db, id);
  return async (tx) => {
    await restoreBaby(tx, id, deletedAt);
    // The copies go only once the profile is really back. Otherwise the sibling would lose the
    // diary while no other child shows it.
    if ((await babyDeletedAt(tx, id)) === null) await takeBack?.(tx);
  };
}

/** An entry never changes its child, so that the sibling gets copies, which show the same files. */
async function handOnPregnancy(db: Database, id: string): Promise<Undo | null> {
  const record = (await getBaby(db, id))?.pregnancy;
  // Before a birth, or with no sibling left, nothing is copied and there is nothing to take back.
  const heir = record?.bornAt ? await firstLeft(db, await siblingsOf(db, id)) : null;
  if (!heir) return null;
  await changeRow(db, 'babies', heir, { pregnancy: JSON.stringify(record) });

  // Columns carry their table's name because the second query joins photos, which has a deleted_at
  // too.
  const ofPregnancy = "entries.baby_id = ? AND entries.kind = 'pregnancy' AND entries.deleted_at IS NULL";
  const entries = await db.all<{ id: string } & NewRow<'entries'>>(
    `SELECT id, ${columnsOf('entries')} FROM entries
     WHERE ${ofPregnancy} ORDER BY created_at, rowid`,
    id,
  );
  // In SQLite a CROSS JOIN keeps the entries as the outer loop. The photos are copied in the order
  // in which they were added, with rowid deciding between equal times.
  const photos = await db.all<NewRow<'photos'>>(
    `SELECT ${columnsOf('photos')} FROM entries CROSS JOIN photos ON entry_id = entries.id
     WHERE ${ofPregnancy} AND photos.deleted_at IS NULL ORDER BY photos.created_at, photos.rowid`,
    id,
  );
  // The new ids are settled before anything is inserted: the copied photos need them to point to
  // the copied entries, and the undo to find the copies again.
  const copyOf = new Map(entries.map((entry) => [entry.id, newId()]));
  const copied = (entryId: string) => copyOf.get(entryId) ?? newId();
  await insertNewRows(
    db,
    'entries',
    entries.map((entry) => ({ ...entry, id: copied(entry.id), baby_id: heir })),
  );
  await insertNewRows(
    db,
    'photos',
    photos.map((photo) => ({ ...photo, id: newId(), entry_id: copied(photo.entry_id) })),
  );

  return async (tx) => {
    // A single placeholder takes any number of ids as a JSON array, which json_each turns into
    // rows.
    const ids = JSON.stringify([...copyOf.values()]);
    const now = timestamp();
    await changeRow(tx, 'babies', heir, { pregnancy: null });
    await changeRows(tx, 'entries', { deleted_at: now }, 'id IN (SELECT value FROM json_each(?))', ids);
    // Goes by the entry and not by the photo, so that a photo added to a copy in the meantime goes
    // with it.
    await changeRows(tx, 'photos', { deleted_at: now }, 'entry_id IN (SELECT value FROM json_each(?))', ids);
  };
}

function columnsOf(table: keyof typeof COPIED): string {
  return Object.keys(COPIED[table])
    .map((column) => `${table}.${column}`)
    .join(', ');
}

async function firstLeft(db: Database, ids: readonly string[]): Promise<string | null> {
  for (const id of ids) if ((await babyDeletedAt(db, id)) === null) return id;
  return null;
}
