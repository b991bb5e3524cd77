import type { Database } from '@/platform/database/database-types';

/** Takes back what an operation has done, in a `write` of its own. */
export type Undo = (db: Database) => Promise<void>;
