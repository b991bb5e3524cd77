import { dueDateOf } from '@/data/pregnancy/pregnancy-calendar';
import { createBaby, getBaby } from '@/data/records/babies';
import type { PregnancyRecord } from '@/data/records/baby';
import { migrate } from '@/data/records/schema';
import { addDaysTo, toDay } from '../../lib/data/time/calendar-day';

import { openNodeDatabase } from './node-database';

/** A new diary with one expected baby in it, due in ten weeks unless the record says otherwise; or born, if it says so. */
export async function openPregnancy(record: Partial<PregnancyRecord> = {}) {
  const db = openNodeDatabase();
  await migrate(db);
  const pregnancy = { dueDate: toDay(addDaysTo(new Date(), 70)), ...record };
  const birthDate = pregnancy.bornAt ? new Date(pregnancy.bornAt) : dueDateOf(pregnancy);
  const baby = await createBaby(db, { name: 'Baby', sex: null, birthDate, pregnancy });
  return { db, baby, babyId: baby.id, stored: () => getBaby(db, baby.id) };
}
