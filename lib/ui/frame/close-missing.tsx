import { useEffect } from 'react';

import { closeSheet } from './close-sheet';
import { useScreenFocused } from './use-screen-focused';

/** In place of a screen whose record is gone. */
export function CloseMissing() {
  useCloseMissing(true);
  return null;
}

/** Closes a screen whose record is gone whenever it would be seen. */
export function useCloseMissing(missing: boolean): void {
  const focused = useScreenFocused();
  useEffect(() => {
    if (missing && focused) closeSheet();
  }, [missing, focused]);
}
