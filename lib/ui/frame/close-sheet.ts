import { router } from 'expo-router';

import { answerOnce } from '@/platform/screen/double-press';

/** Leaves a modal screen. One that was opened from outside the app has only the home screen behind it. */
export function closeSheet(): void {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}

/** For a button: the second half of a double press would close the screen behind too. */
export function closeOnce(): void {
  answerOnce(closeSheet);
}
