import { timestamp } from '@/data/records/stored-values';
import { BUILD } from '@/platform/app/build-settings';

import type { BackendClient } from '../backend';
import { dataOf } from '../sync-errors';

/** The preference with a code that came by link and wasn't offered yet. */
export const PENDING_INVITE = 'sync.pendingInvite';

export const INVITE_CODE_LENGTH = 8;

/** People read a code out, write it down and type it in groups. */
export function inviteCodeOf(text: string): string {
  return text
    .replace(/[^a-z\d]/gi, '')
    .toUpperCase()
    .slice(0, INVITE_CODE_LENGTH);
}

export interface FamilyInvite {
  id: string;
  code: string;
  /** None for a code that anybody may use. */
  email: string | null;
  createdAt: Date;
  /** One that was declined counts as revoked. */
  status: 'pending' | 'accepted' | 'revoked' | 'expired';
}

/** Addressed to the signed-in user. */
export interface ReceivedInvite {
  id: string;
  familyId: string;
  familyName: string;
  /** May be empty. */
  invitedBy: string;
}

interface InviteTimes {
  expires_at: string;
  accepted_at: string | null;
  revoked_at: string | null;
}

export function inviteLink(code: string): string {
  return `https://${BUILD.website}/invitar/${code}`;
}

/** The newest first. */
export async function listFamilyInvites(client: BackendClient, familyId: string): Promise<FamilyInvite[]> {
  const rows = dataOf(
    await client
      .from('family_invites')
      .select('id, code, email, created_at, expires_at, accepted_at, revoked_at')
      .eq('family_id', familyId)
      .order('created_at', { ascending: false }),
  );
  const now = Date.now();
  return rows.map((row) => ({
    id: row.id,
    code: row.code,
    email: row.email,
    createdAt: new Date(row.created_at),
    status: inviteStatus(row, now),
  }));
}

function inviteStatus(invite: InviteTimes, now: number): FamilyInvite['status'] {
  if (invite.accepted_at) return 'accepted';
  if (invite.revoked_at) return 'revoked';
  return Date.parse(invite.expires_at) < now ? 'expired' : 'pending';
}

export async function inviteByEmail(client: BackendClient, familyId: string, email: string): Promise<void> {
  dataOf(await client.rpc('create_family_email_invite', { p_family_id: familyId, p_email: email }));
}

export async function revokeInvite(client: BackendClient, id: string): Promise<void> {
  dataOf(await client.from('family_invites').update({ revoked_at: timestamp() }).eq('id', id));
}

export async function deleteInvite(client: BackendClient, id: string): Promise<void> {
  dataOf(await client.from('family_invites').delete().eq('id', id));
}

export async function listReceivedInvites(client: BackendClient): Promise<ReceivedInvite[]> {
  const rows = dataOf(await client.rpc('my_family_invites'));
  return rows.map((row) => ({
    id: row.id,
    familyId: row.family_id,
    familyName: row.family_name,
    invitedBy: row.invited_by ?? '',
  }));
}

/** Gives the id of the family that was joined. */
export async function respondInvite(
  client: BackendClient,
  id: string,
  accept: boolean,
): Promise<string | null> {
  return dataOf(await client.rpc('respond_family_invite', { p_id: id, p_accept: accept }));
}
