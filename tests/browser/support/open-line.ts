import { once } from 'node:events';
import { type AddressInfo, connect, createServer, type Socket } from 'node:net';

import type { BackendSettings } from './serve-app.ts';

export interface Line extends BackendSettings {
  /** `silent` takes every request and never answers. A change breaks the connections that are open. */
  set(state: 'up' | 'down' | 'silent'): void;
  close(): void;
}

/** One phone's way to the server. The browser's own offline mode would also keep it from fetching the app's screens. */
export async function openLine({ url, key }: BackendSettings): Promise<Line> {
  const sockets = new Set<Socket>();
  let state: Parameters<Line['set']>[0] = 'up';

  function hold(socket: Socket): Socket {
    sockets.add(socket);
    return socket.on('error', () => undefined).on('close', () => sockets.delete(socket));
  }

  const server = createServer((phone) => {
    hold(phone);
    if (state === 'down') phone.destroy();
    if (state === 'up') phone.pipe(hold(connect(Number(new URL(url).port), '127.0.0.1'))).pipe(phone);
  }).listen(0, '127.0.0.1');
  await once(server, 'listening');

  function set(next: typeof state) {
    state = next;
    for (const socket of sockets) socket.destroy();
  }

  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    key,
    set,
    close() {
      set('down');
      server.close();
    },
  };
}
