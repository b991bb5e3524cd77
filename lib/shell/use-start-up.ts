import { loadAsync } from 'expo-font';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { dataStateOf } from '@/data/diary/data-state';
import { openDiary } from '@/data/diary/open-diary';
import { restoreLanguage } from '@/i18n/i18n';
import { THEME_STYLES } from '@/ui/theme/theme-styles';

const FONTS: Record<string, number> = Object.assign(
  {},
  ...Object.values(THEME_STYLES).map((style) => style.fontAssets),
);
/** The diary is worth more than its looks: until the fonts are there, the phone's own serve. */
const LONGEST_WAIT_FOR_FONTS = 2000;
/** Longer, since a browser has to fetch them and there are no others to serve. */
const LONGEST_WAIT_FOR_TEXTS = 5000;
/** The screens get this long to draw themselves before they take touches. */
const SETTLING = 120;

interface StartUp {
  /** The app has its language and its fonts, as far as they are to be had. */
  started: boolean;
  ready: boolean;
  /** Before it has started, unless they were given up on and came after all. */
  hasTexts: boolean;
}

interface Preparation {
  texts: Promise<unknown>;
  over: Promise<unknown>;
}

/** Begun while the program is still being read, and not only when the first screen is drawn. */
let preparation: Preparation | null = prepare();
void readDiary();

export function useStartUp(): StartUp {
  const [startUp, setStartUp] = useState({ started: false, ready: false });
  const [hasTexts, setHasTexts] = useState(false);
  useEffect(() => {
    const { texts, over } = preparation ?? prepare();
    // Android may draw the app anew while the program runs on, in another language for instance.
    preparation = null;
    void texts.then(() => setHasTexts(true));
    void over.then(() => {
      setStartUp({ started: true, ready: false });
      // From now on, and not from when the screens are drawn, which takes time of its own.
      setTimeout(() => setStartUp({ started: true, ready: true }), SETTLING);
    });
  }, []);
  return { ...startUp, hasTexts };
}

/** Never fails: the app starts without what is missing. */
function prepare(): Preparation {
  const texts = restoreLanguage().catch(() => undefined);
  const over = Promise.allSettled([
    atMost(LONGEST_WAIT_FOR_TEXTS, texts),
    atMost(LONGEST_WAIT_FOR_FONTS, loadAsync(FONTS)),
  ]);
  return { texts, over };
}

function atMost(wait: number, work: Promise<unknown>): Promise<unknown> {
  return Promise.race([work, new Promise((resolve) => setTimeout(resolve, wait))]);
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
