import { createBaby, getBaby } from '@/data/babies';
import type { PregnancyRecord } from '@/data/baby';
import { addDaysTo, dueDateOf, toDay } from '@/data/pregnancy-calendar';
import { migrate } from '@/data/schema';

import { openNodeDatabase } from './node-database';

/** A new diary with one expected baby in it, due in ten weeks unless the record says otherwise. */
export async function openPregnancy(record: Partial<PregnancyRecord> = {}) {
  const db = openNodeDatabase();
  await migrate(db);
  const pregnancy = { dueDate: toDay(addDaysTo(new Date(), 70)), ...record };
  const baby = await createBaby(db, { name: 'Baby', sex: null, birthDate: dueDateOf(pregnancy), pregnancy });
  return { db, baby, babyId: baby.id, stored: () => getBaby(db, baby.id) };
}
