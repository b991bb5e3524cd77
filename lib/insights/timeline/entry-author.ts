import type { Entry } from '@/data/entry/entry';
import type { Translate } from '@/i18n/i18n';
import { relationshipLabel } from '@/sync/relationship';
import type { FamilyMember, SyncContext } from '@/sync/sync-context';

export type Authored = Pick<Entry, 'createdBy' | 'updatedBy'>;

/** Whoever changed the entry last or, when they have left the family, whoever wrote it. */
export function entryAuthor(
  { createdBy, updatedBy }: Authored,
  { members, memberOf }: Pick<SyncContext, 'members' | 'memberOf'>,
): FamilyMember | null {
  if (members.length < 2) return null;
  return memberOf(updatedBy ?? createdBy) ?? memberOf(createdBy);
}

/** What they are to the baby, else their first name. */
export function authorLabel({ name, relationship }: FamilyMember, t: Translate): string | null {
  return relationshipLabel(t, relationship) || name.trim().split(/\s+/)[0] || null;
}
