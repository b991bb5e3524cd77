import type { PostgrestSingleResponse, Session } from '@supabase/supabase-js';

import { placeholders } from '@/data/records/stored-values';
import type { Database } from '@/platform/database/database-types';

import { type BackendClient, PHOTO_BUCKET } from '../client/backend-client';
import type { ServerRow } from '../client/server-schema';
import { rightsOf } from '../member-rights';
import { dataOf, isLost } from '../sync-errors';
import { atPace, type Pace } from './pace';
import { localTime, type LocalRow, ofAFamily, type SyncedTable } from './tables';

/** One exchange with the server, for one user. */
export interface Run {
  client: BackendClient;
  /** Its statements give way to those of the screens. */
  db: Database;
  userId: string;
  /** The tables that have something to pull. Where the server can't tell, there is no list, and all are asked. */
  news: readonly string[] | null;
  /** None until `membershipsOf` was asked for them. */
  memberships: Membership[] | null;
  /** None once the line was too weak: the run sends no more. */
  sending: Pace | null;
  receiving: Pace;
  /** How many changes of rows that the server has were sent, or tried. */
  edits: number;
  /** Whether a local row has changed. */
  changed: boolean;
  /** Why rows weren't taken, or not sent. They stay dirty, and the run tells of the first at its end. */
  problems: unknown[];
  /** Rows that were passed over, but of which the server has an earlier state: their children needn't wait. */
  knownToServer: string[];
}

/** Of the user in one of their families. */
interface Membership {
  id: string;
  familyId: string;
  canWrite: boolean;
  joinedAt: Date;
}

/** More would overflow the address. */
const IDS_PER_REQUEST = 100;

export async function startRun(client: BackendClient, db: Database): Promise<Run> {
  const { user } = await sessionOf(client);
  return {
    client,
    db: db.background,
    userId: user.id,
    news: null,
    memberships: null,
    sending: { rows: Infinity },
    receiving: { rows: Infinity },
    edits: 0,
    changed: false,
    problems: [],
    knownToServer: [],
  };
}

async function sessionOf(client: BackendClient): Promise<Session> {
  const { session } = dataOf(await client.auth.getSession());
  if (!session) throw new Error('sync.signedOut');
  return session;
}

/**
 * Left to itself the client sends the public key when it has no token, or the token of whoever has signed in
 * meanwhile. The server would refuse, and a refusal costs the entry.
 */
async function authorization(run: Run): Promise<string> {
  const session = await sessionOf(run.client);
  if (session.user.id !== run.userId) throw new Error('sync.signedOut');
  return `Bearer ${session.access_token}`;
}

export interface Request<Data> {
  setHeader(name: string, value: string): PromiseLike<PostgrestSingleResponse<Data>>;
}

/** Sends a request in the name of the run's user, and throws what goes wrong. */
export async function ask<Data>(run: Run, request: Request<Data>): Promise<Data> {
  const answer = await request.setHeader('Authorization', await authorization(run));
  // A clock that was set back since the token came takes it for good long after the server has stopped to.
  if (answer.status === 401) await run.client.auth.refreshSession();
  return dataOf(answer);
}

export async function photoBucket(run: Run) {
  return run.client.storage.from(PHOTO_BUCKET).setHeader('Authorization', await authorization(run));
}

/** For whatever sends the user's changes: when the line is too weak for that, what others have written can still come. */
export async function whileLineHolds(run: Run, send: (pace: Pace) => Promise<void>): Promise<void> {
  if (!run.sending) return;
  try {
    await send(run.sending);
  } catch (error) {
    if (!isLost(error)) throw error;
    run.sending = null;
    run.problems.push(error);
  }
}

/** Those of the rows that the server has and shows to this user. */
export async function fetchRows(
  run: Run,
  table: SyncedTable,
  ids: readonly string[],
  columns = '*',
): Promise<ServerRow[]> {
  const rows: ServerRow[] = [];
  let asked = 0;
  while (asked < ids.length) {
    const found = await atPace(run.receiving, IDS_PER_REQUEST, async (size) => {
      const some = ids.slice(asked, asked + size);
      const answer = await ask(
        run,
        run.client.from(table.name).select<string, ServerRow>(columns).in('id', some),
      );
      asked += size;
      return answer;
    });
    rows.push(...found);
  }
  return rows;
}

/** What the server says of them when a run first needs it, which most runs never do. */
export async function membershipsOf(run: Run): Promise<Membership[]> {
  run.memberships ??= (
    await ask(
      run,
      run.client
        .from('family_members')
        .select('id, family_id, role, can_write, created_at')
        .eq('user_id', run.userId),
    )
  ).map((row) => ({
    id: row.id,
    familyId: row.family_id,
    canWrite: rightsOf(row).canWrite,
    joinedAt: new Date(localTime(row.created_at)),
  }));
  return run.memberships;
}

/** The families in which the user may change something. */
export async function writableFamilies(run: Run): Promise<string[]> {
  return (await membershipsOf(run)).filter(({ canWrite }) => canWrite).map(({ familyId }) => familyId);
}

/** Whether the user has the right to change these rows. If the server refuses them all the same, they are kept. */
export async function mayWrite(run: Run, table: SyncedTable, rows: readonly LocalRow[]): Promise<boolean> {
  const writable = await writableFamilies(run);
  const inOne = ofAFamily(table, `IN (${placeholders(writable)})`);
  const found = await run.db.all(
    `SELECT 1 FROM ${table.name} WHERE id IN (${placeholders(rows)}) AND ${inOne}`,
    ...rows.map(({ id }) => id),
    ...writable,
  );
  return found.length === rows.length;
}

/** A row was passed over, and stays on this device. */
export function noteUnsent(run: Run, reason: unknown): void {
  run.problems.push(new Error('sync.errors.unsent', { cause: reason }));
}
