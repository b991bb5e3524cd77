import type { DataState } from '@/data/diary/data-state';
import { writePreference } from '@/data/diary/preferences';

import { messageOf, takesOwnDiary } from '../account/account-state';
import type { AccountStore } from '../account/account-store';
import { loadEngine } from '../account/load-engine';
import type { BackendClient } from '../backend';
import { takeDiscarded } from '../engine/discarded';
import { SYNCED_USER } from '../engine/synced-user';
import { openFamilyChannel } from './family-channel';
import { schedulePasses } from './schedule-passes';

/** From the server's news to the pass: one change on another phone is often several rows. */
const AFTER_AN_EVENT = 800;

interface Setting {
  client: BackendClient;
  data: DataState;
  store: AccountStore;
  userId: string;
  familyId: string;
  /** Reads again which families the user is in, and who else is. */
  reload(): Promise<void>;
}

export interface FamilySync {
  syncNow(): void;
  stop(): void;
}

/** Keeps the diary in step with the server, for one user in one family. */
export function startFamilySync({ client, data, store, userId, familyId, reload }: Setting): FamilySync {
  let stopped = false;
  let listening = false;

  async function round() {
    const { adoptLocalBabies, changedDespite, syncOnce } = await loadEngine();
    let changed = false;
    try {
      if (!stopped && takesOwnDiary(store.get())) {
        changed = (await adoptLocalBabies(data.db.background, familyId, userId)) > 0;
      }
      if (!stopped && (await syncOnce(client, data.db, data.refresh))) changed = true;
    } catch (error) {
      changed ||= changedDespite(error);
      throw error;
    } finally {
      const refused = takeDiscarded() > 0;
      if (refused) data.noteReadOnlyAttempt();
      if (changed) data.refresh();
      if (refused || changed) void reload();
    }
  }

  const passes = schedulePasses(
    {
      round,
      // Of a pass that another has overtaken this tells nothing: it may have hung since the app was left.
      onSyncing: (syncing) => store.change({ syncing, ...(!syncing && { lastTriedAt: new Date() }) }),
      onFailure: (error) => store.change({ lastError: messageOf(error) }),
      onSuccess() {
        if (store.get().syncedUser !== userId) void writePreference(SYNCED_USER, userId);
        store.change({ lastSyncedAt: new Date(), lastError: null, syncedUser: userId });
        // Who has left the family, or may do less now, is told by the channel alone. While that is closed, it is read here.
        if (!listening) void reload();
      },
    },
    data.revisions,
  );
  const syncNow = () => passes.requestSync(0);

  const closeChannel = openFamilyChannel(client, familyId, {
    onOpen() {
      listening = true;
      syncNow();
      // No pass tells somebody that they were removed from the family meanwhile.
      void reload();
    },
    onLost: () => (listening = false),
    onDiaryChange: () => passes.requestSync(AFTER_AN_EVENT),
    onMembersChange(goneId) {
      if (!goneId || store.get().members.some(({ id }) => id === goneId)) void reload();
    },
  });

  return {
    syncNow,
    stop() {
      stopped = true;
      passes.stop();
      closeChannel();
    },
  };
}
