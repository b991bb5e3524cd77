import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

import { iconOfTheDay } from '@/celebrations/today/icon-of-the-day';
import { useData } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { applyAppIcon } from '@/platform/app/apply-app-icon';
import { launcherIcon } from '@/platform/app/launcher-icon';
import { isNight } from '@/ui/theme/night';
import { useThemeContext } from '@/ui/theme/theme-context';

import { iconOverride } from './icon-override';

/** Whenever the app is left, its icon becomes the one that a tester chose, or that of the day. Mounted once. */
export function AppIconSwitcher() {
  const { chosenBaby, loading } = useData();
  const { nightHours } = useThemeContext();
  const expecting = loading || isExpecting(chosenBaby?.pregnancy);

  const change = useEffectEvent(() => {
    const night = isNight(new Date(), nightHours);
    const override = iconOverride();
    void applyAppIcon(override ?? iconOfTheDay(night), { expecting: expecting || override !== null, night });
  });

  useEffect(() => {
    const appState = AppState.addEventListener('change', (phase) => {
      if (phase === 'background') change();
    });
    return () => appState.remove();
  }, []);

  // The end of a pregnancy may become known after the app was left.
  useEffect(() => {
    const inFront = AppState.currentState === 'active';
    if (!expecting && (!inFront || launcherIcon?.changesInFront)) change();
  }, [expecting]);

  return null;
}
