import { i18n } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';

import { type BackendClient, storedSession } from '../backend';
import { dataOf } from '../sync-errors';
import type { Account } from './account';
import { loadEngine } from './load-engine';
import { unregisterPushDevice } from './push-device';
import { requireBackend } from './require-backend';

/** They throw what the server answers; `syncErrorKey` has the text for it. */
export interface AccountOperations {
  signIn(email: string, password: string): Promise<void>;
  /** True when the address has to be confirmed before there is a session. */
  signUp(email: string, password: string): Promise<boolean>;
  setDisplayName(name: string): Promise<void>;
  /** The user agrees that the device's own diary joins their family, now or long after the sign-in. */
  addOwnDiary(): Promise<void>;
  /** Or rather not: it stays on this device only, beside the family's. */
  keepOwnDiary(): Promise<void>;
  /** Nor do they want the family's here: everything stays as it was before they signed in. */
  takeBackSignIn(): Promise<void>;
  /**
   * Sends what it can, ends this device's session and removes the families' diaries from it. When that would lose
   * something it stays signed in and gives `unsent`, unless the user has agreed to the loss.
   */
  signOut(options?: { losingUnsent: boolean }): Promise<'signedOut' | 'unsent'>;
  deleteAccount(): Promise<void>;
}

export function accountOperations(account: Account, db: Database): AccountOperations {
  async function endSession(client: BackendClient) {
    // Without a network it fails, after the session is gone from here.
    const { error } = await client.auth.signOut({ scope: 'local' });
    if (error && (await storedSession())) throw error;
  }

  async function leaveDiary(client: BackendClient) {
    await endSession(client);
    await (await loadEngine()).forgetSyncedData(db);
  }

  return {
    async signIn(email, password) {
      const { auth } = await requireBackend();
      dataOf(await auth.signInWithPassword({ email: email.trim(), password }));
    },

    async signUp(email, password) {
      const { auth } = await requireBackend();
      const options = { data: { locale: i18n.language } };
      const { session, user } = dataOf(await auth.signUp({ email: email.trim(), password, options }));
      // So that nobody can ask who has an account, the server only leaves this empty, and sends no mail.
      if (user?.identities?.length === 0) throw new Error('User already registered');
      return session === null;
    },

    async setDisplayName(name) {
      const client = await requireBackend();
      const names = { display_name: name.trim() };
      const userId = account.store.get().session?.user.id ?? '';
      // The profile first: a name that the account has counts as saved, and isn't sent again.
      dataOf(await client.from('profiles').update(names).eq('id', userId));
      dataOf(await client.auth.updateUser({ data: names }));
    },

    addOwnDiary: account.addOwnDiary,
    keepOwnDiary: account.keepOwnDiary,

    async takeBackSignIn() {
      const client = await requireBackend();
      await unregisterPushDevice();
      await endSession(client);
    },

    async signOut(options) {
      const client = await requireBackend();
      return account.leaving(async () => {
        const { sendWhatIsLeft } = await loadEngine();
        if (!options?.losingUnsent && (await sendWhatIsLeft(client, db)) > 0) return 'unsent';
        await unregisterPushDevice();
        await leaveDiary(client);
        return 'signedOut';
      });
    },

    async deleteAccount() {
      const client = await requireBackend();
      await account.leaving(async () => {
        await (await loadEngine()).deleteServerAccount(client, db);
        await leaveDiary(client);
      });
      account.choose(null);
    },
  };
}
