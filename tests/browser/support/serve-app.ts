import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';

const TYPES: Record<string, string> = {
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.css': 'text/css',
  '.wasm': 'application/wasm',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.ico': 'image/x-icon',
};

export interface AppServer {
  address: string;
  close(): void;
}

export interface BackendSettings {
  url: string;
  key: string;
}

/** What a build without a server has made of the two settings in `build-settings.ts`. */
const NO_BACKEND = 'backendUrl:null,backendKey:null';

/** The script as a build for this server would have it, so that one build serves all flows. */
function builtFor({ url, key }: BackendSettings, script: Buffer): string {
  return String(script).replace(NO_BACKEND, `backendUrl:"${url}",backendKey:"${key}"`);
}

/** Serves a built web app; every address that isn't a file is the app itself, which knows its own routes. */
export async function serveApp(folder: string, backend?: BackendSettings): Promise<AppServer> {
  const server = createServer(async (request, response) => {
    const path = normalize(decodeURIComponent(new URL(request.url ?? '/', 'http://app').pathname));
    const file = extname(path) ? path : 'index.html';
    try {
      const content = await readFile(join(folder, file));
      response.writeHead(200, { 'content-type': TYPES[extname(file)] ?? 'application/octet-stream' });
      response.end(backend && extname(file) === '.js' ? builtFor(backend, content) : content);
    } catch {
      response.writeHead(404).end();
    }
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const { port } = server.address() as AddressInfo;
  return { address: `http://127.0.0.1:${port}`, close: () => server.close() };
}
