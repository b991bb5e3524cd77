import type { Database } from '@/platform/database/database-types';

import type { BackendClient } from '../backend';
import { respondInvite } from '../invites/invites';
import { dataOf, isLost } from '../sync-errors';
import type { Account } from './account';
import { activeFamilyOf } from './account-state';
import { loadFamilies } from './load-circle';
import { loadEngine } from './load-engine';
import { requireBackend } from './require-backend';

/** They throw what the server answers, and end when the context shows what they did. All act on the active family. */
export interface FamilyOperations {
  selectFamily(familyId: string): void;
  createFamily(name: string): Promise<void>;
  /** Gives the code. */
  createInvite(): Promise<string>;
  joinFamily(code: string): Promise<void>;
  acceptEmailInvite(inviteId: string): Promise<void>;
  setMemberCanWrite(userId: string, canWrite: boolean): Promise<void>;
  setRelationship(userId: string, relationship: string | null): Promise<void>;
  removeMember(userId: string): Promise<void>;
  /**
   * Sends what is left first, since the server refuses it afterwards. While the family lacks something the user stays
   * and gets `unsent`, unless they have agreed to the loss. Its diary stays on the device, out of sight.
   */
  leaveFamily(options?: { losingUnsent: boolean }): Promise<'left' | 'unsent'>;
}

export function familyOperations(account: Account, db: Database): FamilyOperations {
  const { store, choose, reload, syncNow } = account;
  const known = () => store.get().families ?? [];

  async function inFamily() {
    const state = store.get();
    const family = activeFamilyOf(state);
    if (!family || !state.session) throw new Error('sync.noFamily');
    return { client: await requireBackend(), familyId: family.id, myId: state.session.user.id };
  }

  function moveTo(familyId: string | null): Promise<void> {
    choose(familyId);
    return reload();
  }

  /**
   * Goes into the family that the server names. Where its answer is lost it may have let the user in all the same: that
   * shows when the families load again, which is tried until it works.
   */
  async function enter(ask: (client: BackendClient) => Promise<string | null>): Promise<void> {
    const client = await requireBackend();
    store.change({ familiesBefore: store.get().familiesBefore ?? known().map(({ id }) => id) });
    try {
      const familyId = await ask(client);
      if (familyId) await moveTo(familyId);
    } catch (error) {
      await reload();
      const { familiesBefore } = store.get();
      if (!isLost(error)) store.change({ familiesBefore: null });
      if (familiesBefore) throw error;
    }
  }

  return {
    selectFamily(familyId) {
      void moveTo(familyId);
      syncNow();
    },

    createFamily: (name) =>
      enter(async (client) => {
        // An earlier press may have made one, and nobody could remove a second.
        const [made] = await loadFamilies(client, store.get().session?.user.id ?? '');
        if (made?.founded) account.shareWith(made.id);
        if (made) return made.id;
        const row = { name: name.trim() };
        const family = dataOf(await client.from('families').insert(row).select('id, name').single());
        account.shareWith(family.id);
        // Should the list fail to load now, the screen would offer to create the family again.
        store.change({ families: [{ ...family, role: 'owner', canWrite: true }] });
        return family.id;
      }),

    async createInvite() {
      const { client, familyId } = await inFamily();
      return dataOf(await client.rpc('create_family_invite', { p_family_id: familyId }));
    },

    joinFamily: (code) =>
      enter(async (client) => dataOf(await client.rpc('accept_family_invite', { p_code: code }))),

    acceptEmailInvite: (inviteId) => enter((client) => respondInvite(client, inviteId, true)),

    async setMemberCanWrite(userId, canWrite) {
      const { client, familyId } = await inFamily();
      const membership = { family_id: familyId, user_id: userId };
      dataOf(await client.from('family_members').update({ can_write: canWrite }).match(membership));
      await reload();
    },

    async setRelationship(userId, relationship) {
      const { client, familyId } = await inFamily();
      const change = { p_family_id: familyId, p_user_id: userId, p_relationship: relationship ?? '' };
      dataOf(await client.rpc('set_member_relationship', change));
      await reload();
    },

    async removeMember(userId) {
      const { client, familyId } = await inFamily();
      const membership = { family_id: familyId, user_id: userId, role: 'caregiver' };
      dataOf(await client.from('family_members').delete().match(membership));
      await reload();
    },

    async leaveFamily(options) {
      const { client, familyId, myId } = await inFamily();
      const outcome = await account.leaving(async () => {
        const unsent = await (await loadEngine()).sendWhatIsLeft(client, db, familyId);
        if (unsent > 0 && !options?.losingUnsent) return 'unsent';
        dataOf(await client.from('family_members').delete().match({ family_id: familyId, user_id: myId }));
        store.change({ families: known().filter(({ id }) => id !== familyId) });
        return 'left';
      });
      if (outcome === 'left') await moveTo(null);
      return outcome;
    },
  };
}
