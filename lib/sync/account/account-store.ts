import { sameValue } from '@/data/values/same-value';

import { type AccountState, NOTHING_KNOWN } from './account-state';

export interface AccountStore {
  get(): AccountState;
  subscribe(listener: () => void): () => void;
  /** What comes out equal changes nothing, and draws nothing. */
  change(changes: Partial<AccountState>): void;
}

export function createAccountStore(session: null | undefined): AccountStore {
  const listeners = new Set<() => void>();
  let state: AccountState = {
    ...NOTHING_KNOWN,
    session,
    chosenFamilyId: null,
    syncing: false,
    syncedUser: null,
  };
  return {
    get: () => state,
    subscribe(listener) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    change(changes) {
      const next = { ...state, ...changes };
      if (sameValue(next, state)) return;
      state = next;
      for (const listener of [...listeners]) listener();
    },
  };
}
