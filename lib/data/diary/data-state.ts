import type { Database } from '@/platform/database/database-types';
import { createSignal, type Source } from '@/platform/runtime/signal';

import { forgottenPregnancies } from '../pregnancy/forgotten-pregnancies';
import { isClosed } from '../pregnancy/pregnancy-calendar';
import { listBabies } from '../records/babies';
import type { Baby } from '../records/baby';
import { finishPendingWipe } from '../records/pending-wipe';
import { sameValue } from '../values/same-value';
import { readAtStart, readPreference, writePreference } from './preferences';

/** What the background task has to know of the screens' diary. */
export interface DataScope {
  familyId: string | null;
  readOnly: boolean;
  /** Whoever is signed in without a family doesn't see the families that they have left. */
  signedIn?: boolean;
}

export class ReadOnlyError extends Error {
  constructor() {
    super('readOnly');
  }
}

/** A choice is undefined until it was made, now or in an earlier run. */
interface Snapshot {
  profiles: Baby[] | undefined;
  /** The ids of those whom only a choice shows. */
  forgotten: string[];
  chosenId: string | null | undefined;
  familyId: string | null | undefined;
  signedIn?: boolean;
  readOnly: boolean | undefined;
  choicesLoaded: boolean;
  readOnlyAttempts: number;
}

export interface DataState {
  db: Database;
  /** Counts the changes of the diary, so that whoever shows it knows when to read again. */
  revisions: Source<number>;
  getSnapshot(): Snapshot;
  subscribe(listener: () => void): () => void;
  /** Reads what was stored, and finishes the wipe that an earlier run left. Later calls wait for the first. */
  start(): Promise<void>;
  write<Result>(fn: (tx: Database) => Promise<Result>): Promise<Result>;
  refresh(): void;
  /** Without one, a child of the family is shown first. */
  chooseBaby(id: string | null): void;
  setFamilyScope(familyId: string | null, signedIn?: boolean): void;
  setReadOnly(readOnly: boolean): void;
  noteReadOnlyAttempt(): void;
}

const SCOPE = 'data.scope';
/** Stored under its first name. */
const CHOSEN = 'activeBabyId';

/** As it was last stored, for what runs without screens. */
export function readScope(): Promise<DataScope> {
  return readPreference<DataScope>(SCOPE, { familyId: null, readOnly: false });
}

/** As it was last stored, for what runs without screens. */
export function readChosenId(): Promise<string | null> {
  return readPreference<string | null>(CHOSEN, null);
}

const states = new WeakMap<Database, DataState>();

/** The one state of an open database: its reading may begin before there are screens. */
export function dataStateOf(db: Database): DataState {
  const known = states.get(db);
  if (known) return known;
  const state = createDataState(db);
  states.set(db, state);
  return state;
}

/** The diary as the screens share it. Its functions stay the same for as long as the database is open. */
export function createDataState(db: Database): DataState {
  const revisions = createSignal(0);
  const {
    get: getSnapshot,
    set,
    subscribe,
  } = createSignal<Snapshot>({
    profiles: undefined,
    forgotten: [],
    chosenId: undefined,
    familyId: undefined,
    readOnly: undefined,
    choicesLoaded: false,
    readOnlyAttempts: 0,
  });
  let readsStarted = 0;
  let newestRead = 0;
  let started: Promise<unknown> | null = null;

  function change(changes: Partial<Snapshot>) {
    set({ ...getSnapshot(), ...changes });
  }

  function countChange() {
    revisions.set(revisions.get() + 1);
  }

  async function readProfiles() {
    const read = ++readsStarted;
    const profiles = await listBabies(db);
    const forgotten = await forgottenPregnancies(profiles);
    if (read < newestRead) return;
    newestRead = read;
    const before = getSnapshot();
    const after = { ...before, profiles, forgotten };
    if (!sameValue(after, before)) set(after);
  }

  /** The change is stored already: only the list on the screen may be old until the next one. */
  const readProfilesOrKeep = () =>
    readProfiles().catch((error: unknown) => console.warn('[diary] profiles could not be read', error));

  function refresh() {
    countChange();
    void readProfilesOrKeep();
  }

  function storeScope() {
    const { choicesLoaded, familyId = null, readOnly = false, signedIn } = getSnapshot();
    // Before the stored scope is known, half of what would be written is a guess.
    if (!choicesLoaded) return;
    void writePreference(SCOPE, { familyId, readOnly, signedIn } satisfies DataScope);
  }

  async function readChoices() {
    const [chosenId, scope] = await Promise.all([
      readAtStart<string | null>(CHOSEN, null),
      readAtStart<DataScope | null>(SCOPE, null),
    ]);
    const snapshot = getSnapshot();
    const changedMeanwhile = snapshot.familyId !== undefined || snapshot.readOnly !== undefined;
    change({
      chosenId: snapshot.chosenId === undefined ? chosenId : snapshot.chosenId,
      familyId: snapshot.familyId === undefined ? (scope?.familyId ?? null) : snapshot.familyId,
      signedIn: snapshot.familyId === undefined ? scope?.signedIn : snapshot.signedIn,
      readOnly: snapshot.readOnly ?? scope?.readOnly ?? false,
      choicesLoaded: true,
    });
    if (changedMeanwhile) storeScope();
  }

  function noteReadOnlyAttempt() {
    change({ readOnlyAttempts: getSnapshot().readOnlyAttempts + 1 });
  }

  async function finishWipe() {
    if (await finishPendingWipe(db)) refresh();
  }

  return {
    db,
    revisions,
    getSnapshot,
    subscribe,

    async start() {
      started ??= Promise.all([
        readChoices(),
        readProfilesOrKeep(),
        finishWipe().catch((error: unknown) => console.warn('[wipe] left for the next start', error)),
      ]);
      await started;
      // Screens that open anew after a failure ask again.
      if (!getSnapshot().profiles) started = null;
    },

    async write(fn) {
      if (getSnapshot().readOnly) {
        noteReadOnlyAttempt();
        throw new ReadOnlyError();
      }
      // Queued together, so that no background work gets between the change and the reading.
      const [result] = await Promise.all([db.transaction(fn), readProfilesOrKeep()]);
      countChange();
      return result;
    },

    refresh,

    chooseBaby(chosenId) {
      change({ chosenId });
      void writePreference(CHOSEN, chosenId);
    },

    setFamilyScope(familyId, signedIn) {
      change({ familyId, signedIn });
      storeScope();
    },

    setReadOnly(readOnly) {
      change({ readOnly });
      storeScope();
    },

    noteReadOnlyAttempt,
  };
}

/**
 * The profiles that the scope lets the user see, the closed pregnancies apart. Those of the family come before those who are
 * only on this device.
 */
export function visibleProfiles(profiles: readonly Baby[], scope: DataScope) {
  const ofFamily = profiles.filter((baby) => baby.familyId === scope.familyId);
  const own = profiles.filter((baby) => baby.familyId === null);
  const visible =
    scope.familyId === null && !scope.signedIn
      ? profiles
      : scope.readOnly && ofFamily.some(({ pregnancy }) => !isClosed(pregnancy))
        ? ofFamily
        : [...new Set([...ofFamily, ...own])];
  return {
    babies: visible.filter((baby) => !isClosed(baby.pregnancy)),
    archivedBabies: visible.filter((baby) => isClosed(baby.pregnancy)),
  };
}

/** Whom the tabs show and the background task follows: who was chosen, or else the first who isn't forgotten. */
export function shownProfile(
  babies: readonly Baby[],
  chosenId: string | null | undefined,
  forgotten: readonly string[],
): Baby | null {
  return babies.find(({ id }) => id === chosenId) ?? babies.find(({ id }) => !forgotten.includes(id)) ?? null;
}
