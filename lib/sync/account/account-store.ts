/*
 * Keeps the account state in a signal and hands out reading and subscribing, but not `set`, so
 * that writes go through `change` and its comparison.
 */
import { sameValue } from '@/data/values/same-value';
import { createSignal, type Source } from '@/platform/runtime/signal';

import { type AccountState, NOTHING_KNOWN } from './account-state';

export interface AccountStore extends Source<AccountState> {
  /** What comes out equal changes nothing, and draws nothing. */
  change(changes: Partial<AccountState>): void;
}

export function createAccountStore(session: null | undefined): AccountStore {
  const { get, set, subscribe } = createSignal<AccountState>({
    ...NOTHING_KNOWN,
    session,
    chosenFamilyId: null,
    syncing: false,
    syncedUser: null,
  });
  return {
    get,
    subscribe,
    change(changes) {
      // The merge is shallow: a given `members` replaces the whole old list, and keys left out
      // keep their values.
      const next = { ...get(), ...changes };
      if (!sameValue(next, get())) set(next);
    },
  };
}
