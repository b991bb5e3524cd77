import type { Database } from '@/platform/database/database-types';

import { parsePregnancy } from '../pregnancy/parse-pregnancy';
import { justAfter } from '../time/dates';
import type { Baby, MedicalRecord, PregnancyRecord, Sex } from './baby';
import { isRecord, parseJson, timestamp } from './stored-values';
import type { SyncedRows } from './synced-rows';
import { changeRow, changeRows, insertRow, type NewRow, restoreRow } from './write-row';

const READ = [
  'id',
  'name',
  'sex',
  'birth_date',
  'created_at',
  'gestation_weeks',
  'family_id',
  'medical',
  'pregnancy',
] as const;
const COLUMNS = READ.join(', ');

type BabyRow = Pick<SyncedRows['babies'], (typeof READ)[number]>;

export interface NewBaby {
  /** For a profile that another device may make as well. */
  id?: string;
  name: string;
  sex: Sex | null;
  birthDate: Date;
  gestationWeeks?: number | null;
  pregnancy?: PregnancyRecord | null;
  /** For a profile that follows from one of a family. Others stay on this device, unless sync moves them into one. */
  familyId?: string | null;
}

export type BabyDetails = Pick<Baby, 'id' | 'name' | 'sex' | 'birthDate'> & {
  gestationWeeks?: number | null;
  /** Only for a profile without one: none ever changes its family. */
  familyId?: string | null;
};

/** Live profiles, the closed pregnancies among them, in the order they were made. */
export async function listBabies(db: Database): Promise<Baby[]> {
  const rows = await db.all<BabyRow>(
    `SELECT ${COLUMNS} FROM babies WHERE deleted_at IS NULL ORDER BY created_at, rowid`,
  );
  return rows.map(toBaby);
}

/** None for a profile that is deleted. */
export async function getBaby(db: Database, id: string): Promise<Baby | null> {
  const row = await db.first<BabyRow>(
    `SELECT ${COLUMNS} FROM babies WHERE id = ? AND deleted_at IS NULL`,
    id,
  );
  return row && toBaby(row);
}

export async function createBaby(db: Database, input: NewBaby): Promise<Baby> {
  const row = {
    name: input.name.trim(),
    sex: input.sex,
    birth_date: timestamp(input.birthDate),
    gestation_weeks: input.gestationWeeks ?? null,
    family_id: input.familyId ?? null,
    medical: '{}',
    pregnancy: input.pregnancy ? JSON.stringify(input.pregnancy) : null,
  };
  const baby = await getBaby(db, await insertRow(db, 'babies', row, input.id));
  if (!baby) throw new Error('The new profile can’t be read');
  return baby;
}

export function updateBaby(db: Database, baby: BabyDetails): Promise<void> {
  return changeRow(db, 'babies', baby.id, {
    name: baby.name.trim(),
    sex: baby.sex,
    birth_date: timestamp(baby.birthDate),
    gestation_weeks: baby.gestationWeeks ?? null,
    family_id: baby.familyId ?? undefined,
  });
}

/** Without `gestationWeeks` the stored ones stay. */
export function updateBabyPregnancy(
  db: Database,
  id: string,
  pregnancy: PregnancyRecord,
  birthDate: Date,
  gestationWeeks?: number,
): Promise<void> {
  return changeRow(db, 'babies', id, {
    pregnancy: JSON.stringify(pregnancy),
    birth_date: timestamp(birthDate),
    gestation_weeks: gestationWeeks,
  });
}

export function updateBabyMedical(db: Database, id: string, medical: MedicalRecord): Promise<void> {
  return changeRow(db, 'babies', id, { medical: JSON.stringify(medical) });
}

/**
 * Gives the deletion time, by which `restoreBaby` finds what was deleted together. A profile that is already
 * deleted keeps its time, so that the Undo of the first press still works after the second.
 */
export function deleteBaby(db: Database, id: string): Promise<string> {
  return db.transaction(async (tx) => {
    const earlier = await babyDeletedAt(tx, id);
    if (earlier) return earlier;
    const now = timestamp();
    await changeRows(tx, 'entries', { deleted_at: now }, 'baby_id = ? AND deleted_at IS NULL', id);
    await changeRow(tx, 'babies', id, { deleted_at: now });
    return now;
  });
}

/** Does nothing once the profile was wiped or deleted again: of that deletion nothing is left to undo. */
export function restoreBaby(db: Database, id: string, deletedAt: string): Promise<void> {
  return db.transaction(async (tx) => {
    if ((await babyDeletedAt(tx, id)) !== deletedAt) return;
    await changeRows(tx, 'entries', { deleted_at: null }, 'baby_id = ? AND deleted_at = ?', id, deletedAt);
    await reviveBaby(tx, id);
  });
}

/** Only the profile: the entries that were deleted with it stay deleted. */
export function reviveBaby(db: Database, id: string): Promise<void> {
  return restoreRow(db, 'babies', id);
}

/** What a wiped row may keep: whose it is, and when it was. */
interface Kept {
  babies: 'family_id' | 'birth_date' | 'gestation_weeks';
  entries: 'baby_id' | 'kind' | 'started_at' | 'ended_at';
  day_notes: 'baby_id' | 'day';
  photos: 'entry_id' | 'remote_path' | 'width' | 'height';
}

/**
 * What `deleteBabyAndData` leaves of a profile and what was logged for it, besides the time of their deletion. It names
 * every column that isn't kept, so that none is forgotten.
 */
export const WIPED = {
  babies: { name: '-', sex: null, medical: '{}', pregnancy: null },
  entries: { data: '{}', note: null },
  day_notes: { text: '' },
  photos: { local_name: null },
} satisfies { [Table in keyof Kept]: Omit<NewRow<Table>, Kept[Table]> };

/**
 * Blanks everything that was logged for the profile. The emptied rows stay, deleted, so that the family's other
 * devices forget the content too. Gives the names of the photo files that nothing needs any more.
 */
export function deleteBabyAndData(db: Database, id: string): Promise<string[]> {
  return db.transaction(async (tx) => {
    const files = await wipe(tx, 'baby_id = ?', id);
    // Not the time of its entries: those that share theirs with the profile may be waiting for an Undo (`wipeLeftovers`).
    const deletedAt = timestamp(justAfter(new Date()));
    await changeRow(tx, 'babies', id, { ...WIPED.babies, deleted_at: deletedAt });
    await tx.run('DELETE FROM server_states WHERE id = ?', id);
    return files;
  });
}

/** Does the same with these entries and day notes alone, which came after their profile was gone. */
export function wipeLogged(db: Database, ids: readonly string[]): Promise<string[]> {
  return db.transaction((tx) => wipe(tx, 'id IN (SELECT value FROM json_each(?))', JSON.stringify(ids)));
}

async function wipe(tx: Database, which: string, param: string): Promise<string[]> {
  const now = timestamp();
  const ofThem = `entry_id IN (SELECT id FROM entries WHERE ${which})`;
  const files = await tx.all<{ local_name: string }>(
    `SELECT local_name FROM photos WHERE local_name IS NOT NULL AND ${ofThem}`,
    param,
  );
  // What was deleted before keeps its time.
  await changeRows(tx, 'photos', { deleted_at: now }, `${ofThem} AND deleted_at IS NULL`, param);
  await changeRows(tx, 'photos', WIPED.photos, ofThem, param);
  await changeRows(tx, 'entries', { deleted_at: now }, `${which} AND deleted_at IS NULL`, param);
  await changeRows(tx, 'entries', WIPED.entries, which, param);
  await changeRows(tx, 'day_notes', { deleted_at: now }, `${which} AND deleted_at IS NULL`, param);
  await changeRows(tx, 'day_notes', WIPED.day_notes, which, param);
  // Nor does what the server was last known to have outlive it here.
  await tx.run(
    `DELETE FROM server_states WHERE id IN (
       SELECT id FROM entries WHERE ${which} UNION ALL SELECT id FROM day_notes WHERE ${which})`,
    param,
    param,
  );
  return files.map((file) => file.local_name);
}

/** None while the profile is live, undefined when there is no such profile. */
export async function babyDeletedAt(db: Database, id: string): Promise<string | null | undefined> {
  const row = await db.first<{ deleted_at: string | null }>('SELECT deleted_at FROM babies WHERE id = ?', id);
  return row ? row.deleted_at : undefined;
}

function toBaby(row: BabyRow): Baby {
  const pregnancy = parsePregnancy(row.pregnancy);
  // In the record it only says that the baby is born: when that was is the birth date, which may be corrected.
  if (pregnancy?.bornAt) pregnancy.bornAt = row.birth_date;
  return {
    id: row.id,
    name: row.name,
    sex: row.sex === 'boy' || row.sex === 'girl' ? row.sex : null,
    birthDate: new Date(row.birth_date),
    createdAt: new Date(row.created_at),
    gestationWeeks: row.gestation_weeks,
    familyId: row.family_id,
    medical: parseMedical(row.medical),
    pregnancy,
  };
}

/** A value that isn't text is blank. Fields that another version of the app added stay. */
function parseMedical(text: string): MedicalRecord {
  const value = parseJson(text);
  const fields = Object.entries(isRecord(value) ? value : {});
  return Object.fromEntries(fields.filter(([, field]) => typeof field === 'string'));
}
