import { useEffect } from 'react';

import { updateClient } from '@/platform/app/update-client';

import { useIsTester } from './flags';

/** The build declares this header too: no other can be overridden. */
const TEST_CHANNEL = { 'zelto-channel': 'test' };

/** Testers get the test builds over the air, from their next start on. Mounted once. */
export function TesterChannel() {
  const tester = useIsTester();
  useEffect(() => void followChannel(tester), [tester]);
  return null;
}

async function followChannel(tester: boolean): Promise<void> {
  try {
    updateClient?.overrideHeaders(tester ? TEST_CHANNEL : null);
    if (tester) await updateClient?.fetchNewer();
  } catch {
    // The installed version goes on working.
  }
}
