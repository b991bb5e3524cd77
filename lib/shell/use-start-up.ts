import { loadAsync } from 'expo-font';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { dataStateOf } from '@/data/data-state';
import { openDiary } from '@/data/open-diary';
import { restoreLanguage } from '@/i18n/i18n';
import { THEME_STYLES } from '@/ui/theme/theme-styles';

const FONTS: Record<string, number> = Object.assign(
  {},
  ...Object.values(THEME_STYLES).map((style) => style.fontAssets),
);
/** The diary is worth more than its looks: until the fonts are there, the phone's own serve. */
const LONGEST_WAIT_FOR_FONTS = 2000;
/** The screens get this long to draw themselves before they take touches. */
const SETTLING = 120;

interface StartUp {
  /** The app has its language, and its fonts as far as they are to be had. */
  started: boolean;
  ready: boolean;
}

/** Begun while the program is still being read, and not only when the first screen is drawn. */
let preparation: Promise<unknown> | null = prepare();
void readDiary();

export function useStartUp(): StartUp {
  const [startUp, setStartUp] = useState<StartUp>({ started: false, ready: false });
  useEffect(() => {
    const prepared = preparation ?? prepare();
    // Android may draw the app anew while the program runs on, in another language for instance.
    preparation = null;
    void prepared.then(() => {
      setStartUp({ started: true, ready: false });
      // From now on, and not from when the screens are drawn, which takes time of its own.
      setTimeout(() => setStartUp({ started: true, ready: true }), SETTLING);
    });
  }, []);
  return startUp;
}

/** Never fails: the app starts without what is missing. */
function prepare(): Promise<unknown> {
  const tooLate = new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_FOR_FONTS));
  return Promise.allSettled([restoreLanguage(), Promise.race([loadAsync(FONTS), tooLate])]);
}

async function readDiary(): Promise<void> {
  try {
    const db = await openDiary();
    // The background task has no screens, and those that open later must not show what was read for nobody.
    if (AppState.currentState === 'active') await dataStateOf(db).start();
  } catch {
    // Whoever needs the diary asks for it again, and learns of the failure then.
  }
}
