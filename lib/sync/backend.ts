import type { Session } from '@supabase/supabase-js';
import { AppState } from 'react-native';

import { isRecord, parseJson } from '@/data/records/stored-values';
import { BUILD } from '@/platform/app/build-settings';
import { secretStore } from '@/platform/database/secret-store';

import { type BackendClient, SESSION_KEY } from './client/backend-client';

export type { BackendClient };

const { backendUrl, backendKey } = BUILD;

let loading: Promise<BackendClient> | null = null;

/**
 * Gives the one client of the family's server; none in a build without a server. The library is read at the first
 * call, so nothing that the first screen waits for may make it. A browser without a network may fail to fetch the
 * library: the next call tries again.
 */
export const backendClient: (() => Promise<BackendClient>) | null =
  backendUrl && backendKey ? () => (loading ??= load(backendUrl, backendKey)) : null;

async function load(url: string, key: string): Promise<BackendClient> {
  try {
    const { connect } = await import('./client/connect');
    const client = connect(url, key);
    void refreshInForeground(client);
    return client;
  } catch (error) {
    loading = null;
    throw error;
  }
}

async function refreshInForeground({ auth }: BackendClient): Promise<void> {
  // The library starts to refresh by itself once it is ready, also in the background task.
  await auth.initialize();
  const follow = (state: string | null | undefined) =>
    void (state === 'active' ? auth.startAutoRefresh() : auth.stopAutoRefresh());
  AppState.addEventListener('change', follow);
  follow(AppState.currentState);
}

/**
 * Who is signed in on this device, told without the library and without a network. The client itself answers "nobody"
 * while it can't renew an expired token; this session stays until it is ended, here or by the server.
 */
export async function storedSession(): Promise<Session | null> {
  const stored = backendClient && parseJson(await secretStore.getItem(SESSION_KEY));
  return isSession(stored) ? stored : null;
}

function isSession(value: unknown): value is Session {
  return isRecord(value) && isRecord(value.user) && typeof value.user.id === 'string';
}
