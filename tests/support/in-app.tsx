/*
 * Draws a screen inside the theme, settings, diary and toast providers, and holds it back until
 * the diary in db is loaded. OnceRead stands inside DataState because it asks useData.
 */
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { DataState, useData } from '@/data/diary/data-context';
import type { Database } from '@/platform/database/database-types';
import { SettingsProvider } from '@/settings/settings';
import { ToastProvider } from '@/ui/frame/toast-context';
import { ThemeProvider } from '@/ui/theme/theme-context';

const INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

/** What stands around every screen. */
export function InApp({ db, children }: { db: Database; children: ReactNode }) {
  return (
    <SafeAreaInsetsContext value={INSETS}>
      <ThemeProvider>
        <SettingsProvider>
          <DataState db={db}>
            <ToastProvider>
              <OnceRead>{children}</OnceRead>
            </ToastProvider>
          </DataState>
        </SettingsProvider>
      </ThemeProvider>
    </SafeAreaInsetsContext>
  );
}

/** Nothing is drawn before the diary is read. */
function OnceRead({ children }: { children: ReactNode }) {
  // While loading this is false, which React draws as nothing, so the children mount only once
  // loading is over.
  return !useData().loading && children;
}
