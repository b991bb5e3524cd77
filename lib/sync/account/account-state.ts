export type SyncStatus = 'disabled' | 'signedOut' | 'noFamily' | 'syncing' | 'error' | 'idle';

export type Role = 'owner' | 'caregiver';

/** Who is signed in. The tokens stay with the client. */
export interface Session {
  user: {
    id: string;
    email?: string;
    /** The first is what the user typed here; the others come from Google. */
    user_metadata?: { display_name?: string; full_name?: string; name?: string };
  };
}

/** With the signed-in user's place in it. */
export interface Family {
  id: string;
  name: string;
  role: Role;
  canWrite: boolean;
  /** Whether the user has made it. Others become the owner when the one before them goes. */
  founded?: boolean;
}

export interface FamilyMember {
  /** The membership's. */
  id: string;
  userId: string;
  /** Empty for a member without one. */
  name: string;
  role: Role;
  canWrite: boolean;
  /** A key of the texts, or the user's own words. */
  relationship: string | null;
}

/** What the server last told of the signed-in user's people. */
export interface Circle {
  /** None until they are known. */
  families: Family[] | null;
  members: FamilyMember[];
  /** The family whose members those are. */
  membersOf: string | null;
  /** The families that take in whatever is only on this device, because the user wants it so. */
  sharedWith: string[];
}

/** What signing in would move, and into which family. */
export interface OwnDiary {
  /** The names of the babies who are on this device only. */
  babies: string[];
  family: Family;
}

export interface AccountState extends Circle {
  /** Undefined until the stored one was looked for. */
  session: Session | null | undefined;
  /** Until the user has agreed that it joins their family. They count as signed out, and the families as unknown. */
  ownDiary: OwnDiary | null;
  /** It may name a family that the user has left, and counts again when they are back. */
  chosenFamilyId: string | null;
  /** From before the user asked for a way into another. Until the answer comes, a new one is where they want to be. */
  familiesBefore: string[] | null;
  syncing: boolean;
  lastSyncedAt: Date | null;
  /** When the latest pass ended, whether it has succeeded or not. */
  lastTriedAt: Date | null;
  lastError: string | null;
  /** Whose diary has arrived on this device. */
  syncedUser: string | null;
}

/** What begins anew with every user. */
export const NOTHING_KNOWN = {
  families: null,
  members: [],
  membersOf: null,
  sharedWith: [],
  ownDiary: null,
  familiesBefore: null,
  lastSyncedAt: null,
  lastTriedAt: null,
  lastError: null,
} satisfies Partial<AccountState>;

export function activeFamilyOf({ families, chosenFamilyId }: AccountState): Family | null {
  return families?.find(({ id }) => id === chosenFamilyId) ?? families?.[0] ?? null;
}

/** Whether the active family takes in what is only on this device. An owner's does, once they have agreed. */
export function takesOwnDiary(state: AccountState): boolean {
  const family = activeFamilyOf(state);
  return family?.role === 'owner' && state.sharedWith.includes(family.id);
}

/** Until it is known who is signed in, and in which families. */
export function isLoading({ session, families }: AccountState): boolean {
  return session === undefined || (session !== null && families === null);
}

export function statusOf(state: AccountState): Exclude<SyncStatus, 'disabled'> {
  if (!state.session || state.ownDiary) return 'signedOut';
  if (!activeFamilyOf(state)) return 'noFamily';
  if (state.syncing) return 'syncing';
  return state.lastError === null ? 'idle' : 'error';
}

export function isInitialSyncing(state: AccountState): boolean {
  const { session, ownDiary, syncedUser, families, lastSyncedAt, lastError } = state;
  if (!session || ownDiary || session.user.id === syncedUser) return false;
  return families === null || (families.length > 0 && !lastSyncedAt && !lastError);
}

export function messageOf(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
