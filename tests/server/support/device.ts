/**
 * Several devices in one process, each with the app's real repository, engine and client. What a browser would give
 * them (storage, files, clock, network) is looked up by who is asking.
 */
import { AsyncLocalStorage } from 'node:async_hooks';
import { randomUUID } from 'node:crypto';

import { WebSocket } from 'ws';

import { migrate } from '@/data/records/schema';
import type { Database } from '@/platform/database/database-types';
import type { BackendClient } from '@/sync/client/backend-client';
import { connect } from '@/sync/client/connect';
import { syncOnce } from '@/sync/engine/sync-once';
import { openNodeDatabase } from '@tests/node-database';

/** Stands between a device and the server; `send` lets the request through. */
export type Network = (
  request: { method: string; url: string; body?: unknown },
  send: () => Promise<Response>,
) => Promise<Response>;

export const ONLINE: Network = (_, send) => send();
export const OFFLINE: Network = () => Promise.reject(new TypeError('Failed to fetch'));

interface Surroundings {
  storage: Map<string, string>;
  /** By the address that shows them. */
  files: Map<string, Buffer>;
  /** What time it is; in truth, unless a test has its own. */
  clock: () => number;
  /** How far its clock is ahead. */
  skew: number;
  newId: () => string;
  network: Network;
  /** Who answers what the network lets through. */
  server: typeof fetch;
}

export interface Device extends Surroundings {
  db: Database;
  client: BackendClient;
  /** Whatever touches the client, the clock, preferences or files has to happen in here. */
  act<Result>(job: (device: Device) => PromiseLike<Result>): Promise<Result>;
  sync(): Promise<boolean>;
}

const current = new AsyncLocalStorage<Surroundings>();
const realFetch = fetch;
const realNow = Date.now;

export async function newDevice(
  server: { url: string; key: string },
  db = openNodeDatabase(),
): Promise<Device> {
  await migrate(db);
  const surroundings: Surroundings = {
    storage: new Map(),
    files: new Map(),
    clock: realNow,
    skew: 0,
    newId: randomUUID,
    network: ONLINE,
    server: realFetch,
  };
  const device: Device = Object.assign(surroundings, {
    db,
    client: current.run(surroundings, () => connect(server.url, server.key)),
    act: <Result>(job: (device: Device) => PromiseLike<Result>) =>
      current.run(surroundings, async () => await job(device)),
    sync: () => device.act(({ client }) => syncOnce(client, db)),
  });
  return device;
}

function here(): Surroundings {
  const surroundings = current.getStore();
  if (!surroundings) throw new Error('Outside of every device: use `act`');
  return surroundings;
}

function now(): number {
  const { clock, skew } = current.getStore() ?? { clock: realNow, skew: 0 };
  return clock() + skew;
}

const GLOBALS = {
  localStorage: {
    getItem: (key: string) => here().storage.get(key) ?? null,
    setItem: (key: string, value: string) => here().storage.set(key, value),
    removeItem: (key: string) => here().storage.delete(key),
  },
  caches: {
    open: async () => ({
      put: async (address: string, file: Response) =>
        here().files.set(address, Buffer.from(await file.arrayBuffer())),
      match: async (address: string) => {
        const file = here().files.get(address);
        return file && new Response(new Uint8Array(file));
      },
      delete: async (address: string) => here().files.delete(address),
    }),
  },
  fetch: (url: string, init?: RequestInit) => {
    const device = String(url).startsWith('http') ? current.getStore() : undefined;
    if (!device) return realFetch(url, init);
    const request = { method: init?.method ?? 'GET', url: String(url), body: init?.body };
    return device.network(request, () => device.server(url, init));
  },
  // Node's own may reuse another device's connection, and then tells of its events in that device's name.
  WebSocket,
  Date: new Proxy(Date, {
    construct: (RealDate, args, kind) => Reflect.construct(RealDate, args.length > 0 ? args : [now()], kind),
    get: (RealDate, name) => (name === 'now' ? now : Reflect.get(RealDate, name)),
  }),
};
for (const [name, value] of Object.entries(GLOBALS)) Object.defineProperty(globalThis, name, { value });
Object.defineProperty(crypto, 'randomUUID', { value: () => (current.getStore()?.newId ?? randomUUID)() });
Object.assign(navigator, { serviceWorker: { controller: true } });
