import type { Role } from './account/account-state';

/** What a membership allows. Without a word on writing, it is allowed. */
export function rightsOf({ role, can_write }: { role: Role; can_write: boolean | null }) {
  return { role, canWrite: role === 'owner' || can_write !== false };
}
