import { getRequestListener } from '@hono/node-server';
import { App, setExperimental } from '@supabase/lite';
import { createPostgresConnection } from '@supabase/lite/postgres';
import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import postgres, { type Sql } from 'postgres';

import { gateway } from './gateway.ts';
import { migrate } from './migrate.ts';
import { objectStore } from './object-store.ts';
import { IS_ROOT, startPostgres } from './postgres.ts';
import { serveRealtime } from './realtime.ts';
import { type Handler, signInService } from './sign-in.ts';

const PUBLIC_KEY = 'sb_publishable_local';

/** In milliseconds, for what clients ask. */
const LONGEST_STATEMENT = 8000;

// Lite prints, stack and all, each error of Postgres that it hands to a client. Refusals are everyday answers.
const printError = console.error;
console.error = (error: unknown, ...more: unknown[]) => {
  const refusal = error instanceof postgres.PostgresError && /^(2[23]|42501|42P01|P0001)/.test(error.code);
  if (!refusal) printError(error, ...more);
};

export interface Mail {
  to: string;
  subject: string;
  link: string;
  /** The six digits. */
  code: string;
}

export interface LocalServerOptions {
  /** Where its data outlives it. Without one, nothing does. */
  folder?: string;
  /** A free one, unless it is given. */
  port?: number;
  onMail?: (mail: Mail) => void;
}

export interface LocalServer {
  url: string;
  key: string;
  /** The database, past all policies. */
  sql: Sql;
  stop(): Promise<void>;
}

/** The family's server on this machine, for this machine only: our migrations on a real Postgres, behind Lite. */
export async function startLocalServer(options: LocalServerOptions = {}): Promise<LocalServer> {
  await using parts = new AsyncDisposableStack();
  // Clients close idle connections themselves. On a busy machine, where a test stands still for seconds, the server did so
  // just as the next request was sent.
  const server = createServer({ keepAliveTimeout: 0 }).listen(options.port ?? 0, '127.0.0.1');
  await once(server, 'listening');
  parts.defer(() => void server.close().closeAllConnections());
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  // Root's Postgres runs as another user, who may have no way into the folder that TMPDIR names.
  const folder = options.folder ?? mkdtempSync(join(IS_ROOT ? '/tmp' : tmpdir(), 'zelto-server-'));
  if (!options.folder) parts.defer(() => rmSync(folder, { recursive: true, force: true }));
  const { password, secret } = secretsIn(folder);
  const database = await startPostgres(folder, password, Boolean(options.folder));
  parts.defer(database.stop);

  const connection = connectTo(database.url, LONGEST_STATEMENT);
  parts.defer(() => connection.driver.end({ timeout: 1 }));
  // Migrations and tests may take their time.
  const sql = connectTo(database.url).driver;
  parts.defer(() => sql.end({ timeout: 1 }));
  const app = liteApp(connection, url, secret, options.onMail);
  app._storageAdapter = objectStore(join(folder, 'objects'));
  await app.ensureSystemSchema();
  await migrate(sql);
  await app.init();

  const lite: Handler = async (request) => app.fetch(request);
  const listener = getRequestListener(gateway(lite, signInService(lite, sql)), {
    overrideGlobalObjects: false,
  });
  server.on('request', listener);
  parts.defer(await serveRealtime(server, sql, secret));

  const running = parts.move();
  return { url, key: PUBLIC_KEY, sql, stop: () => running.disposeAsync() };
}

function secretsIn(folder: string): { password: string; secret: string } {
  const file = join(folder, 'secrets.json');
  if (!existsSync(file)) {
    const random = () => randomBytes(32).toString('hex');
    mkdirSync(folder, { recursive: true });
    writeFileSync(file, JSON.stringify({ password: random(), secret: random() }), { mode: 0o600 });
  }
  return JSON.parse(readFileSync(file, 'utf8'));
}

function connectTo(url: string, statement_timeout = 0) {
  const types = {
    // Lite hands over the JSON arguments of a procedure as text already.
    jsonb: {
      to: 3802,
      from: [3802],
      serialize: (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value)),
      parse: JSON.parse,
    },
    // As the hosted service writes times, microseconds and all.
    timestamptz: {
      to: 1184,
      from: [1184],
      serialize: (value: unknown) => (value instanceof Date ? value.toISOString() : value),
      parse: (text: string) => text.replace(' ', 'T').replace(/\+00$/, '+00:00'),
    },
  };
  const postgresOptions = { types, onnotice: () => undefined, connection: { statement_timeout } };
  const connection = createPostgresConnection({ url, postgresOptions });
  // Or Lite would grant everything to everybody at its first request, and so undo the migrations' grants.
  Object.assign(connection, { rlsState: 'active' });
  return connection;
}

function liteApp(
  connection: ReturnType<typeof connectTo>,
  url: string,
  secret: string,
  onMail: LocalServerOptions['onMail'],
) {
  const email = {
    async send({ to, subject, text = '' }: { to: string; subject: string; text?: string }) {
      const link = /http\S+/.exec(text)?.[0] ?? '';
      onMail?.({ to, subject, link, code: /\b\d{6}\b/.exec(text.replace(link, ''))?.[0] ?? '' });
    },
  };
  setExperimental('storage', true);
  return new App({
    connection,
    api: { external_url: url, max_rows: 1000 },
    storage: { enabled: true },
    auth: {
      enabled: true,
      jwt_secret: secret,
      publishable_key: PUBLIC_KEY,
      site_url: url,
      minimum_password_length: 8,
      email: { enable_confirmations: true, max_frequency: '1s' },
    },
    options: { server: { admin: false }, drivers: { email } },
  });
}
