import type { UpdateClient } from './update-client-types';

/** A browser always has the newest version. */
export const updateClient: UpdateClient | null = null;
