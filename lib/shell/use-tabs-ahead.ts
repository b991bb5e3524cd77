import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';

import { touchedWithin } from '@/platform/notifications/recent-touch';
import { PRELOAD_ASIDE } from '@/platform/screen/preload-aside';
import { useScreenFocus } from '@/platform/screen/screen-focus';

import type { Tab } from './tabs';

const START = 1500;
const STEP = 400;
/** A browser draws a tab in one go, and a press would wait for it. Who has just pressed may press again. */
const PAUSE = 1000;
/** So long the last one may read the diary for what it shows. */
const READING = 2000;

/** Draws the other tabs ahead, one after the other, so that the first switch to each is quick. True once all are drawn. */
export function useTabsAhead(tabs: readonly Tab[] | null): boolean {
  const router = useRouter();
  const { isFocused } = useScreenFocus();
  const [allDrawn, setAllDrawn] = useState(false);

  useEffect(() => {
    if (!tabs) return;
    const names = tabs.map((tab) => tab.name).filter((name) => name !== 'index');
    function drawNext() {
      // With a form in front, the router would draw a second set of tabs, and leave this one as it is.
      const name = isFocused() && !touchedWithin(PAUSE) ? names.shift() : undefined;
      if (name) router.prefetch(`/${name}`, { inTransition: PRELOAD_ASIDE });
      timer = names.length > 0 ? setTimeout(drawNext, STEP) : setTimeout(() => setAllDrawn(true), READING);
    }
    let timer = setTimeout(drawNext, START);
    return () => clearTimeout(timer);
  }, [router, isFocused, tabs]);

  return allDrawn;
}
