import { useState } from 'react';

import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';

/**
 * The profile that a screen was opened for, the active one unless `id` names another: undefined while the diary is
 * being opened, none once it is gone. It never becomes the profile that is active next.
 */
export function useOpenedProfile(id?: string): Baby | null | undefined {
  const { activeBaby, babies, archivedBabies, loading } = useData();
  const [openedFor, setOpenedFor] = useState<string | null>();
  if (loading) return undefined;
  const activeAtOpen = openedFor === undefined ? (activeBaby?.id ?? null) : openedFor;
  if (openedFor === undefined) setOpenedFor(activeAtOpen);
  const babyId = id ?? activeAtOpen;
  return [...babies, ...archivedBabies].find((other) => other.id === babyId) ?? null;
}
