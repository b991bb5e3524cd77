import { router, usePathname } from 'expo-router';
import { useEffect } from 'react';

import { useData } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';

const BORN_ONLY = [
  '/celebrations',
  '/checkups',
  '/milestones',
  '/monthly',
  '/album',
  '/teeth',
  '/brushing',
  '/growth',
  '/stash',
  '/food',
  '/firsts',
  '/play',
  '/activities',
  '/day-card',
];

/** These have nothing to draw while there is no profile at all; home then leads on to the welcome. */
const BLANK_WITHOUT_PROFILE = ['/entry', '/stash'];

/** Leads home from screens that make no sense before the birth. Mounted once. */
export function BornOnlyGuard() {
  const path = usePathname();
  const { activeBaby, loading } = useData();
  const misplaced = activeBaby
    ? isExpecting(activeBaby.pregnancy) && isAmong(BORN_ONLY, path)
    : !loading && isAmong(BLANK_WITHOUT_PROFILE, path);

  useEffect(() => {
    if (misplaced) router.dismissTo('/');
  }, [misplaced]);

  return null;
}

function isAmong(starts: readonly string[], path: string): boolean {
  return starts.some((start) => path === start || path.startsWith(`${start}/`));
}
