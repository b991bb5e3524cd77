import type { Database } from '@/platform/database/database-types';

interface Registration {
  db: Database;
  refresh: () => void;
}

let current: Registration | null = null;

/** Lets the background task find the connection that the screens have open. Gives the way to take it back. */
export function registerAppDatabase(db: Database, refresh: () => void): () => void {
  const registration = { db, refresh };
  current = registration;
  return () => {
    if (current === registration) current = null;
  };
}

export function appDatabase(): Registration | null {
  return current;
}
