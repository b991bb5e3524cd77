import { createContext, type ReactNode, useContext } from 'react';

import { ActiveFamilyName } from '@/ui/frame/active-family-name';

export type SyncStatus = 'disabled' | 'signedOut' | 'noFamily' | 'syncing' | 'error' | 'idle';

export interface Session {
  user: { id: string; email: string };
}

export interface Family {
  id: string;
  name: string;
}

export interface FamilyMember {
  userId: string;
  /** Empty for a member without one. */
  name: string;
  /** A key of the texts, or the user's own words. */
  relationship: string | null;
}

export interface SyncContext {
  /** `disabled` in a build without a server. */
  status: SyncStatus;
  session: Session | null;
  activeFamily: Family | null;
  /** Of the active family. */
  members: readonly FamilyMember[];
  memberOf(userId: string | null): FamilyMember | null;
  /** Nothing for the user's own entries. */
  authorName(userId: string | null): string | null;
  /** Until the signed-in user's diary has arrived on this device for the first time. */
  initialSyncing: boolean;
}

/** The diary lives on this device only, until there are accounts. */
const ALONE: SyncContext = {
  status: 'disabled',
  session: null,
  activeFamily: null,
  members: [],
  memberOf: () => null,
  authorName: () => null,
  initialSyncing: false,
};

const Context = createContext<SyncContext | null>(null);

export function SyncProvider({ children }: { children: ReactNode }) {
  return (
    <Context value={ALONE}>
      <ActiveFamilyName value={ALONE.activeFamily?.name ?? null}>{children}</ActiveFamilyName>
    </Context>
  );
}

export function useSync(): SyncContext {
  const sync = useContext(Context);
  if (!sync) throw new Error('useSync debe usarse dentro de <SyncProvider>');
  return sync;
}
