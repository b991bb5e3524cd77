import { createContext, type ReactNode, useContext, useEffect, useState, useSyncExternalStore } from 'react';

import { useData } from '@/data/data-context';
import { dataStateOf } from '@/data/data-state';
import { ActiveFamilyName } from '@/ui/frame/active-family-name';

import { createAccount } from './account/account';
import { type AccountOperations, accountOperations } from './account/account-operations';
import {
  type AccountState,
  activeFamilyOf,
  type Family,
  type FamilyMember,
  isInitialSyncing,
  isLoading,
  type Session,
  statusOf,
  type SyncStatus,
} from './account/account-state';
import { type FamilyOperations, familyOperations } from './account/family-operations';
import { backendClient } from './backend';

export type { Family, FamilyMember, Session, SyncStatus };

interface AccountView {
  /** `disabled` in a build without a server. */
  status: SyncStatus;
  session: Session | null;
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
}

const Context = createContext<SyncContext | null>(null);

/** The account and the family. It decides which profiles the diary shows, and whether it may be changed. */
export function SyncProvider({ children }: { children: ReactNode }) {
  const { db } = useData();
  const [account] = useState(() => createAccount(dataStateOf(db)));
  const state = useSyncExternalStore(account.store.subscribe, account.store.get, account.store.get);
  useEffect(() => account.start(), [account]);

  const operations = {
    ...accountOperations(account, db),
    ...familyOperations(account),
    syncNow: account.syncNow,
  };
  const sync = { ...viewOf(state), ...operations };
  return (
    <Context value={sync}>
      <ActiveFamilyName value={sync.activeFamily?.name ?? null}>{children}</ActiveFamilyName>
    </Context>
  );
}

export function useSync(): SyncContext {
  const sync = useContext(Context);
  if (!sync) throw new Error('useSync debe usarse dentro de <SyncProvider>');
  return sync;
}

function viewOf(state: AccountState): AccountView {
  const { session = null, families, lastSyncedAt, lastError } = state;
  const activeFamily = activeFamilyOf(state);
  const members = activeFamily?.id === state.membersOf ? state.members : [];
  const memberOf = (userId: string | null) => members.find((member) => member.userId === userId) ?? null;
  return {
    status: backendClient ? statusOf(state) : 'disabled',
    session,
    loading: isLoading(state),
    initialSyncing: isInitialSyncing(state),
    families: families ?? [],
    activeFamily,
    members,
    membersLoading: activeFamily !== null && activeFamily.id !== state.membersOf,
    lastSyncedAt,
    lastError,
    memberOf,
    authorName: (userId) => (userId === session?.user.id ? null : memberOf(userId)?.name || null),
  };
}
