/*
 * Builds diaries in SQLite files for the benchmarks to work on. A new diary is a migrated database
 * with one baby, and a full one adds the sample entries and photos on top. Both give back the raw
 * connection beside the queued one, so that a benchmark can set plain SQL against the app's own
 * functions.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';

import { createBaby } from '@/data/records/babies';
import { importEntries } from '@/data/records/entries';
import { addPhoto } from '@/data/records/photos';
import { migrate } from '@/data/records/schema';
import { queuedDatabase } from '@/platform/database/queued-database';
import { nodeConnection } from '@tests/node-database';

import { sampleDiary } from '../../sample-diary';

export const BIRTH = new Date(2023, 0, 15);
/** In days. */
export const THREE_YEARS = 1096;

/**
 * One folder for the whole process, so diaries need different names. An exit handler can't wait
 * for promises, hence the synchronous removal.
 */
const folder = mkdtempSync(join(tmpdir(), 'bench-'));
process.on('exit', () => rmSync(folder, { recursive: true }));

export async function open(file: string) {
  const sqlite = new DatabaseSync(file);
  const db = queuedDatabase(nodeConnection(sqlite));
  await migrate(db);
  return { file, sqlite, db };
}

export async function newDiary(name: string) {
  const diary = await open(join(folder, name));
  const baby = await createBaby(diary.db, { name: 'Vera', sex: 'girl', birthDate: BIRTH });
  return { ...diary, baby, babyId: baby.id };
}

export type Diary = Awaited<ReturnType<typeof newDiary>>;

/** A diary on disk, with the sample entries of so many days. */
export async function fullDiary(name: string, days: number): Promise<Diary> {
  const diary = await newDiary(name);
  const { entries, photos } = sampleDiary(BIRTH, days);
  await importEntries(diary.db, diary.babyId, entries);
  // One transaction holds all photos, instead of one for each.
  await diary.db.transaction(async (tx) => {
    for (const photo of photos) await addPhoto(tx, photo);
  });
  return diary;
}
