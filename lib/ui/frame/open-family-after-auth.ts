import { router } from 'expo-router';

/** Where signing in leads to, whatever screens it was opened from. */
export function openFamilyAfterAuth(): void {
  if (router.canDismiss()) router.dismissAll();
  router.push('/family');
}
