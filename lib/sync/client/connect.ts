import { createClient } from '@supabase/supabase-js';

import { secretStore } from '@/platform/database/secret-store';
import { provideWebCrypto } from '@/platform/runtime/web-crypto';

import { type BackendClient, SESSION_KEY } from './backend-client';
import { clientFetch } from './client-fetch';
import type { ServerSchema } from './server-schema';

export function connect(url: string, key: string): BackendClient {
  provideWebCrypto();
  return createClient<ServerSchema>(url, key, {
    auth: {
      storage: secretStore,
      storageKey: SESSION_KEY,
      persistSession: true,
      autoRefreshToken: true,
      detectSessionInUrl: false,
      flowType: 'pkce',
    },
    // The next pass is the retry; the library's own would keep an offline phone waiting for seconds.
    db: { retry: false },
    global: { fetch: clientFetch },
  });
}
