import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';

import { useSignal } from '@/platform/runtime/signal';

import { createSettingsStore, type Settings, type SettingsStore } from './settings-store';

const Context = createContext<SettingsStore | null>(null);

/** The device's settings for everything inside: the defaults at once, what is stored as soon as it is read. */
export function SettingsProvider({ children }: { children: ReactNode }) {
  const [store] = useState(createSettingsStore);
  useEffect(() => store.start(), [store]);
  return <Context value={store}>{children}</Context>;
}

/** From the store itself: what changes in a context while a tab is hidden doesn't reach everything in that tab. */
export function useSettings(): Settings {
  const store = useContext(Context);
  if (!store) throw new Error('useSettings debe usarse dentro de <SettingsProvider>');
  return useSignal(store);
}
