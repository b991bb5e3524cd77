/**
 * A browser lets only one connection have the file. Told so, SQLite can keep its write-ahead log there too, and
 * an entry is stored in a tenth of the time.
 */
export const CLAIM_DATABASE: string | null = 'PRAGMA locking_mode = EXCLUSIVE';
