import { act } from '@testing-library/react-native';

import type { Database } from '@/platform/database/database-types';

/** Does this while the diary is busy, as on a slow phone, and waits until it has caught up. */
export async function whileBusy(db: Database, work: () => Promise<void>): Promise<void> {
  const { promise, resolve } = Promise.withResolvers<void>();
  const busy = db.transaction(() => promise);
  await work();
  resolve();
  await act(() => busy);
}
