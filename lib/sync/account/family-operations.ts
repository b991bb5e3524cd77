import type { Database } from '@/platform/database/database-types';

import { respondInvite } from '../invites/invites';
import { dataOf } from '../sync-errors';
import type { Account } from './account';
import { activeFamilyOf, type Family } from './account-state';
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

  return {
    selectFamily(familyId) {
      void moveTo(familyId);
      syncNow();
    },

    async createFamily(name) {
      const client = await requireBackend();
      const made = dataOf(
        await client.from('families').insert({ name: name.trim() }).select('id, name').single(),
      );
      const family: Family = { ...made, role: 'owner', canWrite: true };
      // Should the list fail to load now, the screen would offer to create the family again.
      store.change({ families: [...known().filter(({ id }) => id !== family.id), family] });
      await moveTo(family.id);
    },

    async createInvite() {
      const { client, familyId } = await inFamily();
      return dataOf(await client.rpc('create_family_invite', { p_family_id: familyId }));
    },

    async joinFamily(code) {
      const client = await requireBackend();
      await moveTo(dataOf(await client.rpc('accept_family_invite', { p_code: code })));
    },

    async acceptEmailInvite(inviteId) {
      const familyId = await respondInvite(await requireBackend(), inviteId, true);
      if (familyId) await moveTo(familyId);
    },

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
