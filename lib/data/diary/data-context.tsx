import { createContext, type ReactNode, useContext, useEffect, useState, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

import { onForeground } from '@/platform/app/on-foreground';
import type { Database } from '@/platform/database/database-types';
import { useSignal } from '@/platform/runtime/signal';

import type { Baby } from '../records/baby';
import { checkpoint } from '../records/schema';
import { registerAppDatabase } from './app-database';
import { dataStateOf, shownProfile, type DataState as State, visibleProfiles } from './data-state';
import { diaryDamage, openDiary } from './open-diary';

export interface DataContext extends Omit<State, 'getSnapshot' | 'subscribe' | 'start'> {
  babies: Baby[];
  /** Closed pregnancies. */
  archivedBabies: Baby[];
  /** Whom the user has chosen: whom the tabs show. After a loss that can be nobody. Whose a screen is, `useBaby` tells. */
  chosenBaby: Baby | null;
  /** The one on show. Next to its children stand those who are only on this device. */
  familyId: string | null;
  /** Until the profiles and the stored choices are known. */
  loading: boolean;
  readOnly: boolean;
  /** Changes refused so far, here or by the family's server. */
  readOnlyAttempts: number;
}

const Context = createContext<DataContext | null>(null);

/** Whose the screen is, where that isn't left to the tabs. */
export const ScreenBaby = createContext<Baby | null>(null);

/** Opens the diary; what is inside appears once it can be read. Fails when it can't, and as soon as damage shows. */
export function DataProvider({ children }: { children: ReactNode }) {
  const damage = useSignal(diaryDamage);
  const [opened, setOpened] = useState<{ db: Database } | { error: unknown } | null>(null);

  useEffect(() => {
    openDiary().then(
      (db) => setOpened({ db }),
      (error: unknown) => setOpened({ error }),
    );
  }, []);

  if (damage) throw damage;
  if (!opened) return null;
  if ('error' in opened) throw opened.error;
  return <DataState db={opened.db}>{children}</DataState>;
}

export function DataState({ db, children }: { db: Database; children: ReactNode }) {
  const [state] = useState(() => dataStateOf(db));
  const snapshot = useSyncExternalStore(state.subscribe, state.getSnapshot, state.getSnapshot);

  useEffect(() => {
    const unregister = registerAppDatabase(db, state.refresh);
    const returns = onForeground(state.refresh);
    const leaves = AppState.addEventListener('change', (phase) => {
      if (phase === 'background') void checkpoint(db);
    });
    void state.start();
    return () => {
      unregister();
      returns.remove();
      leaves.remove();
    };
  }, [db, state]);

  const {
    profiles = [],
    forgotten,
    familyId = null,
    readOnly = false,
    signedIn,
    choicesLoaded,
    chosenId,
  } = snapshot;
  const { babies, archivedBabies } = visibleProfiles(profiles, { familyId, readOnly, signedIn });
  const context: DataContext = {
    ...state,
    babies,
    archivedBabies,
    chosenBaby: choicesLoaded ? shownProfile(babies, chosenId, forgotten) : null,
    familyId,
    loading: !choicesLoaded || !snapshot.profiles,
    readOnly,
    readOnlyAttempts: snapshot.readOnlyAttempts,
  };
  return <Context value={context}>{children}</Context>;
}

export function useData(): DataContext {
  const data = useContext(Context);
  if (!data) throw new Error('useData debe usarse dentro de <DataProvider>');
  return data;
}

/** Whose the screen or tab is. Neither is drawn while there is nobody. */
export function useBaby(): Baby {
  const baby = useAnyBaby();
  if (!baby) throw new Error('Nobody is here yet: only screens about a child have one');
  return baby;
}

/** The same for what also stands where there may be nobody, or no diary. */
export function useAnyBaby(): Baby | null {
  const own = useContext(ScreenBaby);
  const data = useContext(Context);
  return own ?? data?.chosenBaby ?? null;
}
