/** A line on which a large request runs out of time. Its time passes on the device's clock, not on ours. */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { after, test } from 'node:test';

import { importEntries } from '@/data/records/entries';
import { changeRows } from '@/data/records/write-row';
import { waitsForLine } from '@/sync/background-runs';
import { PATIENCE } from '@/sync/client/timed-fetch';
import { changedDespite } from '@/sync/engine/sync-once';
import { isLost } from '@/sync/sync-errors';

import { startBackend } from '../browser/support/start-backend.ts';
import { type Device, OFFLINE, ONLINE } from './support/device';
import { attachPhoto, filesOf, log, newFamily, notesOf } from './support/family';

const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());

/** In kilobits a second. Gives the requests that ran out of time, and grows with them. */
function slowDown(device: Device, speed: number): string[] {
  // The caller gets this same array before any request has run, so it has to be read after the
  // sync and not copied earlier.
  const timeouts: string[] = [];
  const pass = (text: string, request: string) => {
    // Bits divided by kilobits a second give milliseconds: 80,000 bytes at 64 kbit/s are 640,000 /
    // 64 = 10,000 ms.
    const time = (Buffer.byteLength(text) * 8) / speed;
    // A request that is given up costs the whole of PATIENCE and no more, however large it was.
    device.skew += Math.min(time, PATIENCE);
    if (time <= PATIENCE) return;
    timeouts.push(request);
    throw new Error('Network timeout');
  };
  device.network = async ({ method, url, body }, send) => {
    const request = `${method} ${new URL(url).pathname}`;
    // The body is charged before `send`, so a request too large for the line never reaches the
    // server. No body costs no time.
    pass(String(body ?? ''), request);
    const response = await send();
    // By now the server has done its work, and only its answer can be lost. The clone is read
    // because a body can be read only once and the client still needs the original.
    pass(await response.clone().text(), request);
    return response;
  };
  return timeouts;
}

function importSleeps(device: Device, babyId: string, length: number) {
  const sleep = {
    kind: 'sleep',
    data: {},
    startedAt: new Date(),
    endedAt: new Date(),
    note: 'asleep',
  } as const;
  // Entries differ in nothing but their id, so the expected notes are one text repeated.
  const rows = Array.from({ length }, () => ({ ...sleep, id: randomUUID() }));
  return device.act(({ db }) => importEntries(db, babyId, rows));
}

for (const [length, speed] of [
  [1000, 64],
  [50, 2],
] as const) {
  test(`${length} offline entries cross a line of ${speed} kbit/s, each way after one timeout`, async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    await importSleeps(mom, babyId, length);
    const [momsTimeouts, dadsTimeouts] = [slowDown(mom, speed), slowDown(dad, speed)];
    await mom.sync();
    await dad.sync();
    assert.deepEqual(await notesOf(dad), Array(length).fill('asleep'));
    // Exactly one entry in the list means that the first request was too large and that those
    // after it fitted.
    assert.deepEqual(momsTimeouts, ['POST /rest/v1/entries']);
    assert.deepEqual(dadsTimeouts, ['GET /rest/v1/entries']);
  });
}

test('a change of the whole diary isn’t sent row by row, though the line carries few at a time', async () => {
  const { mom, dad, babyId } = await newFamily(backend);
  await importSleeps(mom, babyId, 600);
  await mom.sync();
  await mom.act(({ db }) => changeRows(db, 'entries', { note: 'awake' }, 'baby_id = ?', babyId));
  slowDown(mom, 64);
  // The slow network is kept and wrapped, so the count takes in requests that time out as well.
  const slow = mom.network;
  let requests = 0;
  mom.network = (request, send) => {
    requests++;
    return slow(request, send);
  };
  await mom.sync();
  await dad.sync();
  assert.deepEqual(await notesOf(dad), Array(600).fill('awake'));
  // Row by row it would take at least 600 requests; fewer than 60 means that more than ten rows
  // share a request on average.
  assert.ok(requests < 60, `${requests} requests`);
});

test('what others wrote arrives, though nothing can be sent', async () => {
  const { mom, dad, babyId } = await newFamily(backend);
  await log(dad, babyId, 'from dad');
  await dad.sync();
  await log(mom, babyId, 'from mom');
  // Only sending entries fails; reading them and everything else still reaches the server.
  mom.network = (request, send) =>
    (/POST .*entries/.test(`${request.method} ${request.url}`) ? OFFLINE : ONLINE)(request, send);
  // The one error has to tell both things: the line was lost, and the diary changed all the same.
  await assert.rejects(mom.sync(), (error) => changedDespite(error) && isLost(error));
  assert.deepEqual(await notesOf(mom), ['from dad', 'from mom*']);
});

test('what was pressed without a line has the closed phone look for one, and photos don’t', async () => {
  const { mom, dad, babyId } = await newFamily(backend);
  const waiting = () => Promise.all([mom, dad].map((device) => device.act(waitsForLine)));
  const entryId = await log(mom, babyId, 'pressed');
  mom.network = dad.network = OFFLINE;
  for (const device of [mom, dad]) await assert.rejects(device.sync(), isLost);
  assert.deepEqual(await waiting(), [true, false]);

  // With only storage out of reach, the entry pressed earlier gets through in this sync and the
  // photo alone stays behind, so nobody waits for a line any more.
  mom.network = (request, send) => (request.url.includes('/storage/') ? OFFLINE : ONLINE)(request, send);
  await attachPhoto(mom, entryId);
  await assert.rejects(mom.sync(), isLost);
  assert.deepEqual(await waiting(), [false, false]);
});

test('photos that take long are sent and fetched in several runs, so that what others log needn’t wait', async () => {
  const { mom, dad, babyId } = await newFamily(backend);
  const entryId = await log(mom, babyId, 'entry');
  for (const picture of ['a', 'b', 'c']) await attachPhoto(mom, entryId, picture);
  mom.network = dad.network = (request, send) => {
    // The assignment gives both devices dad's new skew, so their clocks stay equal whoever sends
    // or fetches. Each photo takes 20 seconds.
    if (/POST .*object\/photos|GET .*token=/.test(`${request.method} ${request.url}`))
      mom.skew = dad.skew += 20_000;
    return send();
  };
  // A function, as the table has to be asked anew after each run.
  const sent = () => sql`select from storage.objects where name like ${`${babyId}/%`}`;
  await mom.sync();
  // Two photos have used up 40 seconds of the device's clock, and the third is left to the next
  // run.
  assert.equal((await sent()).length, 2);
  await mom.sync();
  assert.equal((await sent()).length, 3);
  await dad.sync();
  assert.equal(filesOf(dad).length, 2);
  await dad.sync();
  assert.deepEqual(filesOf(dad), ['a', 'b', 'c']);
});
