import { useEffect, useState } from 'react';

import { usePreference, writePreference } from '@/data/diary/preferences';
import { BUILD } from '@/platform/app/build-settings';

import { whenBackendReady } from './account/require-backend';
import type { BackendClient } from './backend';
import { useSync } from './sync-context';

/** Each flag's audience, as the server last told. */
const FLAGS = 'flags.cache';

const LISTED_TESTERS = BUILD.testers.split(',').map((address) => address.trim().toLowerCase());

/** By user, for as long as the app runs. */
const testerAnswers = new Map<string, boolean>();
let flagsAskedFor = false;

/** Whether the server has switched a feature on for this user. A change there arrives with the next start. */
export function useFlag(key: string): boolean {
  const audience = usePreference<Record<string, string> | null>(FLAGS, null)?.[key];
  const tester = useIsTester();

  useEffect(() => {
    if (flagsAskedFor) return;
    flagsAskedFor = true;
    whenBackendReady(fetchFlags);
  }, []);

  return audience === 'all' || (audience === 'testers' && tester);
}

async function fetchFlags(client: BackendClient): Promise<void> {
  const { data } = await client.from('app_flags').select('key, audience');
  if (data)
    await writePreference(FLAGS, Object.fromEntries(data.map(({ key, audience }) => [key, audience])));
}

/** Whether the signed-in user tries out what isn't finished. */
export function useIsTester(): boolean {
  const { id, email } = useSync().session?.user ?? {};
  const [answers, setAnswers] = useState(() => new Map(testerAnswers));

  useEffect(() => {
    if (!id || answers.has(id)) return;
    return whenBackendReady(async (client) => {
      if (!testerAnswers.has(id)) {
        const { data, error } = await client.rpc('am_i_tester');
        if (error) return;
        testerAnswers.set(id, data === true);
      }
      setAnswers(new Map(testerAnswers));
    });
  }, [id, answers]);

  if (!id) return false;
  return answers.get(id) === true || (!!email && LISTED_TESTERS.includes(email.toLowerCase()));
}
