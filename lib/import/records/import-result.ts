import type { Sex } from '@/data/records/baby';
import type { ImportedEntry } from '@/data/records/entries';

/** What a file holds of one baby. */
export interface ImportResult {
  entries: ImportedEntry[];
  /** Entries by their type's label, in the order in which the types were met. */
  counts: Map<string, number>;
  /** Records that made no entry, by the file's own word for them. */
  skipped: Map<string, number>;
  profile: { birthDate: string | null; sex: Sex | null; name: string | null };
  /** The first and the last start. */
  from: Date | null;
  to: Date | null;
  /** Only for a file with several; the fields above are then those of the first. */
  babies?: ImportedBaby[];
}

export interface ImportedBaby {
  name: string;
  data: ImportResult;
}

export function emptyResult(): ImportResult {
  return {
    entries: [],
    counts: new Map(),
    skipped: new Map(),
    profile: { birthDate: null, sex: null, name: null },
    from: null,
    to: null,
  };
}

/** The result for a file that may hold several babies. Those with nothing to show are left out. */
export function withBabies(list: readonly ImportedBaby[]): ImportResult {
  const babies = list
    .filter(({ data }) => data.entries.length > 0 || data.skipped.size > 0)
    .map(({ name, data }) => ({
      name,
      data: { ...data, profile: { ...data.profile, name: data.profile.name ?? (name || null) } },
    }));
  const first = (babies[0] ?? list[0])?.data ?? emptyResult();
  return babies.length > 1 ? { ...first, babies } : first;
}
