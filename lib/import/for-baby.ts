import type { Baby } from '@/data/records/baby';
import type { ImportedEntry } from '@/data/records/entries';
import { uuidFromKey } from '@/data/records/uuid-from-key';
import { startOfDay } from '@/data/time/dates';
import type { Work } from '@/platform/runtime/in-slices';

import type { ImportResult } from './records/import-result';
import type { Lifetime } from './records/times';

/** The place of the file's baby who has this one's name; the first when none has. */
export function namesakeIn({ babies = [] }: ImportResult, baby: Baby): number {
  const folded = (name: string) => name.trim().toLowerCase();
  return Math.max(
    0,
    babies.findIndex(({ name }) => folded(name) === folded(baby.name)),
  );
}

/** Those that can be true of the baby, and how many can't: a date was written or read wrongly. */
export function datedWithin({ entries }: ImportResult, { from, to }: Lifetime) {
  const born = entries.filter(({ startedAt }) => startedAt >= startOfDay(from));
  const past = born.filter(({ startedAt, endedAt }) => startedAt <= to && endedAt <= to);
  return { entries: past, beforeBirth: entries.length - born.length, inFuture: born.length - past.length };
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
