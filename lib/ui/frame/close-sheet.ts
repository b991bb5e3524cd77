import { router } from 'expo-router';

/** Leaves a modal screen. One that was opened from outside the app has only the home screen behind it. */
export function closeSheet(): void {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}
