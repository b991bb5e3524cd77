import { createBaby } from '@/data/records/babies';
import { migrate } from '@/data/records/schema';

import { openNodeDatabase } from './node-database';

/** A new diary with one baby in it, in memory unless a file is given. */
export async function openDiary(file?: string) {
  const db = openNodeDatabase(file);
  await migrate(db);
  const baby = await createBaby(db, { name: 'Vera', sex: 'girl', birthDate: new Date(2025, 0, 1) });
  return { db, baby, babyId: baby.id };
}
