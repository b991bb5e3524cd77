import type { Database } from '@/platform/database/database-types';

import { parsePregnancy } from '../pregnancy/parse-pregnancy';
import type { Baby, MedicalRecord, PregnancyRecord, Sex } from './baby';
import { CHANGED, isRecord, newId, parseJson, timestamp } from './stored-values';

interface BabyRow {
  id: string;
  name: string;
  sex: string | null;
  birth_date: string;
  gestation_weeks: number | null;
  family_id: string | null;
  medical: string;
  pregnancy: string | null;
}

const COLUMNS = 'id, name, sex, birth_date, gestation_weeks, family_id, medical, pregnancy';

export interface NewBaby {
  /** For a profile that another device may make as well. */
  id?: string;
  name: string;
  sex: Sex | null;
  birthDate: Date;
  gestationWeeks?: number | null;
  pregnancy?: PregnancyRecord | null;
}

export type BabyDetails = Pick<Baby, 'id' | 'name' | 'sex' | 'birthDate'> & {
  gestationWeeks?: number | null;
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
  const baby: Baby = {
    id: input.id ?? newId(),
    name: input.name.trim(),
    sex: input.sex,
    birthDate: input.birthDate,
    gestationWeeks: input.gestationWeeks ?? null,
    familyId: null,
    medical: {},
    pregnancy: input.pregnancy ?? null,
  };
  const now = timestamp();
  await db.run(
    `INSERT INTO babies (id, name, sex, birth_date, gestation_weeks, pregnancy, created_at, updated_at, dirty)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?, 1)`,
    baby.id,
    baby.name,
    baby.sex,
    timestamp(baby.birthDate),
    baby.gestationWeeks,
    baby.pregnancy && JSON.stringify(baby.pregnancy),
    now,
    now,
  );
  return baby;
}

export async function updateBaby(db: Database, baby: BabyDetails): Promise<void> {
  await db.run(
    `UPDATE babies SET name = ?, sex = ?, birth_date = ?, gestation_weeks = ?, ${CHANGED} WHERE id = ?`,
    baby.name.trim(),
    baby.sex,
    timestamp(baby.birthDate),
    baby.gestationWeeks ?? null,
    timestamp(),
    baby.id,
  );
}

/** Without `gestationWeeks` the stored ones stay. */
export async function updateBabyPregnancy(
  db: Database,
  id: string,
  pregnancy: PregnancyRecord,
  birthDate: Date,
  gestationWeeks?: number,
): Promise<void> {
  await db.run(
    `UPDATE babies SET pregnancy = ?, birth_date = ?, gestation_weeks = ifnull(?, gestation_weeks), ${CHANGED}
     WHERE id = ?`,
    JSON.stringify(pregnancy),
    timestamp(birthDate),
    gestationWeeks ?? null,
    timestamp(),
    id,
  );
}

export async function updateBabyMedical(db: Database, id: string, medical: MedicalRecord): Promise<void> {
  await db.run(
    `UPDATE babies SET medical = ?, ${CHANGED} WHERE id = ?`,
    JSON.stringify(medical),
    timestamp(),
    id,
  );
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
    await tx.run(
      `UPDATE entries SET deleted_at = ?, ${CHANGED} WHERE baby_id = ? AND deleted_at IS NULL`,
      now,
      now,
      id,
    );
    await tx.run(`UPDATE babies SET deleted_at = ?, ${CHANGED} WHERE id = ?`, now, now, id);
    return now;
  });
}

/** Does nothing once the profile was wiped or deleted again: of that deletion nothing is left to undo. */
export function restoreBaby(db: Database, id: string, deletedAt: string): Promise<void> {
  return db.transaction(async (tx) => {
    if ((await babyDeletedAt(tx, id)) !== deletedAt) return;
    const now = timestamp();
    await tx.run(
      `UPDATE entries SET deleted_at = NULL, ${CHANGED} WHERE baby_id = ? AND deleted_at = ?`,
      now,
      id,
      deletedAt,
    );
    await reviveBaby(tx, id);
  });
}

/** Only the profile: the entries that were deleted with it stay deleted. */
export async function reviveBaby(db: Database, id: string): Promise<void> {
  await db.run(`UPDATE babies SET deleted_at = NULL, ${CHANGED} WHERE id = ?`, timestamp(), id);
}

/**
 * Blanks everything that was logged for the profile. The emptied rows stay, deleted, so that the family's other
 * devices forget the content too. Gives the names of the photo files that nothing needs any more.
 */
export function deleteBabyAndData(db: Database, id: string): Promise<string[]> {
  return db.transaction(async (tx) => {
    const now = timestamp();
    const ofBaby = 'entry_id IN (SELECT id FROM entries WHERE baby_id = ?)';
    const files = await tx.all<{ local_name: string }>(
      `SELECT local_name FROM photos WHERE local_name IS NOT NULL AND ${ofBaby}`,
      id,
    );
    await tx.run(
      `UPDATE photos SET deleted_at = ifnull(deleted_at, ?), local_name = NULL, ${CHANGED} WHERE ${ofBaby}`,
      now,
      now,
      id,
    );
    await tx.run(
      `UPDATE entries SET deleted_at = ifnull(deleted_at, ?), data = '{}', note = NULL, ${CHANGED} WHERE baby_id = ?`,
      now,
      now,
      id,
    );
    await tx.run(
      `UPDATE day_notes SET deleted_at = ifnull(deleted_at, ?), text = '', ${CHANGED} WHERE baby_id = ?`,
      now,
      now,
      id,
    );
    await tx.run(
      `UPDATE babies SET deleted_at = ?, name = '-', sex = NULL, medical = '{}', pregnancy = NULL, ${CHANGED}
       WHERE id = ?`,
      now,
      now,
      id,
    );
    return files.map((file) => file.local_name);
  });
}

/** None while the profile is live, undefined when there is no such profile. */
export async function babyDeletedAt(db: Database, id: string): Promise<string | null | undefined> {
  const row = await db.first<{ deleted_at: string | null }>('SELECT deleted_at FROM babies WHERE id = ?', id);
  return row ? row.deleted_at : undefined;
}

function toBaby(row: BabyRow): Baby {
  return {
    id: row.id,
    name: row.name,
    sex: row.sex === 'boy' || row.sex === 'girl' ? row.sex : null,
    birthDate: new Date(row.birth_date),
    gestationWeeks: row.gestation_weeks,
    familyId: row.family_id,
    medical: parseMedical(row.medical),
    pregnancy: parsePregnancy(row.pregnancy),
  };
}

/** A value that isn't text is blank. Fields that another version of the app added stay. */
function parseMedical(text: string): MedicalRecord {
  const value = parseJson(text);
  const fields = Object.entries(isRecord(value) ? value : {});
  return Object.fromEntries(fields.filter(([, field]) => typeof field === 'string'));
}
