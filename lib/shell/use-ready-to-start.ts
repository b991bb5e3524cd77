import { useFonts } from 'expo-font';
import { useEffect, useState } from 'react';

import { restoreLanguage } from '@/i18n/i18n';
import { THEME_STYLES } from '@/ui/theme/theme-styles';

const FONTS: Record<string, number> = Object.assign(
  {},
  ...Object.values(THEME_STYLES).map((style) => style.fontAssets),
);
/** The diary is worth more than its looks: until the fonts are there, the phone's own serve. */
const LONGEST_WAIT_FOR_FONTS = 2000;

/** Whether the app has its language, and its fonts as far as they are to be had. */
export function useReadyToStart(): boolean {
  const [fontsLoaded, fontError] = useFonts(FONTS);
  const [fontsLate, setFontsLate] = useState(false);
  const [languageSettled, setLanguageSettled] = useState(false);

  useEffect(() => {
    const settle = () => setLanguageSettled(true);
    restoreLanguage().then(settle, settle);
    const timer = setTimeout(() => setFontsLate(true), LONGEST_WAIT_FOR_FONTS);
    return () => clearTimeout(timer);
  }, []);

  return languageSettled && (fontsLoaded || fontError !== null || fontsLate);
}
