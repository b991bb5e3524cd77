/*
 * Answers a sync client's fetch calls from a Postgres database and a map of photos. newUser adds a
 * user and gives their device a server function, which sends storage paths to answerPhoto and all
 * others to answerRows. There the REST query becomes one SQL statement that runs as that user. The
 * photos and the time of the last answer are shared by all users of one quickServer. simulateClock
 * has to run once, after the private functions exist, for them to see the time that answerRows
 * sets.
 */
import postgres, { type Sql } from 'postgres';

import { SESSION_KEY } from '@/sync/client/backend-client';
import { claimDiary } from '@/sync/engine/family-data';

import { newDevice } from './device';
import type { User } from './family';

/** What would differ each time. */
interface World {
  clock(): number;
  newId(): string;
}

/**
 * Serves what a sync asks for, for thousands of histories. Rows go through the real schema, but in one exchange with
 * Postgres, where the local server needs about twenty. Photos lie in memory, and sessions are believed.
 */
export function quickServer(sql: Sql, world: World) {
  /** By their paths. */
  const photos = new Map<string, ArrayBuffer>();
  // In milliseconds, and ahead of the world's clock if need be: with the clock at 1000 for two
  // requests, the first runs at 1000 and the second at 1001.
  let lastAnswer = 0;

  async function answerRows(userId: string, table: string, query: URLSearchParams, request: RequestInit) {
    // No two writes have the same time.
    lastAnswer = Math.max(world.clock(), lastAnswer + 1);
    // The rows are gathered into one JSON text, which is [] when there are none. askForNews names
    // its result body too, so both are read the same way.
    const answer =
      table === 'rpc/tables_with_news'
        ? askForNews(String(request.body))
        : `with rows as (${statement(table, query, request)})
           select coalesce(json_agg(rows), '[]')::text as body from rows`;
    try {
      // Without parameters, both statements go out together and run as one transaction. The
      // settings are local to it, so they hold for the second statement and are gone before
      // another user's request.
      const results = await sql.unsafe(
        `select set_config('role', 'authenticated', true), set_config('request.jwt.claim.sub', '${userId}', true),
           set_config('simulated.now', '${new Date(lastAnswer).toISOString()}', true);
         ${answer}`,
      );
      return new Response(results.at(-1)?.[0].body);
    } catch (error) {
      // What Postgres refuses becomes an answer, with 403 for a missing privilege (42501) and 400
      // for the rest. Other errors reject the call.
      if (!(error instanceof postgres.PostgresError)) throw error;
      const { code, message } = error;
      return Response.json({ code, message }, { status: code === '42501' ? 403 : 400 });
    }
  }

  async function answerPhoto(method: string, signed: boolean, path: string, body: BodyInit | null) {
    if (method === 'DELETE') {
      for (const removed of JSON.parse(String(body)).prefixes) photos.delete(removed);
      return Response.json([]);
    }
    // An upload. A POST that asks to sign falls through to the lookup below.
    if (method === 'POST' && !signed) {
      photos.set(path, await new Response(body).arrayBuffer());
      return Response.json({});
    }
    const photo = photos.get(path);
    if (!photo) return Response.json({ statusCode: '404', message: 'Object not found' }, { status: 400 });
    if (method === 'GET') return new Response(photo);
    return Response.json({ signedURL: `/object/sign/photos/${path}?token=token` });
  }

  return {
    photos,
    /** A device on which somebody new has signed in. */
    async newUser(): Promise<User> {
      const id = world.newId();
      const email = `${id}@example.org`;
      await sql`insert into auth.users ${sql({ id, email })}`;
      const device = await newDevice({ url: 'http://quick.server', key: 'key' });
      const session = {
        access_token: 'token',
        refresh_token: 'token',
        expires_at: 9_999_999_999,
        user: { id },
      };
      device.storage.set(SESSION_KEY, JSON.stringify(session));
      await device.act(({ db }) => claimDiary(db, id));
      // The user is known by the id in this closure; the token of a request isn't read.
      const server: typeof fetch = async (address, request = {}) => {
        const { method = 'GET', body = null } = request;
        const { pathname, searchParams } = new URL(String(address));
        // For /storage/v1/object/sign/photos/a/b.jpg the path is a/b.jpg. It is empty when a
        // DELETE names the bucket alone, so only undefined means a request for rows.
        const [, signing, path] = /^\/storage\/v1\/object\/(sign\/)?photos\/?(.*)$/.exec(pathname) ?? [];
        if (path !== undefined) return answerPhoto(method, Boolean(signing), path, body);
        return answerRows(id, pathname.replace('/rest/v1/', ''), searchParams, request);
      };
      return Object.assign(device, { id, email, server, ...world });
    },
  };
}

/** Postgres's functions find this clock before its own. Without a quick server's time they fail. */
export async function simulateClock(sql: Sql): Promise<void> {
  // Naming pg_catalog after simulated matters: left out, it would be searched first and its own
  // clock found. Without the grant, Postgres would pass over the schema in functions that run with
  // the caller's rights.
  await sql.unsafe(`
    create schema simulated;
    grant usage on schema simulated to authenticated;
    create function simulated.clock_timestamp() returns timestamptz language sql
    as $$ select current_setting('simulated.now')::timestamptz $$;
    do $$ declare asking regprocedure; begin
      for asking in select oid from pg_proc
        where pronamespace = 'private'::regnamespace and prosrc like '%clock_timestamp()%'
      loop execute format('alter function %s set search_path = simulated, pg_catalog', asking); end loop;
    end $$`);
}

const quoted = (value: string) => `'${value.replaceAll("'", "''")}'`;

const OPERATORS: Record<string, string> = { eq: '=', gt: '>', gte: '>=' };

/** Of the form "column.operator.value". */
function condition(filter: string): string {
  // For id.eq.7 these are id, eq and 7; the value may hold more dots. Text of another form leaves
  // the operator empty and throws below.
  const [, column, operator = '', value = ''] = /^(\w+)\.(\w+)\.(.*)$/.exec(filter) ?? [];
  if (operator === 'in') return `${column} in (${value.slice(1, -1).split(',').map(quoted).join()})`;
  if (!OPERATORS[operator]) throw new Error(`No such filter here: ${filter}`);
  return `${column} ${OPERATORS[operator]} ${quoted(value.replaceAll('"', ''))}`;
}

const conditionsOf = (filters: Record<string, string>) =>
  Object.entries(filters).map(([column, filter]) => condition(`${column}.${filter}`));

function statement(table: string, query: URLSearchParams, { method, headers, body }: RequestInit): string {
  if (method === 'PATCH') return update(table, query, String(body));
  if (method !== 'POST') return select(table, query);
  const keepsOld = new Headers(headers).get('Prefer')?.includes('ignore-duplicates');
  return insert(table, query, String(body), !keepsOld);
}

function askForNews(args: string): string {
  return `select to_json(public.tables_with_news(p_cursors, p_memberships))::text as body
    from json_to_record(${quoted(args)}) as args (p_cursors jsonb, p_memberships uuid[])`;
}

function select(table: string, query: URLSearchParams): string {
  const { select: columns, order, limit = 'all', or, ...filters } = Object.fromEntries(query);
  const conditions = conditionsOf(filters);
  // Of (a.gt.1,b.eq.2) this makes (a > '1' or b = '2'), in brackets because "and" binds tighter.
  if (or) conditions.push(`(${or.slice(1, -1).split(',').map(condition).join(' or ')})`);
  const where = conditions.length > 0 ? `where ${conditions.join(' and ')}` : '';
  const sorted = order ? `order by ${order.replaceAll('.', ' ')}` : '';
  return `select ${columns} from public.${table} ${where} ${sorted} limit ${limit}`;
}

function update(table: string, query: URLSearchParams, body: string): string {
  const { select: echo, ...filters } = Object.fromEntries(query);
  // Only the columns in the body are set; the others keep their values.
  const columns = Object.keys(JSON.parse(body)).join();
  return `update public.${table}
    set (${columns}) = (select ${columns} from json_populate_record(null::public.${table}, ${quoted(body)}))
    where ${conditionsOf(filters).join(' and ')} returning ${echo}`;
}

function insert(table: string, query: URLSearchParams, body: string, overwrites: boolean): string {
  const columns = query.get('columns') ?? '';
  // excluded is the row that was offered. With "do nothing", the answer leaves out rows that were
  // already there.
  const changes = columns.split(',').map((column) => `${column} = excluded.${column}`);
  return `insert into public.${table} (${columns})
    select ${columns} from json_populate_recordset(null::public.${table}, ${quoted(body)})
    on conflict (${query.get('on_conflict')}) do ${overwrites ? `update set ${changes.join()}` : 'nothing'}
    returning ${query.get('select')}`;
}
