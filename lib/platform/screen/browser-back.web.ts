import { usePathname } from 'expo-router';
import { useEffectEvent, useLayoutEffect } from 'react';

import type { BrowserBackProps } from './browser-back';

const takers: ((event: PopStateEvent) => void)[] = [];

/** How far the browser has just gone through its history. Older ones don't tell: one back, most likely. */
let lastStep = -1;

if ('navigation' in window) {
  navigation.addEventListener('currententrychange', ({ from }) => {
    lastStep = (navigation.currentEntry?.index ?? 0) - from.index || -1;
  });
}

/** The path to which the browser is on its way again. The router never knew that it had left. */
let returningTo: string | null = null;

/** What the router notes down meanwhile, as when it draws a tab ahead, is about the page that it believes to be open. */
const notes: (() => void)[] = [];

for (const write of ['pushState', 'replaceState'] as const) {
  const note = history[write].bind(history);
  history[write] = (...entry) => {
    if (returningTo === null) note(...entry);
    else notes.push(() => note(...entry));
  };
}

// Capturing, so as to come before the router.
window.addEventListener('popstate', hearStep, { capture: true });

function hearStep(event: PopStateEvent): void {
  const returned = location.pathname === returningTo;
  returningTo = null;
  notes.splice(0).forEach((note) => note());
  if (returned) event.stopImmediatePropagation();
  else takers.at(-1)?.(event);
}

/**
 * While it is drawn, the browser's Back calls `onBack` and the screen stays. A browser tells only when it has gone back,
 * so the step is kept from the router and taken forward again.
 */
export function BrowserBack({ onBack }: BrowserBackProps): null {
  const pathname = usePathname();

  const take = useEffectEvent((event: PopStateEvent) => {
    // The address catches up with a screen that the app itself has closed.
    if (location.pathname === pathname) return;
    event.stopImmediatePropagation();
    returningTo = pathname;
    history.go(-lastStep);
    onBack();
  });

  useLayoutEffect(() => {
    const taker = (event: PopStateEvent) => take(event);
    takers.push(taker);
    return () => void takers.splice(takers.indexOf(taker), 1);
  }, []);

  return null;
}
