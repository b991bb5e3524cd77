import { useSyncExternalStore } from 'react';

import { useScreenFocus } from '@/platform/screen-focus';

/** Whether the screen is the one in front, drawn again when that changes. */
export function useScreenFocused(): boolean {
  const { subscribe, isFocused } = useScreenFocus();
  return useSyncExternalStore(subscribe, isFocused, isFocused);
}
