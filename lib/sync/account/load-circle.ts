import type { BackendClient } from '../backend';
import { rightsOf } from '../member-rights';
import { dataOf } from '../sync-errors';
import type { Family, FamilyMember } from './account-state';

/** In the order in which the user joined them. */
export async function loadFamilies(client: BackendClient, userId: string): Promise<Family[]> {
  // Without a token the client would ask as nobody, and nobody has no family.
  if (!dataOf(await client.auth.getSession()).session) throw new Error('sync.signedOut');
  const rows = dataOf(
    await client
      .from('family_members')
      .select('role, can_write, families(id, name, created_by)')
      .eq('user_id', userId)
      .order('created_at'),
  );
  return rows.flatMap((row) => {
    if (!row.families) return [];
    const { id, name, created_by } = row.families;
    return { id, name, ...rightsOf(row), founded: created_by === userId };
  });
}

/** The names take a request of their own. Should that fail, those who are `known` keep theirs. */
export async function loadMembers(
  client: BackendClient,
  familyId: string,
  known: readonly FamilyMember[],
): Promise<FamilyMember[]> {
  const rows = dataOf(
    await client.from('family_members').select().eq('family_id', familyId).order('created_at'),
  );
  if (rows.length === 0) return [];
  const ids = rows.map((row) => row.user_id);
  const { data: profiles } = await client.from('profiles').select('id, display_name').in('id', ids);
  const names = new Map(
    profiles?.map(({ id, display_name }) => [id, display_name]) ??
      known.map(({ userId, name }) => [userId, name]),
  );
  return rows.map((row) => ({
    id: row.id,
    userId: row.user_id,
    name: names.get(row.user_id) ?? '',
    relationship: row.relationship,
    ...rightsOf(row),
  }));
}
