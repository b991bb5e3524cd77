import { readPreference, writePreference } from '@/data/diary/preferences';
import { DAY } from '@/data/time/dates';
import { takeTurns } from '@/platform/runtime/take-turns';

import { takePendingActions } from './live-notification-bridge';
import type { PendingAction } from './pending-actions-applier';

const STORED = 'notifications.pendingActions';

const inTurn = takeTurns();

/**
 * Applies what was pressed on notifications, one run at a time. The presses are stored until `apply` has succeeded, for
 * a day at most. Gives none when there was nothing to apply.
 */
export function processPendingActions<Result>(
  apply: (actions: readonly PendingAction[]) => Promise<Result>,
): Promise<Result | null> {
  return inTurn(() => runOnce(apply));
}

async function runOnce<Result>(
  apply: (actions: readonly PendingAction[]) => Promise<Result>,
): Promise<Result | null> {
  const fresh = await takePendingActions();
  const stored = await readPreference<PendingAction[]>(STORED, []);
  const actions = [...stored.filter(({ at }) => Date.now() - at < DAY), ...fresh];
  if (actions.length === 0) return null;
  if (fresh.length > 0) await writePreference(STORED, actions);
  const result = await apply(actions);
  await writePreference(STORED, []);
  return result;
}
