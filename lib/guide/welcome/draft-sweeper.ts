import { useEffect } from 'react';

import { useData } from '@/data/diary/data-context';
import { usePreference, writePreference } from '@/data/diary/preferences';

/** The preference that holds the answers of an unfinished welcome. */
export const WELCOME_DRAFT = 'welcome.draft';

/**
 * Clears the draft that is left when the app was ended while finishing, or when the family's diary arrived instead: it
 * holds a child's name and birth date. Mounted once.
 */
export function DraftSweeper() {
  const { chosenBaby } = useData();
  const isLeft = Boolean(usePreference<unknown>(chosenBaby ? WELCOME_DRAFT : null, null));

  useEffect(() => {
    if (isLeft) void writePreference(WELCOME_DRAFT, null);
  }, [isLeft]);

  return null;
}
