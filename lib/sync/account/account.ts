import { AppState } from 'react-native';

import type { DataState } from '@/data/diary/data-state';
import { readPreference, writePreference } from '@/data/diary/preferences';

import { type BackendClient, backendClient, storedSession } from '../backend';
import { SYNCED_USER } from '../engine/synced-user';
import { type FamilySync, startFamilySync } from '../passes/family-sync';
import {
  activeFamilyOf,
  type Circle,
  type Family,
  isLoading,
  messageOf,
  NOTHING_KNOWN,
  type OwnDiary,
  type Session,
} from './account-state';
import { type AccountStore, createAccountStore } from './account-store';
import { loadFamilies, loadMembers } from './load-circle';
import { loadEngine } from './load-engine';
import { keepPushDeviceRegistered } from './push-device';
import { whenBackendReady } from './require-backend';

const ACTIVE_FAMILY = 'sync.activeFamilyId';
/** The last user's circle, so that a start without a network knows the family, and who logged what. */
const CIRCLE = 'sync.circle';
const RETRY_AFTER = 10_000;
/** How long somebody who has opened the app waits for their family's news, on a line that doesn't answer. */
const NEWS_PATIENCE = 10_000;

export interface Account {
  store: AccountStore;
  /** Follows the session for as long as the app is open. Gives the way to stop. */
  start(): () => void;
  /** Asks the server for the families and the members again. Never fails. */
  reload(): Promise<void>;
  choose(familyId: string | null): void;
  /** From now on the family takes in whatever is only on this device. */
  shareWith(familyId: string): void;
  addOwnDiary(): Promise<void>;
  keepOwnDiary(): Promise<void>;
  syncNow(): void;
  /**
   * Ends once the family's news have had their chance to arrive since the app came to the front: at once for who has no
   * family, and with the first pass, though it may fail, for the others.
   */
  newsHeard(): Promise<void>;
  /**
   * Runs what may end the session or a membership. No pass runs meanwhile, and the screens learn of a session's end
   * only afterwards, when the family's diary is gone too.
   */
  leaving<Result>(task: () => Promise<Result>): Promise<Result>;
}

interface Present {
  userId: string;
  /** Whether the diary is theirs. */
  claimed: boolean;
  /** Whether what is only on this device shall stay so. */
  keepsOwn: boolean;
  stop(): void;
}

const owns = (family: Family | null) => family?.role === 'owner';

/** Who is signed in and in which family, and all that follows from it: what the diary shows, and its passes. */
export function createAccount(data: DataState): Account {
  const store = createAccountStore(backendClient ? undefined : null);
  let client: BackendClient | null = null;
  let isLeaving = false;
  let present: Present | null = null;
  let syncing: { key: string; sync: FamilySync } | null = null;
  let loads = 0;
  let lastLoad = Promise.resolve();
  let retry: ReturnType<typeof setTimeout> | undefined;
  let inFrontSince = 0;

  /** From the device alone: the first screens don't wait for the network. */
  async function restore() {
    const [session, chosenFamilyId, syncedUser, stored] = await Promise.all([
      storedSession().catch(() => null),
      readPreference<string | null>(ACTIVE_FAMILY, null),
      readPreference<string | null>(SYNCED_USER, null),
      readPreference<{ userId: string; circle: Circle } | null>(CIRCLE, null),
    ]);
    const circle = session && stored?.userId === session.user.id ? stored.circle : {};
    store.change({ session: session && { user: session.user }, chosenFamilyId, syncedUser, ...circle });
  }

  function setSession(session: Session | null) {
    if (isLeaving) return;
    const sameUser = session?.user.id === store.get().session?.user.id;
    store.change({ session: session && { user: session.user }, ...(!sameUser && NOTHING_KNOWN) });
  }

  function listen({ auth }: BackendClient): () => void {
    const { subscription } = auth.onAuthStateChange((event, session) => {
      if (session || event === 'SIGNED_OUT') return setSession(session);
      // The client also says "nobody" when it only lacks the network to renew a token.
      storedSession().then(setSession, () => undefined);
    }).data;
    return () => subscription.unsubscribe();
  }

  /** Until the account is known, the diary keeps the scope of the last run. */
  function handOverScope() {
    const state = store.get();
    if (isLoading(state)) return;
    const family = activeFamilyOf(state);
    const scope = { familyId: family?.id ?? null, signedIn: state.session !== null };
    const readOnly = family?.canWrite === false;
    const held = data.getSnapshot();
    if (held.familyId !== scope.familyId || held.signedIn !== scope.signedIn) {
      data.setFamilyScope(scope.familyId, scope.signedIn);
    }
    if (held.readOnly !== readOnly) data.setReadOnly(readOnly);
  }

  function followUser() {
    const userId = client ? store.get().session?.user.id : undefined;
    if (userId === present?.userId) return;
    present?.stop();
    present = userId ? { userId, claimed: false, keepsOwn: false, stop: keepPushDeviceRegistered() } : null;
    void reload();
  }

  function followFamily() {
    const userId = isLeaving ? undefined : present?.userId;
    const familyId = activeFamilyOf(store.get())?.id;
    const key = userId && familyId && `${userId} ${familyId}`;
    if (key === syncing?.key) return;
    syncing?.sync.stop();
    syncing =
      client && key
        ? { key, sync: startFamilySync({ client, data, store, userId, familyId, reload }) }
        : null;
    store.change({ syncing: false });
  }

  function follow() {
    handOverScope();
    followUser();
    followFamily();
  }

  function reload(): Promise<void> {
    clearTimeout(retry);
    const turn = ++loads;
    const isLatest = () => turn === loads;
    lastLoad = loadCircle(isLatest).then(() => (isLatest() ? undefined : lastLoad));
    return lastLoad;
  }

  async function loadCircle(isLatest: () => boolean) {
    const [server, user] = [client, present];
    if (!server || !user) return;
    try {
      const families = await loadFamilies(server, user.userId);
      // Whoever has signed out meanwhile claims nothing.
      if (!isLatest()) return;
      const ownDiary = await claimOrAsk(user, families);
      if (!isLatest()) return;
      if (ownDiary) return store.change({ ownDiary });
      await shareWithFounded(families);
      if (!isLatest()) return;
      store.change({ ownDiary, families });
      goToAwaited(families);
    } catch (error) {
      if (!isLatest()) return;
      store.change({ lastError: messageOf(error) });
      retry = setTimeout(reload, RETRY_AFTER);
      return;
    }
    // Not only once the members are loaded: an app that is closed now must not start in a family that the user has left.
    storeCircle(user.userId);
    const familyId = activeFamilyOf(store.get())?.id ?? null;
    const known = store.get().membersOf === familyId ? store.get().members : [];
    const members = familyId ? await loadMembers(server, familyId, known).catch(() => known) : [];
    if (!isLatest()) return;
    store.change({ members, membersOf: familyId });
    storeCircle(user.userId);
  }

  function goToAwaited(families: readonly Family[]) {
    const before = store.get().familiesBefore;
    const awaited = before && families.find(({ id }) => !before.includes(id));
    if (awaited) choose(awaited.id);
  }

  function choose(chosenFamilyId: string | null) {
    store.change({ chosenFamilyId, familiesBefore: null });
    void writePreference(ACTIVE_FAMILY, chosenFamilyId);
    if (chosenFamilyId) showChildOf(chosenFamilyId);
  }

  /** What is logged for a baby who is only on this device would look as if the family had it. */
  function showChildOf(familyId: string) {
    const { profiles = [], chosenId } = data.getSnapshot();
    const chosen = profiles.find(({ id }) => id === chosenId);
    if (chosen?.familyId === null && !store.get().sharedWith.includes(familyId)) data.chooseBaby(null);
  }

  function shareWith(familyId: string) {
    store.change({ sharedWith: [...new Set([...store.get().sharedWith, familyId])] });
    // At once: the app may be closed before the families have loaded.
    if (present) storeCircle(present.userId);
  }

  /**
   * Who founds a family wants their diary in it. What another of their devices has of its own waits for a yes, and so does
   * that of a member who becomes the owner.
   */
  async function shareWithFounded(families: readonly Family[]) {
    const { sharedWith, familiesBefore, families: known } = store.get();
    const open = families.filter(({ id, founded }) => founded && !sharedWith.includes(id));
    if (open.length === 0) return;
    const hasOwn = (await (await loadEngine()).localBabies(data.db)).length > 0;
    // An earlier version, which didn't store who had founded a family, took in the diary of every owner.
    const tookAll = (id: string) => known?.some((family) => family.id === id && family.founded === undefined);
    for (const { id } of open) {
      if (!hasOwn || familiesBefore?.includes(id) === false || tookAll(id)) shareWith(id);
    }
  }

  function storeCircle(userId: string) {
    const { families, members, membersOf, sharedWith } = store.get();
    const circle: Circle = { families, members, membersOf, sharedWith };
    void writePreference(CIRCLE, { userId, circle });
  }

  /** Gives what the user has to agree to before the diary becomes theirs. */
  async function claimOrAsk(user: Present, families: Family[]): Promise<OwnDiary | null> {
    if (user.claimed) return null;
    const babies = await (await loadEngine()).unclaimedBabies(data.db, user.userId);
    const active = activeFamilyOf({ ...store.get(), families });
    const family = [active, ...families].find(owns);
    if (family && babies.length > 0 && !user.keepsOwn) return { babies, family };
    await claim(user);
    // After a loss the choice is all that shows a pregnancy of their own.
    const { chosenId, forgotten } = data.getSnapshot();
    if (active && babies.length > 0 && !forgotten.some((id) => id === chosenId)) showChildOf(active.id);
    return null;
  }

  /** Somebody else's session may have ended here without a sign-out, and left their family's diary. */
  async function claim(user: Present) {
    const forgot = await (await loadEngine()).claimDiary(data.db, user.userId);
    user.claimed = true;
    if (!forgot) return;
    store.change({ syncedUser: null });
    data.refresh();
  }

  return {
    store,
    reload,
    choose,
    shareWith,

    start() {
      const restored = restore();
      const stops = [store.subscribe(follow)];
      let stopped = false;
      function connect(ready: BackendClient) {
        if (stopped) return;
        client = ready;
        stops.push(listen(ready));
        follow();
      }
      stops.push(whenBackendReady((ready) => void restored.then(() => connect(ready))));
      const appState = AppState.addEventListener('change', (phase) => {
        if (phase !== 'active') return;
        inFrontSince = Date.now();
        void reload();
      });
      follow();
      return () => {
        stopped = true;
        stops.forEach((stop) => stop());
        appState.remove();
        client = null;
        follow();
      };
    },

    async addOwnDiary() {
      const family = store.get().ownDiary?.family ?? activeFamilyOf(store.get());
      if (!family || !present) return;
      await claim(present);
      shareWith(family.id);
      choose(family.id);
      store.change({ ownDiary: null });
      await reload();
      syncing?.sync.syncNow();
    },

    async keepOwnDiary() {
      if (!present) return;
      present.keepsOwn = true;
      store.change({ ownDiary: null });
      await reload();
    },

    syncNow: () => syncing?.sync.syncNow(),

    newsHeard() {
      const since = inFrontSince;
      return new Promise((resolve) => {
        const stop = store.subscribe(look);
        const timer = setTimeout(end, NEWS_PATIENCE);
        function look() {
          const state = store.get();
          const tried = state.lastTriedAt !== null && state.lastTriedAt.getTime() >= since;
          if (!isLoading(state) && (tried || !activeFamilyOf(state))) end();
        }
        function end() {
          stop();
          clearTimeout(timer);
          resolve();
        }
        look();
      });
    },

    async leaving(task) {
      isLeaving = true;
      followFamily();
      try {
        // A pass that is still under way may be moving the device's babies into the family.
        if (present) await claim(present);
        return await task();
      } finally {
        const session = await storedSession().catch(() => store.get().session ?? null);
        isLeaving = false;
        setSession(session);
        if (!session) {
          store.change({ syncedUser: null });
          void writePreference(CIRCLE, null);
        }
        followFamily();
        data.refresh();
      }
    },
  };
}
