/** `npm start`: the app in a browser, and beside it the local server, unless the settings name another. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { parseEnv } from 'node:util';

import type { LocalServer } from './local-server.ts';

/** Those that Expo reads. */
const ENV_FILES = ['.env', '.env.local', '.env.development', '.env.development.local'];

/**
 * `some` below takes a value from any of these, so their order doesn't matter. The filter comes
 * first because `readFileSync` throws on a file that isn't there.
 */
const settings = [
  process.env,
  ...ENV_FILES.filter(existsSync).map((file) => parseEnv(readFileSync(file, 'utf8'))),
];
/**
 * An empty value counts as none, and the local server is still tried.
 */
const server = settings.some((values) => values.EXPO_PUBLIC_BACKEND_URL) ? null : await tryLocalServer();

const expo = createRequire(import.meta.url).resolve('expo/bin/cli');
/**
 * With no server, the spread of null adds nothing. With one, its two values come last and win over
 * those of `process.env`.
 */
const app = spawn(process.execPath, [expo, 'start', '--web', ...process.argv.slice(2)], {
  stdio: 'inherit',
  env: {
    ...process.env,
    ...(server && { EXPO_PUBLIC_BACKEND_URL: server.url, EXPO_PUBLIC_BACKEND_KEY: server.key }),
  },
});
// A handler replaces Node's own ending on a signal, so this process outlives the app and reaches
// `stop()` below.
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => app.kill(signal));
const [code] = await once(app, 'exit');
await server?.stop();
// The code is null when a signal ended the app, which then counts as success.
process.exit(code ?? 0);

async function tryLocalServer(): Promise<LocalServer | null> {
  try {
    // Imported inside the `try`, so that a module that fails to load also ends in the warning, and
    // the app still starts.
    const { startForDevelopment } = await import('./development.ts');
    const started = await startForDevelopment();
    process.stdout.write(`The local server runs at ${started.url}. Its mails appear here.\n`);
    return started;
  } catch (error) {
    const reason = (error instanceof Error ? error.message : String(error))
      .replace(/\s+/g, ' ')
      .slice(0, 200);
    console.warn(`The app starts without accounts, since the local server couldn't: ${reason}`);
    return null;
  }
}
