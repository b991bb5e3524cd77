import { router } from 'expo-router';

import { useScreenFocus } from '@/platform/screen/screen-focus';

import { openScreen } from '../kit/open-screen';

/** Where signing in leads to, whatever screens it was opened from. */
export function openFamilyAfterAuth(): void {
  if (router.canDismiss()) router.dismissAll();
  openScreen('/family');
}

/** For a form that signs in. The answer may come after the user went on to something else: that stays open first. */
export function useOpenFamilyAfterAuth(open = openFamilyAfterAuth): () => void {
  const { isFocused, subscribe } = useScreenFocus();
  return () => {
    if (isFocused()) return open();
    const stop = subscribe((focused) => {
      if (!focused) return;
      stop();
      open();
    });
  };
}
