import { useEffect } from 'react';
import { AppState } from 'react-native';

import { FIRST_ICON } from '@/celebrations/app-icons';

import { applyAppIcon, iconOverride } from './app-icon';

/** Whenever the app is left, its icon becomes the one that a tester chose, or the usual one again. Mounted once. */
export function AppIconSwitcher() {
  useEffect(() => {
    const appState = AppState.addEventListener('change', (phase) => {
      if (phase === 'background') void applyAppIcon(iconOverride() ?? FIRST_ICON);
    });
    return () => appState.remove();
  }, []);
  return null;
}
