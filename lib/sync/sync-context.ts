import { createContext, useContext } from 'react';

import type { AccountOperations } from './account/account-operations';
import type { Family, FamilyMember, OwnDiary, Session, SyncStatus } from './account/account-state';
import type { FamilyOperations } from './account/family-operations';

export type { FamilyMember, Session };

export interface AccountView {
  /** `disabled` in a build without a server. */
  status: SyncStatus;
  session: Session | null;
  /** What the user is asked about before they count as signed in. */
  ownDiary: OwnDiary | null;
  /** Whether the active family takes in what is only on this device. */
  takesOwnDiary: boolean;
  /** Until it is known who is signed in, and in which families. */
  loading: boolean;
  /** Until the signed-in user's diary has arrived on this device for the first time. */
  initialSyncing: boolean;
  families: readonly Family[];
  activeFamily: Family | null;
  /** Of the active family; none while `membersLoading`. */
  members: readonly FamilyMember[];
  membersLoading: boolean;
  /** In this run of the app. */
  lastSyncedAt: Date | null;
  /** The message of the last failure, until a pass succeeds. */
  lastError: string | null;
  memberOf(userId: string | null): FamilyMember | null;
  /** Nothing for the user's own entries. */
  authorName(userId: string | null): string | null;
}

export interface SyncContext extends AccountView, AccountOperations, FamilyOperations {
  syncNow(): void;
  /**
   * Ends once the family's news have had their chance to arrive since the app came to the front: before that, what the
   * diary says may have ended.
   */
  newsHeard(): Promise<void>;
}

export const ProvidedSync = createContext<SyncContext | null>(null);

export function useSync(): SyncContext {
  const sync = useContext(ProvidedSync);
  if (!sync) throw new Error('useSync debe usarse dentro de <SyncProvider>');
  return sync;
}
