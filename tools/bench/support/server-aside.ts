/*
 * Runs the local server in a forked copy of this same module. The child starts the server and
 * sends its details as the first message, then any mails; the parent opens its own SQL client from
 * those details.
 */
import { fork } from 'node:child_process';
import { once } from 'node:events';
import postgres from 'postgres';

import { type LocalServer, type LocalServerOptions, startLocalServer } from '../../backend/local-server.ts';

/** The local server in a process of its own: in its client's, neither can work while the other does. */
export async function serverAside({ onMail }: LocalServerOptions = {}): Promise<LocalServer> {
  const server = fork(import.meta.filename);
  const [{ url, key, database }] = await once(server, 'message');
  server.on('message', onMail ?? (() => undefined));
  const sql = postgres({ ...database, onnotice: () => undefined });
  return {
    url,
    key,
    sql,
    async stop() {
      // Our client ends first; the disconnect then makes the child stop its server and exit.
      await sql.end();
      server.disconnect();
      await once(server, 'exit');
    },
  };
}

if (import.meta.main) {
  const server = await startLocalServer({ onMail: (mail) => process.send?.(mail) });
  const { host, port, user, pass, database } = server.sql.options;
  process.send?.({
    url: server.url,
    key: server.key,
    database: { host: host[0], port: port[0], user, pass, database },
  });
  process.once('disconnect', () => void server.stop().then(() => process.exit()));
}
