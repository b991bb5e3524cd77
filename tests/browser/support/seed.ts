/** Puts things into a phone behind the app's back. The app sees them after a reload. */
import { randomUUID } from 'node:crypto';

import type { EntryContent } from '@/data/entry/entry';
import type { MedicalRecord, PregnancyRecord, Sex } from '@/data/records/baby';

import type { Phone } from './open-phone.ts';
import type { Time } from './phone-clock.ts';

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** Old enough for a diary, and too young for a month-day. */
const USUAL_AGE = 20 * DAY;
const BATCH = 5000;

export interface SeedBaby {
  id?: string;
  name?: string;
  sex?: Sex | null;
  birthDate?: Time;
  gestationWeeks?: number;
  medical?: MedicalRecord;
  pregnancy?: PregnancyRecord;
}

/** Without `endedAt` it happens at one moment; with none it is still running. */
export type SeedEntry = EntryContent & {
  id?: string;
  startedAt: Time;
  endedAt?: Time | null;
  note?: string | null;
};

/** So many milliseconds before the phone's time. */
export const ago = (phone: Phone, span: number) => new Date(phone.now().getTime() - span);

/** Gives the id. Unless told otherwise: Vera, twenty days old. */
export async function seedBaby(phone: Phone, baby: SeedBaby = {}): Promise<string> {
  const { id = randomUUID(), name = 'Vera', sex, gestationWeeks, medical = {}, pregnancy } = baby;
  const birthDate = baby.birthDate ?? (pregnancy ? `${pregnancy.dueDate}T12:00Z` : ago(phone, USUAL_AGE));
  await seedRows(phone, 'babies', [
    { id, name, sex, birth_date: new Date(birthDate), gestation_weeks: gestationWeeks, medical, pregnancy },
  ]);
  return id;
}

/** Gives the ids. */
export async function seedEntries(
  phone: Phone,
  babyId: string,
  entries: readonly SeedEntry[],
): Promise<string[]> {
  const rows = entries.map(({ id = randomUUID(), kind, data, note, startedAt, endedAt = startedAt }) => ({
    id,
    baby_id: babyId,
    kind,
    data,
    note,
    started_at: new Date(startedAt),
    ended_at: endedAt && new Date(endedAt),
  }));
  await seedRows(phone, 'entries', rows);
  return rows.map(({ id }) => id);
}

/** Rows of any table, all with the same columns. Dates become stored times, and objects JSON. */
export async function seedRows(phone: Phone, table: string, rows: readonly object[]): Promise<void> {
  const now = phone.now();
  const stamped = rows.map((row) => ({ created_at: now, updated_at: now, ...row }));
  const columns = Object.keys(stamped[0] ?? {});
  const values = columns.map((column) => `value ->> '${column}'`);
  for (let at = 0; at < stamped.length; at += BATCH) {
    const json = JSON.stringify(stamped.slice(at, at + BATCH)).replaceAll("'", "''");
    await phone.exec(`INSERT INTO ${table} (${columns}) SELECT ${values} FROM json_each('${json}')`);
  }
}

export async function seedPreferences(phone: Phone, preferences: Record<string, unknown>): Promise<void> {
  const texts = Object.entries(preferences).map(([name, value]) => [name, JSON.stringify(value)] as const);
  await phone.page.evaluate((texts) => {
    for (const [name, text] of texts) localStorage.setItem(`pref:${name}`, text);
  }, texts);
}
