import { readPreference } from '@/data/diary/preferences';
import { updateClient } from '@/platform/app/update-client';
import { backendClient } from '@/sync/backend';

/** The preference that holds the version whose banner was closed. */
export const UPDATE_CLOSED = 'update.closed';

export interface AppUpdate {
  version: string;
  /** The installed version is no longer looked after: the banner can't be closed. */
  required: boolean;
}

/** The version that the user should hear of; null when there is none, or nobody can tell. */
export async function findUpdate(): Promise<AppUpdate | null> {
  const installed = updateClient?.runtime;
  if (!backendClient || !installed) return null;
  const client = await backendClient().catch(() => null);
  const answer = await client?.from('app_release').select().eq('platform', 'android').maybeSingle();
  const { version, runtime, outdated_runtimes: outdated } = answer?.data ?? {};
  if (!version || !runtime || runtime === installed) return null;
  const required = outdated?.includes(installed) ?? false;
  const closed = !required && (await readPreference(UPDATE_CLOSED, '')) === version;
  return closed ? null : { version, required };
}
