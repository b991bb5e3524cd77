/*
 * Compares the current path with a list of screens and, while the active baby is still expected,
 * goes back to the home screen from a listed one.
 */
import { router, usePathname } from 'expo-router';
import { useEffect } from 'react';

import { useData } from '@/data/data-context';
import { isExpecting } from '@/data/pregnancy-calendar';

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
  '/achievements',
  '/play',
  '/activities',
  '/day-card',
];

/** Leads home from screens that make no sense before the birth. Mounted once. */
export function BornOnlyGuard() {
  const path = usePathname();
  const { activeBaby } = useData();
  const misplaced = isExpecting(activeBaby?.pregnancy) && isBornOnly(path);

  useEffect(() => {
    if (misplaced) router.dismissTo('/');
  }, [misplaced]);

  return null;
}

/**
 * The added slash keeps to whole path segments: `/play/x` belongs to `/play`, but `/playful`
 * doesn't.
 */
function isBornOnly(path: string): boolean {
  return BORN_ONLY.some((start) => path === start || path.startsWith(`${start}/`));
}
