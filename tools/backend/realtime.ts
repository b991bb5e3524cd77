import { jwtVerify } from 'jose';
import type { Server } from 'node:http';
import type { Sql } from 'postgres';
import { type WebSocket, WebSocketServer } from 'ws';

interface Listener {
  id: number;
  event: string;
  schema: string;
  table: string;
}

interface Channel {
  socket: WebSocket;
  topic: string;
  joinRef: string | null;
  token: string;
  listeners: Listener[];
}

interface Change {
  table: string;
  type: 'INSERT' | 'UPDATE' | 'DELETE';
  id: string;
}

type Payload = { access_token?: string; config?: { postgres_changes?: Omit<Listener, 'id'>[] } };
type Frame = [joinRef: string | null, ref: string | null, topic: string, event: string, payload: Payload];

const ANNOUNCE_CHANGES = `
  create or replace function local_server.announce() returns trigger language plpgsql as $$ begin
    perform pg_notify('changes', json_build_object('table', tg_table_name, 'type', tg_op, 'id', coalesce(new.id, old.id))::text);
    return null;
  end $$;
  do $$ declare name text; begin
    for name in select tablename from pg_publication_tables where pubname = 'supabase_realtime' loop
      execute format('create or replace trigger announce after insert or update or delete on public.%I
                      for each row execute function local_server.announce()', name);
    end loop;
  end $$`;

/** Tells subscribers of changes to the published tables, as the hosted service does. Gives the way to stop. */
export async function serveRealtime(server: Server, sql: Sql, secret: string): Promise<() => Promise<void>> {
  const channels = new Set<Channel>();
  const sockets = new WebSocketServer({ server, path: '/realtime/v1/websocket' });
  sockets.on('connection', (socket) => {
    socket.on('message', (text) => {
      try {
        answer(socket, JSON.parse(String(text)));
      } catch {
        socket.close();
      }
    });
    socket.on('error', () => socket.terminate());
    socket.on('close', () =>
      channels.forEach((channel) => channel.socket === socket && channels.delete(channel)),
    );
  });

  function answer(socket: WebSocket, [joinRef, ref, topic, event, payload]: Frame) {
    const channel = [...channels].find((other) => other.socket === socket && other.topic === topic);
    let response = {};
    if (channel && event === 'access_token') channel.token = payload.access_token ?? '';
    if (channel && (event === 'phx_leave' || event === 'phx_join')) channels.delete(channel);
    if (event === 'phx_join') {
      const listeners = (payload.config?.postgres_changes ?? []).map((wanted, at) => ({
        ...wanted,
        id: at + 1,
      }));
      channels.add({ socket, topic, joinRef, token: payload.access_token ?? '', listeners });
      response = { postgres_changes: listeners };
    }
    socket.send(JSON.stringify([joinRef, ref, topic, 'phx_reply', { status: 'ok', response }]));
  }

  /** Those of the rows that the policies show to the holder of this token. */
  async function visibleRows(token: string, table: string, ids: string[]): Promise<Map<string, unknown>> {
    const verified = await jwtVerify(token, new TextEncoder().encode(secret)).catch(() => null);
    if (!verified?.payload.sub) return new Map();
    const user = verified.payload.sub;
    const rows = await sql.begin(async (tx) => {
      await tx`select set_config('role', 'authenticated', true), set_config('request.jwt.claim.sub', ${user}, true)`;
      return tx`select * from ${tx(table)} where id = any(${ids}::uuid[])`;
    });
    return new Map(rows.map((row) => [row.id, row]));
  }

  async function tell(channel: Channel, table: string, changes: Change[]) {
    const listeners = channel.listeners.filter((listener) => listener.table === table);
    if (listeners.length === 0) return;
    const rows = await visibleRows(
      channel.token,
      table,
      changes.map((change) => change.id),
    );
    for (const { type, id } of changes) {
      const ids = listeners
        .filter(({ event }) => event === '*' || event === type)
        .map((listener) => listener.id);
      // No policy can be asked about a row that is gone: everybody hears its key.
      const record = type === 'DELETE' ? {} : rows.get(id);
      if (!record || ids.length === 0) continue;
      const commit_timestamp = new Date().toISOString();
      const data = {
        schema: 'public',
        table,
        type,
        commit_timestamp,
        columns: [],
        record,
        old_record: { id },
        errors: null,
      };
      channel.socket.send(
        JSON.stringify([channel.joinRef, null, channel.topic, 'postgres_changes', { ids, data }]),
      );
    }
  }

  // What comes while subscribers are being told waits, and is looked up together: an import is thousands of changes.
  const waiting: Change[] = [];
  let telling = Promise.resolve();
  async function tellWaiting() {
    for (const [table, changes] of Map.groupBy(waiting.splice(0), (change) => change.table)) {
      for (const channel of [...channels]) await tell(channel, table, changes);
    }
  }

  await sql.unsafe(ANNOUNCE_CHANGES);
  const listening = await sql.listen('changes', (change) => {
    if (channels.size === 0 || waiting.push(JSON.parse(change)) > 1) return;
    telling = telling.then(tellWaiting).catch((error: unknown) => console.error('[realtime]', error));
  });

  return async () => {
    for (const socket of sockets.clients) socket.terminate();
    await listening.unlisten();
    await telling;
  };
}
