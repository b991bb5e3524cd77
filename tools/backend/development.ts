import { createHash } from 'node:crypto';
import { join } from 'node:path';

import { type LocalServer, type Mail, startLocalServer } from './local-server.ts';
import { IS_ROOT } from './postgres.ts';

const PROJECT = join(import.meta.dirname, '../..');

/** Root's Postgres runs as another user, who may have no way into the project. */
export const DATA_FOLDER = IS_ROOT
  ? `/var/lib/zelto-server/${createHash('sha256').update(PROJECT).digest('hex').slice(0, 12)}`
  : join(PROJECT, '.backend');

/** The server to try the app with: its data stays, and its mails appear in the terminal. */
export function startForDevelopment(): Promise<LocalServer> {
  const port = Number(process.env.BACKEND_PORT || 54321);
  return startLocalServer({ folder: DATA_FOLDER, port, onMail: print });
}

function print({ to, subject, link, code }: Mail): void {
  process.stdout.write(`\nMail to ${to}: ${subject}\n  link: ${link}\n  code: ${code}\n\n`);
}
