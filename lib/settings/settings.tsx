import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';

import { useSignal } from '@/platform/runtime/signal';

import { createSettingsStore, type Settings } from './settings-store';

const Context = createContext<Settings | null>(null);

/** The device's settings for everything inside: the defaults at once, what is stored as soon as it is read. */
export function SettingsProvider({ children }: { children: ReactNode }) {
  const [store] = useState(createSettingsStore);
  const settings = useSignal(store);
  useEffect(() => store.start(), [store]);
  return <Context value={settings}>{children}</Context>;
}

export function useSettings(): Settings {
  const settings = useContext(Context);
  if (!settings) throw new Error('useSettings debe usarse dentro de <SettingsProvider>');
  return settings;
}
