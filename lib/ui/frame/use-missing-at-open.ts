import { useState } from 'react';

/**
 * Whether the screen's record was missing when it was opened. A record that the screen itself removes later doesn't
 * count: what removes it also leaves the screen.
 */
export function useMissingAtOpen(ready: boolean, missing: boolean): boolean {
  const [missingAtOpen, setMissingAtOpen] = useState<boolean | null>(null);
  if (ready && missingAtOpen === null) setMissingAtOpen(missing);
  return missingAtOpen === true;
}
