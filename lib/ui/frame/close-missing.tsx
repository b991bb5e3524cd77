import { useEffect } from 'react';

import { closeSheet } from './close-sheet';
import { useScreenFocused } from './use-screen-focused';

/** In place of a screen whose record is gone: closes it whenever it would be seen. */
export function CloseMissing() {
  const focused = useScreenFocused();
  useEffect(() => {
    if (focused) closeSheet();
  }, [focused]);
  return null;
}
