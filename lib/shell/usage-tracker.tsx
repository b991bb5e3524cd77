/*
 * Ties the counting and sending of usage to the life of a component that draws nothing. The outer
 * one decides whether the inner one is mounted, so unmounting it stops the timer and the listeners
 * at once.
 */
import { usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { useFlag } from '@/sync/flags';

import { sendUsage } from './send-usage';
import { countScreen, countUncaughtErrors } from './usage-day';
import { useUsageOptOut } from './usage-opt-out';
import { summarizeUsage } from './usage-summary';

const FIRST_SEND = 5000;

/** Counts what is used, as long as the server asks for it and the user doesn't mind. Mounted once. */
export function UsageTracker() {
  const wanted = useFlag('usage');
  const [optedOut] = useUsageOptOut();
  // While the preference is still being read optedOut is undefined, and nothing may be counted
  // yet: hence the comparison with false.
  return wanted && optedOut === false ? <Tracker /> : null;
}

function Tracker() {
  const { language } = useTranslation();
  const { db, babies } = useData();
  const path = usePathname();
  // An effect event reads the latest language, diary and babies, so the effect below can run once
  // without holding on to old ones.
  const send = useEffectEvent(
    (forced: boolean) => void sendUsage(language, forced, () => summarizeUsage(db, babies.length)),
  );

  // Hands back the function that stops the listening, which React calls on unmounting.
  useEffect(() => countUncaughtErrors(), []);
  useEffect(() => countScreen(path), [path]);

  useEffect(() => {
    const timer = setTimeout(() => send(false), FIRST_SEND);
    // Leaving is forced through, as the app may not come back. Coming back leaves it to sendUsage
    // whether enough time has passed.
    const appState = AppState.addEventListener('change', (phase) => {
      if (phase === 'background') send(true);
      if (phase === 'active') send(false);
    });
    return () => {
      clearTimeout(timer);
      appState.remove();
    };
  }, []);

  return null;
}
