import { timestamp } from '@/data/records/stored-values';
import { i18n } from '@/i18n/i18n';
import { timerNotification } from '@/platform/notifications/timer-notification';

import { requireBackend } from './require-backend';

/** Tells the server where to reach the signed-in user, and in which language. Never fails. */
export function registerPushDevice(): Promise<void> {
  return withToken(async (token) =>
    (await requireBackend()).from('push_devices').upsert({
      token,
      platform: 'android',
      lang: i18n.language,
      ...(timerNotification?.opensUpdateLink && { update_link: true }),
      updated_at: timestamp(),
    }),
  );
}

/** Before signing out: it takes the user's rights. Never fails. */
export function unregisterPushDevice(): Promise<void> {
  return withToken(async (token) =>
    (await requireBackend()).from('push_devices').delete().eq('token', token),
  );
}

/** Registers now and with every change of the language. Gives the way to stop. */
export function keepPushDeviceRegistered(): () => void {
  const register = () => void registerPushDevice();
  register();
  i18n.on('languageChanged', register);
  return () => i18n.off('languageChanged', register);
}

async function withToken(send: (token: string) => Promise<unknown>): Promise<void> {
  try {
    const token = await timerNotification?.getPushToken();
    if (token) await send(token);
  } catch {
    // The next sign-in or start tries again.
  }
}
