import { NOT_DOWNLOADED } from '@/data/records/schema';
import { placeholders, timestamp } from '@/data/records/stored-values';
import { changeRows } from '@/data/records/write-row';
import { DAY } from '@/data/time/dates';
import { fileExtension } from '@/platform/files/file-extension';
import { downloadPhoto, readPhotoFile } from '@/platform/files/photo-files';
import { randomUUID } from '@/platform/runtime/random-uuid';
import { FIELDS } from '@/settings/settings-fields';

import { dataOf, isBadContent, isLost, isPermissionDenied } from '../sync-errors';
import { noteDiscarded } from './discarded';
import { dropArrivingFile } from './local-photos';
import { markClean } from './local-rows';
import { pullTable } from './pull';
import { type DirtyRow, dirtyRows, meetServerCopies, pushRows } from './push';
import {
  fetchRows,
  mayWrite,
  noteUnsent,
  photoBucket,
  type Run,
  whileLineHolds,
  writableFamilies,
} from './run';
import { readNote, storeNote } from './sync-state';
import { ofAFamily, PHOTOS } from './tables';

const UPLOADS_PER_RUN = 200;
const DOWNLOADS_PER_RUN = 20;
const LINK_SECONDS = 300;

/** In each direction: on a slow line files take hours, and what others log meanwhile comes with the next run. */
const TIME_PER_RUN = 30_000;

/** How long a deleted entry keeps its photos: its Undo may still wait on a phone that is offline. */
const KEPT_WITH_ENTRY = 7 * DAY;

const CONTENT_TYPES = new Map([
  ['png', 'image/png'],
  ['heic', 'image/heic'],
  ['webp', 'image/webp'],
]);

export async function syncPhotos(run: Run): Promise<void> {
  await whileLineHolds(run, () => pushPhotos(run));
  await pullTable(run, PHOTOS);
  await deleteWithEntries(run);
  await downloadMissing(run);
}

async function pushPhotos(run: Run): Promise<void> {
  const keptHere = (await FIELDS.photoStorage.read()) === 'device';
  const problemsBefore = run.problems.length;
  const end = Date.now() + TIME_PER_RUN;
  let tried = 0;
  let batch: DirtyRow[] = [];
  do {
    batch = await dirtyRows(
      run,
      PHOTOS,
      PHOTOS.pageSize,
      batch.at(-1),
      keptHere ? 'remote_path IS NOT NULL' : undefined,
    );
    for (const photo of batch) {
      await pushPhoto(run, photo);
      // A photo that was passed over doesn't count, and so takes no other's place.
      const sent = ++tried - (run.problems.length - problemsBefore);
      if (sent === UPLOADS_PER_RUN || (sent > 0 && Date.now() > end)) return;
    }
  } while (batch.length === PHOTOS.pageSize);
}

async function pushPhoto(run: Run, photo: DirtyRow): Promise<void> {
  try {
    const known = photo.remote_path && String(photo.remote_path);
    // A copy of another photo (`deleteChild`) shows that one's file, and gets its own once it is here.
    const isCopy = known && !known.includes(photo.id);
    if (isCopy && !photo.deleted_at && !photo.local_name) return;
    const sent = isCopy ? null : known;
    const isThere = sent && (photo.deleted_at || (await isOnServer(run, sent)));
    const path = isThere ? sent : ((await upload(run, photo)) ?? sent);
    if (!path && !photo.deleted_at) return void (await meetLostPhoto(run, photo));
    if (!path) return void (await markClean(run.db, PHOTOS, [photo]));
    if (photo.deleted_at) dataOf(await (await photoBucket(run)).remove([path]));
    await pushRows(run, PHOTOS, [{ ...photo, remote_path: path }]);
  } catch (error) {
    const refused = isPermissionDenied(error);
    if (!refused && !isBadContent(error)) throw error;
    // The storage answers an expired token as it answers a stranger. The tables tell them apart, and end the run.
    if (refused) await fetchRows(run, PHOTOS, [photo.id]);
    if (!refused || (await mayWrite(run, PHOTOS, [photo]))) return noteUnsent(run, error);
    await markClean(run.db, PHOTOS, [photo]);
    noteDiscarded();
  }
}

/**
 * A file that is gone from here may have been sent before the backup was restored. If not, the old phone may still send it,
 * and nothing of the photo stays here: its row would pass for as new as the one that comes.
 */
async function meetLostPhoto(run: Run, photo: DirtyRow): Promise<void> {
  await meetServerCopies(run, PHOTOS, [photo]);
  await run.db.run(
    'DELETE FROM photos WHERE id = ? AND dirty = 0 AND local_name IS NULL AND remote_path IS NULL',
    photo.id,
  );
}

/** An Undo may come after the deletion has taken the file away. */
async function isOnServer(run: Run, path: string): Promise<boolean> {
  const { error } = await (await photoBucket(run)).createSignedUrl(path, LINK_SECONDS);
  if (isLost(error)) throw error;
  return !error;
}

/** Gives the object's path; none when there is nothing to upload. */
async function upload(run: Run, photo: DirtyRow): Promise<string | null> {
  const name = photo.deleted_at ? null : photo.local_name;
  const bytes = name ? await readPhotoFile(String(name)) : null;
  if (!bytes) return null;
  const entry = await run.db.first<{ baby_id: string }>(
    'SELECT baby_id FROM entries WHERE id = ?',
    photo.entry_id ?? null,
  );
  const extension = fileExtension(String(name), 'jpg');
  const path = `${entry?.baby_id}/${photo.id}.${extension}`;
  const contentType = CONTENT_TYPES.get(extension) ?? 'image/jpeg';
  dataOf(await (await photoBucket(run)).upload(path, bytes, { contentType, upsert: true }));
  await run.db.run('UPDATE photos SET remote_path = ? WHERE id = ?', path, photo.id);
  return path;
}

/** Deletes what belongs to entries that won't come back. The next run removes the files from the server. */
async function deleteWithEntries(run: Run): Promise<void> {
  const orphaned =
    'deleted_at IS NULL AND EXISTS (SELECT 1 FROM entries WHERE id = entry_id AND deleted_at < ?)';
  const before = timestamp(new Date(Date.now() - KEPT_WITH_ENTRY));
  if (!(await run.db.first(`SELECT 1 FROM photos WHERE ${orphaned} AND ${ofAFamily(PHOTOS)}`, before)))
    return;
  const writable = await writableFamilies(run);
  await changeRows(
    run.db,
    'photos',
    { deleted_at: timestamp() },
    `${orphaned} AND ${ofAFamily(PHOTOS, `IN (${placeholders(writable)})`)}`,
    before,
    ...writable,
  );
}

interface MissingPhoto {
  position: number;
  id: string;
  remote_path: string;
}

/** The newest first, going on behind the last that failed: photos that never come hold back no others. */
async function downloadMissing(run: Run): Promise<void> {
  await dropArrivingFile(run.db);
  const failedBefore = await readNote(run.db, 'failedDownload');
  const missing = await run.db.all<MissingPhoto>(
    `SELECT rowid AS position, id, remote_path FROM photos
     WHERE ${NOT_DOWNLOADED} AND EXISTS (SELECT 1 FROM entries WHERE id = entry_id AND deleted_at IS NULL)
     ORDER BY rowid >= ?, rowid DESC LIMIT ?`,
    Number(failedBefore),
    DOWNLOADS_PER_RUN,
  );
  const end = Date.now() + TIME_PER_RUN;
  let failed: string | null = null;
  for (const photo of missing) {
    if (Date.now() > end) break;
    if (!(await download(run, photo))) failed = String(photo.position);
  }
  if (failed !== failedBefore) await storeNote(run.db, 'failedDownload', failed);
}

/** Tells whether the file came. */
async function download(run: Run, photo: MissingPhoto): Promise<boolean> {
  const name = `${randomUUID()}.${fileExtension(photo.remote_path, 'jpg')}`;
  await storeNote(run.db, 'arrivingFile', name);
  const came = await fetchFile(run, photo.remote_path, name).then(
    () => true,
    () => false,
  );
  if (came && (await keepDownload(run, photo.id, name))) run.changed = true;
  else await dropArrivingFile(run.db);
  return came;
}

async function fetchFile(run: Run, path: string, name: string): Promise<void> {
  const { signedUrl } = dataOf(await (await photoBucket(run)).createSignedUrl(path, LINK_SECONDS));
  await downloadPhoto(signedUrl, name);
}

/** The photo may have been deleted, or wiped with its profile, while its file was on the way. */
function keepDownload(run: Run, id: string, name: string): Promise<boolean> {
  return run.db.transaction(async (tx) => {
    const kept = await tx.run(
      `UPDATE photos SET local_name = ? WHERE id = ? AND ${NOT_DOWNLOADED}`,
      name,
      id,
    );
    if (kept) await storeNote(tx, 'arrivingFile', null);
    return kept > 0;
  });
}
