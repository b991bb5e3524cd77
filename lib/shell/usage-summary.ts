/*
 * Boils the diary down to a few numbers for a usage report: a state of the whole and a tally of
 * today's entries by kind. The sender gets this as a callback and calls it when it sends.
 */
import { readPreference } from '@/data/diary/preferences';
import { timestamp } from '@/data/records/stored-values';
import { startOfDay } from '@/data/time/dates';
import { WELCOME_DONE } from '@/guide/welcome/welcome-done';
import { notificationsAllowed } from '@/platform/app/phone-build';
import type { Database } from '@/platform/database/database-types';

import type { UsageSummary } from './send-usage';
import { MOST_COUNTED } from './usage-day';

export async function summarizeUsage(db: Database, babies: number): Promise<UsageSummary> {
  const welcomed = await readPreference(WELCOME_DONE, false);
  // Deleted entries stay in the table with their deleted_at set, so both queries have to leave
  // them out.
  const total = await db.first<{ count: number }>(
    'SELECT COUNT(*) AS count FROM entries WHERE deleted_at IS NULL',
  );
  const allowed = await notificationsAllowed();
  // Goes by when an entry was written down: last night's sleep, logged this morning, counts for
  // today.
  const today = await db.all<{ kind: string; count: number }>(
    'SELECT kind, COUNT(*) AS count FROM entries WHERE deleted_at IS NULL AND created_at >= ? GROUP BY kind',
    timestamp(startOfDay(new Date())),
  );
  // When it isn't known whether notifications are allowed, notif is left out and not sent as 0.
  return {
    state: {
      babies: Math.min(99, babies),
      welcome: Number(welcomed),
      entries: Math.min(MOST_COUNTED, total?.count ?? 0),
      ...(allowed !== undefined && { notif: Number(allowed) }),
    },
    entries: Object.fromEntries(today.map(({ kind, count }) => [kind, count])),
  };
}
