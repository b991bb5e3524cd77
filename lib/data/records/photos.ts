import type { Database } from '@/platform/database/database-types';

import { type AnyKind, kindOf } from '../entry/entry';
import { placeholders } from './stored-values';
import type { SyncedRows } from './synced-rows';
import { deleteRow, insertRow, restoreRow } from './write-row';

export interface Photo {
  id: string;
  entryId: string;
  /** File in the photo folder; none until it is on this device. */
  localName: string | null;
  /** Object in the family's photo storage; none until uploaded. */
  remotePath: string | null;
  width: number | null;
  height: number | null;
}

export interface AlbumPhoto extends Photo {
  localName: string;
  takenAt: Date;
  kind: AnyKind;
}

export interface NewPhoto {
  entryId: string;
  localName: string;
  width?: number;
  height?: number;
}

const READ = ['id', 'entry_id', 'local_name', 'remote_path', 'width', 'height'] as const;
const COLUMNS = READ.map((column) => `photos.${column}`).join(', ');

/**
 * Here, or on its way. Any other was never sent before its phone was restored from a backup, which holds no files: it is
 * no photo, unless the old phone still sends it.
 */
const HELD =
  'photos.deleted_at IS NULL AND (photos.local_name IS NOT NULL OR photos.remote_path IS NOT NULL)';

type PhotoRow = Pick<SyncedRows['photos'], (typeof READ)[number]>;

interface AlbumRow extends PhotoRow {
  local_name: string;
  started_at: string;
  kind: string;
}

/** In the order they were added. */
export async function listPhotos(db: Database, entryId: string): Promise<Photo[]> {
  const rows = await db.all<PhotoRow>(
    `SELECT ${COLUMNS} FROM photos WHERE entry_id = ? AND ${HELD} ORDER BY created_at, rowid`,
    entryId,
  );
  return rows.map(toPhoto);
}

/** Those of several entries together, each entry's in the order they were added. */
export async function listPhotosOfEntries(db: Database, entryIds: readonly string[]): Promise<Photo[]> {
  if (entryIds.length === 0) return [];
  const rows = await db.all<PhotoRow>(
    `SELECT ${COLUMNS} FROM photos
     WHERE entry_id IN (${placeholders(entryIds)}) AND ${HELD} ORDER BY created_at, rowid`,
    ...entryIds,
  );
  return rows.map(toPhoto);
}

/** The photos on this device, those of the newest entry first. */
export async function listBabyPhotos(db: Database, babyId: string): Promise<AlbumPhoto[]> {
  // A cross join is read in the order it is written: from the few photos to their entries, not the other way.
  const rows = await db.all<AlbumRow>(
    `SELECT ${COLUMNS}, e.started_at, e.kind
     FROM photos CROSS JOIN entries e ON e.id = photos.entry_id
     WHERE e.baby_id = ? AND e.deleted_at IS NULL AND photos.deleted_at IS NULL AND photos.local_name IS NOT NULL
     ORDER BY e.started_at DESC, photos.created_at, photos.rowid`,
    babyId,
  );
  return rows.map((row) => ({
    ...toPhoto(row),
    localName: row.local_name,
    takenAt: new Date(row.started_at),
    kind: kindOf(row.kind),
  }));
}

/** File names of a monthly slot's photos, the newest first. */
export async function listMonthlyPhotos(db: Database, babyId: string, month: number): Promise<string[]> {
  const rows = await db.all<{ local_name: string }>(
    `SELECT p.local_name
     FROM photos p JOIN entries e ON e.id = p.entry_id
     WHERE e.baby_id = ? AND e.kind = 'firsts' AND e.deleted_at IS NULL AND p.deleted_at IS NULL
       AND p.local_name IS NOT NULL
       AND CASE WHEN json_valid(e.data) THEN json_extract(e.data, '$.month') END = ?
     ORDER BY p.created_at DESC, p.rowid DESC`,
    babyId,
    month,
  );
  return rows.map((row) => row.local_name);
}

/** Entries without photos are absent. */
export async function countPhotosByEntry(
  db: Database,
  entryIds: readonly string[],
): Promise<Map<string, number>> {
  if (entryIds.length === 0) return new Map();
  const rows = await db.all<{ entry_id: string; count: number }>(
    `SELECT entry_id, count(*) AS count FROM photos
     WHERE entry_id IN (${placeholders(entryIds)}) AND ${HELD} GROUP BY entry_id`,
    ...entryIds,
  );
  return new Map(rows.map((row) => [row.entry_id, row.count]));
}

export function addPhoto(db: Database, photo: NewPhoto): Promise<string> {
  return insertRow(db, 'photos', {
    entry_id: photo.entryId,
    local_name: photo.localName,
    remote_path: null,
    width: photo.width ?? null,
    height: photo.height ?? null,
  });
}

/** The file stays, so that the photo can come back. */
export function deletePhoto(db: Database, id: string): Promise<void> {
  return deleteRow(db, 'photos', id);
}

export function restorePhoto(db: Database, id: string): Promise<void> {
  return restoreRow(db, 'photos', id);
}

function toPhoto(row: PhotoRow): Photo {
  return {
    id: row.id,
    entryId: row.entry_id,
    localName: row.local_name,
    remotePath: row.remote_path,
    width: row.width,
    height: row.height,
  };
}
