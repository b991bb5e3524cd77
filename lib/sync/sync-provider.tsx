/*
 * Creates the account on top of the local database, starts it, and hands its state and operations
 * to the screens below through one context value. Each change of the account's store renders the
 * provider again, and `viewOf` then derives from the raw state what screens may read. The active
 * family's name also goes to the frame through a provider of its own.
 */
import { type ReactNode, useEffect, useState } from 'react';

import { useData } from '@/data/diary/data-context';
import { dataStateOf } from '@/data/diary/data-state';
import { useSignal } from '@/platform/runtime/signal';
import { ActiveFamilyName } from '@/ui/frame/active-family-name';

import { createAccount } from './account/account';
import { accountOperations } from './account/account-operations';
import {
  type AccountState,
  activeFamilyOf,
  isInitialSyncing,
  isLoading,
  statusOf,
  takesOwnDiary,
} from './account/account-state';
import { familyOperations } from './account/family-operations';
import { backendClient } from './backend';
import { type AccountView, ProvidedSync } from './sync-context';

/** The account and the family. It decides which profiles the diary shows, and whether it may be changed. */
export function SyncProvider({ children }: { children: ReactNode }) {
  const { db } = useData();
  // The initializer keeps one account across renders; building it in the body would give each
  // render a new store and start it again.
  const [account] = useState(() => createAccount(dataStateOf(db)));
  const state = useSignal(account.store);
  // What `start` returns becomes the effect's cleanup.
  useEffect(() => account.start(), [account]);

  const operations = {
    ...accountOperations(account, db),
    ...familyOperations(account, db),
    syncNow: account.syncNow,
    newsHeard: account.newsHeard,
  };
  const sync = { ...viewOf(state), ...operations };
  return (
    <ProvidedSync value={sync}>
      <ActiveFamilyName value={sync.activeFamily?.name ?? null}>{children}</ActiveFamilyName>
    </ProvidedSync>
  );
}

function viewOf(state: AccountState): AccountView {
  const { session = null, ownDiary, families, lastSyncedAt, lastError } = state;
  const activeFamily = activeFamilyOf(state);
  // The loaded members belong to the family in `membersOf`. After a switch from family A to B, A's
  // members are held back, and `membersLoading` is true until `membersOf` is B.
  const members = activeFamily?.id === state.membersOf ? state.members : [];
  const memberOf = (userId: string | null) => members.find((member) => member.userId === userId) ?? null;
  return {
    status: backendClient ? statusOf(state) : 'disabled',
    session: ownDiary ? null : session,
    ownDiary,
    takesOwnDiary: takesOwnDiary(state),
    loading: isLoading(state),
    initialSyncing: isInitialSyncing(state),
    families: families ?? [],
    activeFamily,
    members,
    membersLoading: activeFamily !== null && activeFamily.id !== state.membersOf,
    lastSyncedAt,
    lastError,
    memberOf,
    // Compares with the session of the state, which is there even when `ownDiary` hides it from
    // the view. The `||` also turns an empty name into null.
    authorName: (userId) => (userId === session?.user.id ? null : memberOf(userId)?.name || null),
  };
}
