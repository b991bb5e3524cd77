import type { Baby } from '@/data/records/baby';
import type { ImportedEntry } from '@/data/records/entries';
import { uuidFromKey } from '@/data/records/uuid-from-key';
import { startOfDay } from '@/data/time/dates';
import type { Work } from '@/platform/runtime/in-slices';

import type { ImportResult } from './records/import-result';

/** The place of the file's baby who has this one's name; the first when none has. */
export function namesakeIn({ babies = [] }: ImportResult, baby: Baby): number {
  const folded = (name: string) => name.trim().toLowerCase();
  return Math.max(
    0,
    babies.findIndex(({ name }) => folded(name) === folded(baby.name)),
  );
}

export function sinceBirth({ entries }: ImportResult, baby: Baby): ImportedEntry[] {
  const birthDay = startOfDay(baby.birthDate).getTime();
  return entries.filter(({ startedAt }) => startedAt.getTime() >= birthDay);
}

/** One file gives twins different ids, and one baby the same ids every time. */
export function* keyedFor(baby: Baby, entries: readonly ImportedEntry[]): Work<ImportedEntry[]> {
  const keyed: ImportedEntry[] = [];
  for (const entry of entries) {
    keyed.push({ ...entry, id: uuidFromKey(`${baby.id}:${entry.id}`), legacyId: entry.id });
    yield;
  }
  return keyed;
}
