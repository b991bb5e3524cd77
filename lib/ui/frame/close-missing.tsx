import { useEffect } from 'react';

import { useScreenFocused } from './use-screen-focused';
import { closeSheet } from './close-sheet';

/** In place of a screen whose record is gone: closes it whenever it would be seen. */
export function CloseMissing() {
  const focused = useScreenFocused();
  useEffect(() => {
    if (focused) closeSheet();
  }, [focused]);
  return null;
}
