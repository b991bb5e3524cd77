/*
 * Checks that presses on notifications stay stored until the handler has succeeded, and that two
 * runs started together do not mix. The bridge is mocked to hold nothing, so the tests queue their
 * presses, one batch for each coming run.
 */
import { readPreference, writePreference } from '@/data/diary/preferences';
import { DAY, HOUR } from '@/data/time/dates';

import { takePendingActions } from './live-notification-bridge';
import { processPendingActions } from './pending-actions';
import type { PendingAction } from './pending-actions-applier';

jest.mock('./live-notification-bridge', () => ({ takePendingActions: jest.fn(async () => []) }));

const press = (ago: number): PendingAction => ({ action: 'waking', at: Date.now() - ago });
const pressed = (...presses: PendingAction[]) =>
  jest.mocked(takePendingActions).mockResolvedValueOnce(presses);
const stored = () => readPreference('notifications.pendingActions', null);

test('presses wait until they are applied, for a day at most', async () => {
  const apply = jest.fn(async (_: readonly PendingAction[]) => 'applied');
  expect(await processPendingActions(apply)).toBeNull();
  expect(apply).not.toHaveBeenCalled();

  const [old, fresh, next] = [press(DAY + HOUR), press(HOUR), press(0)];
  pressed(old, fresh);
  apply.mockRejectedValueOnce(new Error('readOnly'));
  await expect(processPendingActions(apply)).rejects.toThrow('readOnly');
  expect(apply).toHaveBeenLastCalledWith([old, fresh]);
  // The failed run leaves both stored. The press of 25 hours ago was passed on too, since age is
  // checked on stored presses and not on those just taken.
  expect(await stored()).toEqual([old, fresh]);

  pressed(next);
  expect(await processPendingActions(apply)).toBe('applied');
  // Now the 25-hour-old press comes from the store and is dropped; the one-hour-old press stays,
  // ahead of the new one.
  expect(apply).toHaveBeenLastCalledWith([fresh, next]);
  expect(await stored()).toEqual([]);
});

test('one batch is applied after the other', async () => {
  await writePreference('notifications.pendingActions', []);
  const steps: string[] = [];
  const apply = (name: string) => async () => {
    steps.push(`${name} begins`);
    // Gives the other run a chance to begin in between.
    await new Promise(setImmediate);
    steps.push(`${name} ends`);
  };
  pressed(press(0));
  pressed(press(0));
  await Promise.all([processPendingActions(apply('one')), processPendingActions(apply('two'))]);
  expect(steps).toEqual(['one begins', 'one ends', 'two begins', 'two ends']);
});
