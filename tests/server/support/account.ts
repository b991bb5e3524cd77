import { dataStateOf } from '@/data/diary/data-state';
import { isLoading } from '@/sync/account/account-state';

import type { Backend } from '../../browser/support/start-backend.ts';
import { until } from '../../browser/support/until.ts';
import type { Device } from './device';

/**
 * The app's own account on a device, as its screens have it, with its passes. Ask of it within `act`. Its client is one
 * for the whole process, so there is one account at a time, on one server.
 */
export async function openAccount({ url, key }: Backend, device: Device) {
  // The settings of a build are read with the first module that needs them.
  Object.assign(process.env, { EXPO_PUBLIC_BACKEND_URL: url, EXPO_PUBLIC_BACKEND_KEY: key });
  const [{ createAccount }, { accountOperations }, { familyOperations }, { requireBackend }] =
    await Promise.all([
      import('@/sync/account/account'),
      import('@/sync/account/account-operations'),
      import('@/sync/account/family-operations'),
      import('@/sync/account/require-backend'),
    ]);
  return device.act(async ({ db }) => {
    const account = createAccount(dataStateOf(db));
    const stop = account.start();
    const { realtime } = await requireBackend();
    await until(async () => isLoading(account.store.get()), false);
    return {
      ...account,
      ...accountOperations(account, db),
      ...familyOperations(account, db),
      stop() {
        stop();
        // The next device would hear of everything in the name of this one.
        return realtime.disconnect();
      },
    };
  });
}
