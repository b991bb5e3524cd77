import { router } from 'expo-router';
import { openScreen } from '../kit/open-screen';

/** Where signing in leads to, whatever screens it was opened from. */
export function openFamilyAfterAuth(): void {
  if (router.canDismiss()) router.dismissAll();
  openScreen('/family');
}
