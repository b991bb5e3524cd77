import { readPreference } from '@/data/preferences';
import { installedRuntime } from '@/platform/app/installed-runtime';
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
  const installed = installedRuntime();
  if (!backendClient || installed === null) return null;
  const { data: release } = await backendClient.findRow('app_release', 'platform', 'android');
  const { version, runtime, outdated_runtimes: outdated } = release ?? {};
  if (typeof version !== 'string' || !version || !runtime || runtime === installed) return null;
  const required = Array.isArray(outdated) && outdated.includes(installed);
  const closed = !required && (await readPreference(UPDATE_CLOSED, '')) === version;
  return closed ? null : { version, required };
}
