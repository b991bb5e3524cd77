import { router, usePathname, useSegments } from 'expo-router';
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

/** All that can be done before there is a profile, or once there is none any more. The tabs see to themselves. */
const WITHOUT_PROFILE = [
  '/welcome',
  '/auth',
  '/auth-callback',
  '/email-code',
  '/forgot-password',
  '/reset-password',
  '/family',
  '/invite',
  '/invitar',
  '/babies',
  '/baby',
  '/pregnancy',
  '/privacy',
  '/terms',
  '/preview',
];

/** Leads home from screens that make no sense before the birth, or have nobody to be about. Mounted once. */
export function ProfileGuard() {
  const path = usePathname();
  const inTabs = useSegments()[0] === '(tabs)';
  const { activeBaby, loading } = useData();
  const misplaced = activeBaby
    ? isExpecting(activeBaby.pregnancy) && isAmong(BORN_ONLY, path)
    : !loading && !inTabs && !isAmong(WITHOUT_PROFILE, path);

  useEffect(() => {
    if (misplaced) router.dismissTo('/');
  }, [misplaced]);

  return null;
}

function isAmong(starts: readonly string[], path: string): boolean {
  return starts.some((start) => path === start || path.startsWith(`${start}/`));
}
