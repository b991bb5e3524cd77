/*
 * Signs in through the phone's browser and reduces the library's result to the returned address,
 * or null for anything but `success`.
 */
import { openAuthSessionAsync } from 'expo-web-browser';

import { appUrl } from './app-url';
import type { AuthSession } from './auth-session-types';

export const authSession: AuthSession = {
  returnUrl: appUrl,
  async open(url, returnUrl) {
    const result = await openAuthSessionAsync(url, returnUrl);
    return result.type === 'success' ? result.url : null;
  },
};
