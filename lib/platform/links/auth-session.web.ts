import type { AuthSession } from './auth-session-types';

const LOOK_EVERY = 100;

/** The second window can't report by itself: the app doesn't start there while this one has the diary. */
export const authSession: AuthSession = {
  returnUrl: (route) => `${location.origin}/${route}`,
  async open(url, returnUrl) {
    const popup = window.open(url, '_blank', 'popup,width=500,height=650');
    if (!popup) throw new Error('The browser opened no window for signing in');
    while (!popup.closed) {
      const address = addressOf(popup);
      if (address.startsWith(returnUrl)) {
        popup.close();
        return address;
      }
      await new Promise((resolve) => setTimeout(resolve, LOOK_EVERY));
    }
    return null;
  },
};

/** Empty while it shows another site. */
function addressOf(popup: Window): string {
  try {
    return popup.location.href;
  } catch {
    return '';
  }
}
