/*
 * Runs `loadMembers` through a real client whose `fetch` is faked, so that its two requests can
 * end differently. The member rows arrive while the profiles fail with a 500: Ana's name must then
 * come from the list passed in, and Pau, who isn't in it, gets an empty one.
 */
import { createClient } from '@supabase/supabase-js';

import type { BackendClient } from '../backend';
import type { FamilyMember } from './account-state';
import { loadMembers } from './load-circle';

const ANA: FamilyMember = {
  id: '1',
  userId: 'ana',
  name: 'Ana',
  role: 'owner',
  canWrite: true,
  relationship: null,
};
const ROWS = [
  { id: '1', user_id: 'ana', role: 'owner', can_write: true, relationship: null },
  { id: '2', user_id: 'pau', role: 'caregiver', can_write: false, relationship: null },
];

test('members keep the names that are known when the names fail to come', async () => {
  const client: BackendClient = createClient('http://server.test', 'key', {
    accessToken: async () => 'token',
    global: {
      // Only the address tells the two requests apart.
      fetch: async (address) =>
        String(address).includes('/profiles')
          ? new Response('{}', { status: 500 })
          : new Response(JSON.stringify(ROWS)),
    },
  });

  expect(await loadMembers(client, 'family', [ANA])).toEqual([
    ANA,
    { id: '2', userId: 'pau', name: '', role: 'caregiver', canWrite: false, relationship: null },
  ]);
});
