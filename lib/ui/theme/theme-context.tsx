/*
 * Keeps the user's choices of look in state, works out the theme from them and passes both down
 * through a context. The choices start as defaults and are replaced by the stored ones after
 * mounting; a later choice goes to the state and to storage. The mode decides between a fixed
 * scheme, the phone's and the clock's. A nested provider can swap the theme alone, while its
 * setters still reach the outer state.
 */
import { createContext, type ReactNode, useContext, useEffect, useState, useSyncExternalStore } from 'react';

import { readPreference, writePreference } from '@/data/diary/preferences';
import { MINUTE } from '@/data/time/dates';
import { usePhoneScheme } from '@/platform/screen/phone-scheme';

import { DEFAULT_NIGHT_HOURS, isNight, type NightHours } from './night';
import type { Scheme, StyleId, Theme } from './theme';
import { DEFAULT_STYLE_ID, isStyleId, styleOf, THEME_STYLES } from './theme-styles';

/** In the order in which the settings offer them. */
export const THEME_MODES = ['night', 'system', 'light', 'dark'] as const;

type ThemeMode = (typeof THEME_MODES)[number];

interface ThemeChoices {
  styleId: StyleId;
  /** `night` is dark during the night hours, `system` follows the phone. */
  mode: ThemeMode;
  nightHours: NightHours;
}

export interface ThemeContext extends ThemeChoices {
  theme: Theme;
  setStyleId(id: string): void;
  setMode(mode: ThemeMode): void;
  setNightHours(hours: NightHours): void;
}

const DEFAULT_CHOICES: ThemeChoices = {
  styleId: DEFAULT_STYLE_ID,
  mode: 'night',
  nightHours: DEFAULT_NIGHT_HOURS,
};

const Context = createContext<ThemeContext | null>(null);

/**
 * A new member of `ThemeChoices` without a key here fails to compile.
 */
const PREFERENCES = {
  styleId: 'theme.style',
  mode: 'theme.mode',
  nightHours: 'theme.nightHours',
} as const satisfies Record<keyof ThemeChoices, string>;

/** Gives the default look at once, and the chosen one as soon as it is read. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const [choices, setChoices] = useState(DEFAULT_CHOICES);
  const { styleId, mode, nightHours } = choices;
  const scheme = useScheme(mode, nightHours);

  useEffect(() => {
    void readThemeChoices().then(setChoices);
  }, []);

  function choose<Name extends keyof ThemeChoices>(name: Name, value: ThemeChoices[Name]) {
    // Building on the state before keeps both of two choices made in the same event.
    setChoices((before) => ({ ...before, [name]: value }));
    void writePreference(PREFERENCES[name], value);
  }

  const context: ThemeContext = {
    theme: THEME_STYLES[styleId][scheme],
    styleId,
    mode,
    nightHours,
    setStyleId: (id) => {
      // An unknown id would find no entry in `THEME_STYLES`, so it is neither set nor stored.
      if (isStyleId(id)) choose('styleId', id);
    },
    setMode: (value) => choose('mode', value),
    setNightHours: (value) => choose('nightHours', value),
  };
  return <Context value={context}>{children}</Context>;
}

export async function readThemeChoices(): Promise<ThemeChoices> {
  // Read together, so that the look changes once and not in three steps.
  const [style, mode, nightHours] = await Promise.all([
    readPreference<string>(PREFERENCES.styleId, DEFAULT_CHOICES.styleId),
    readPreference(PREFERENCES.mode, DEFAULT_CHOICES.mode),
    readPreference(PREFERENCES.nightHours, DEFAULT_CHOICES.nightHours),
  ]);
  return { styleId: styleOf(style).id, mode, nightHours };
}

function useScheme(mode: ThemeMode, nightHours: NightHours): Scheme {
  const phoneScheme = usePhoneScheme();
  // Asked in any mode, since hooks must run in the same order on each render; `wanted` merely
  // spares the timer.
  const night = useNight(nightHours, mode === 'night');
  if (mode === 'light' || mode === 'dark') return mode;
  if (mode === 'night') return night ? 'dark' : 'light';
  return phoneScheme;
}

/** Whether it is night, looked up again every minute while that is `wanted`. */
function useNight(hours: NightHours, wanted: boolean): boolean {
  // New on each render, so React subscribes again and a changed `wanted` starts or stops the
  // timer.
  function subscribe(onChange: () => void) {
    if (!wanted) return () => undefined;
    const timer = setInterval(onChange, MINUTE);
    return () => clearInterval(timer);
  }
  // Gives a boolean, so a tick causes a render only when the answer flips: with 19 to 7, at
  // nightfall and in the morning.
  const isNightNow = () => isNight(new Date(), hours);
  return useSyncExternalStore(subscribe, isNightNow, isNightNow);
}

/** Draws what is inside by day, whatever the hour. */
export function LightTheme({ children }: { children: ReactNode }) {
  const context = useThemeContext();
  const theme = THEME_STYLES[context.styleId].light;
  return <Context value={{ ...context, theme }}>{children}</Context>;
}

export function useThemeContext(): ThemeContext {
  const context = useContext(Context);
  if (!context) throw new Error('useThemeContext debe usarse dentro de <ThemeProvider>');
  return context;
}

export function useTheme(): Theme {
  return useThemeContext().theme;
}
