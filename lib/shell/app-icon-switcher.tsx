import { useEffect } from 'react';
import { AppState } from 'react-native';

import { iconOfTheDay } from '@/celebrations/today/icon-of-the-day';
import { isNight } from '@/ui/theme/night';
import { useThemeContext } from '@/ui/theme/theme-context';

import { applyAppIcon, iconOverride } from './app-icon';

/** Whenever the app is left, its icon becomes the one that a tester chose, or that of the day. Mounted once. */
export function AppIconSwitcher() {
  const { nightHours } = useThemeContext();

  useEffect(() => {
    const appState = AppState.addEventListener('change', (phase) => {
      const icon = iconOverride() ?? iconOfTheDay(isNight(new Date(), nightHours));
      if (phase === 'background' && icon) void applyAppIcon(icon);
    });
    return () => appState.remove();
  }, [nightHours]);

  return null;
}
