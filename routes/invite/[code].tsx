import { Redirect, useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';

import { writePreference } from '@/data/diary/preferences';
import { PENDING_INVITE } from '@/sync/invites/invites';

/** The code is stored, so that it outlasts signing up, and the trip to the mailbox with it. */
export default function InviteLink() {
  const code = useLocalSearchParams<{ code?: string }>().code?.toUpperCase() ?? '';
  const [stored, setStored] = useState<string | null>(null);

  useEffect(() => {
    void writePreference(PENDING_INVITE, code).then(() => setStored(code));
  }, [code]);

  return stored === code ? <Redirect href="/family" /> : null;
}
