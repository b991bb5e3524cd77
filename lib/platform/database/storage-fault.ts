/** What a user can do something about when a file can't be read or written. */
export type StorageFault = 'openElsewhere' | 'full' | 'damaged';

/** The libraries give no codes that all platforms share, but SQLite's own words, or those of the phone or browser. */
const SIGNS: readonly [StorageFault, RegExp][] = [
  ['openElsewhere', /database is locked|another open access handle|no ?modification ?allowed/i],
  ['full', /database or disk is full|no space (left|available)|enospc|quota ?exceeded/i],
  ['damaged', /malformed|not a database|string or blob too big/i],
];

export function storageFault(error: unknown): StorageFault | null {
  const text = String(error);
  return SIGNS.find(([, sign]) => sign.test(text))?.[0] ?? null;
}
