/*
 * Fetches the user's invitations once on mount and tells the screen when to stop waiting for them,
 * whether by an answer, a failure or the time limit.
 */
import { useEffect, useState } from 'react';

import { requireBackend } from '../account/require-backend';
import { backendClient } from '../backend';
import { listReceivedInvites, type ReceivedInvite } from './invites';

/**
 * In milliseconds.
 */
const PATIENCE = 4000;

export interface Received {
  invites: ReceivedInvite[];
  /** Also when the server fails or keeps the user waiting; a late answer still comes. */
  loaded: boolean;
  reload(): Promise<void>;
}

const fetchInvites = () => requireBackend().then(listReceivedInvites);

export function useReceivedInvites(): Received {
  const [invites, setInvites] = useState<ReceivedInvite[]>([]);
  // Without a backend there is nothing to wait for.
  const [loaded, setLoaded] = useState(!backendClient);

  useEffect(() => {
    if (!backendClient) return;
    const timer = setTimeout(() => setLoaded(true), PATIENCE);
    void fetchInvites()
      .then(setInvites, () => undefined)
      .then(() => setLoaded(true));
    return () => clearTimeout(timer);
  }, []);

  // Unlike the first fetch, a failed reload rejects, so the caller can show the error; the old
  // list stays.
  return { invites, loaded, reload: () => fetchInvites().then(setInvites) };
}
