import type { SupabaseClient } from '@supabase/supabase-js';

import type { ServerSchema } from './server-schema';

export type BackendClient = SupabaseClient<ServerSchema>;

/** Where the client keeps the session in the secret store. */
export const SESSION_KEY = 'sync.session';

export const PHOTO_BUCKET = 'photos';
