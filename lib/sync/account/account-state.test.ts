/*
 * Checks which family counts as active, and when a user still waits for a first diary, by varying
 * one signed-in state.
 */
import {
  type AccountState,
  activeFamilyOf,
  type Family,
  isInitialSyncing,
  NOTHING_KNOWN,
} from './account-state';

const family = (id: string): Family => ({ id, name: id, role: 'caregiver', canWrite: true });

/**
 * Waits as it stands: 'ana' isn't the synced user, and NOTHING_KNOWN leaves both lastSyncedAt and
 * lastError null.
 */
const JOINED: AccountState = {
  ...NOTHING_KNOWN,
  session: { user: { id: 'ana' } },
  families: [family('first'), family('second')],
  chosenFamilyId: 'second',
  syncing: false,
  syncedUser: 'somebody else',
};

test('the first family stands in for a chosen one that the user has left', () => {
  expect(activeFamilyOf(JOINED)?.id).toBe('second');
  expect(activeFamilyOf({ ...JOINED, chosenFamilyId: 'left' })?.id).toBe('first');
});

// Families that are still unknown keep the user waiting; an empty list doesn't, as no diary
// belongs to it.
test.each<[Partial<AccountState>, boolean]>([
  [{}, true],
  [{ families: null }, true],
  [{ families: [] }, false],
  [{ syncedUser: 'ana' }, false],
  [{ lastError: 'Network timeout' }, false],
  [{ session: null, families: null }, false],
])('with %j, waiting for the diary is %s', (changes, waits) => {
  expect(isInitialSyncing({ ...JOINED, ...changes })).toBe(waits);
});
