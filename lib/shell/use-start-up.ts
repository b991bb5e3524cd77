import { loadAsync } from 'expo-font';
import { useEffect, useState } from 'react';

import { openDiary } from '@/data/open-diary';
import { restoreLanguage } from '@/i18n/i18n';
import { THEME_STYLES } from '@/ui/theme/theme-styles';

const FONTS: Record<string, number> = Object.assign(
  {},
  ...Object.values(THEME_STYLES).map((style) => style.fontAssets),
);
/** The diary is worth more than its looks: until the fonts are there, the phone's own serve. */
const LONGEST_WAIT_FOR_FONTS = 2000;

// All of this begins while the program is still being read, not only when the first screen is drawn.
const language = restoreLanguage();
const fonts = Promise.race([
  loadAsync(FONTS),
  new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_FOR_FONTS)),
]);
const prepared = Promise.allSettled([language, fonts]);
// Whoever reads the diary asks for it again, and learns of a failure then.
openDiary().catch(() => undefined);

/** The screens get this long to draw themselves before they take touches. */
const SETTLING = 120;

interface StartUp {
  /** The app has its language, and its fonts as far as they are to be had. */
  started: boolean;
  ready: boolean;
}

export function useStartUp(): StartUp {
  const [startUp, setStartUp] = useState<StartUp>({ started: false, ready: false });
  useEffect(() => {
    void prepared.then(() => {
      setStartUp({ started: true, ready: false });
      // From now on, and not from when the screens are drawn, which takes time of its own.
      setTimeout(() => setStartUp({ started: true, ready: true }), SETTLING);
    });
  }, []);
  return startUp;
}
