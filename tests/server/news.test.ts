/*
 * Phones with databases of their own sync against one running backend, and the tests check what a
 * pass asks for and what it brings. A pass begins by asking which tables have news, sending its
 * cursors and known memberships, and then reads no other tables. Requests are watched by replacing
 * a device's network function, and the server's own view comes from direct SQL. The backend is
 * shared, so each test makes new users or families. Later tests cover the live channel, a pass
 * that works without it, and how a pass behaves on a queued database.
 */
import assert from 'node:assert/strict';
import { DatabaseSync } from 'node:sqlite';
import { after, test } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';

import { saveDayNote } from '@/data/records/day-notes';
import { queuedDatabase } from '@/platform/database/queued-database';
import { activeFamilyOf } from '@/sync/account/account-state';
import { SYNCED_TABLES } from '@/sync/engine/tables';
import { openFamilyChannel } from '@/sync/passes/family-channel';
import { dataOf } from '@/sync/sync-errors';
import { nodeConnection } from '@tests/node-database';

import { startBackend } from '../browser/support/start-backend.ts';
import { until } from '../browser/support/until.ts';
import { openAccount } from './support/account';
import type { Device } from './support/device';
import { attachPhoto, log, newFamily, newUser, type User } from './support/family';

const backend = await startBackend();
after(() => backend.stop());

test('one question tells which tables have news for a phone, and nothing of other families', async () => {
  const { sql } = backend;
  const { mom, babyId, familyId } = await newFamily(backend);
  const stranger = await newUser(backend);
  const [membership] = await sql`select id from family_members where user_id = ${mom.id}`;
  // Read anew at each call of news. While it is empty, whatever the user may read counts as news;
  // receive fills it table by table.
  const cursors: Record<string, { at: string; id: string }> = {};
  const news = (user: Device, memberships: string[]) =>
    user.act(async ({ client }) =>
      dataOf(await client.rpc('tables_with_news', { p_cursors: cursors, p_memberships: memberships })).sort(),
    );

  const entryId = await log(mom, babyId, 'nap');
  await attachPhoto(mom, entryId);
  await mom.act(({ db }) => saveDayNote(db, babyId, '2025-06-02', 'First smile'));
  await mom.sync();
  // A piece of SQL with two parameters, put into the inserts below as created_at and updated_at.
  const times = sql`${new Date().toISOString()}, ${new Date().toISOString()}`;
  // Foods, shopping checks and meal plans are filled by SQL, because the phone's steps above don't
  // touch them. A synced table without a row would be missing from the first answer.
  await sql`insert into foods (id, family_id, created_at, updated_at) values (gen_random_uuid(), ${familyId}, ${times})`;
  await sql`insert into shopping_checks (id, family_id, week, item, created_at, updated_at)
            values (gen_random_uuid(), ${familyId}, '2025-06-02', 'egg', ${times})`;
  await sql`insert into meal_plans (id, baby_id, day, meal, created_at, updated_at)
            values (gen_random_uuid(), ${babyId}, '2025-06-02', 'lunch', ${times})`;

  const all = SYNCED_TABLES.map(({ name }) => name).sort();
  // No membership is passed as known, so family_members is news too. With mom's own id passed
  // further down, it drops out.
  assert.deepEqual(await news(mom, []), [...all, 'family_members'].sort());
  assert.deepEqual(await news(stranger, []), []);

  // Moves the cursor of a table to its row, as if a phone had just received it. It takes whichever
  // row comes first, so it counts on one row per table.
  const receive = async (name: string) => {
    const [last] = await sql`select id, server_updated_at as at from ${sql(name)}`;
    cursors[name] = { at: last?.at, id: last?.id };
  };
  for (const name of all) await receive(name);
  assert.deepEqual(await news(mom, [membership?.id]), []);
  for (const name of all) {
    // The cursor holds server_updated_at, while this sets updated_at: the server has to stamp the
    // row again for the table to be news. The cursor then moves on, which leaves the next table
    // alone in its answer.
    await sql`update ${sql(name)} set updated_at = updated_at + interval '1 minute'`;
    assert.deepEqual(await news(mom, [membership?.id]), [name]);
    await receive(name);
  }
});

test('a pass with nothing to do is one question, and one with news asks only for the tables that have them', async () => {
  const { mom, dad, babyId } = await newFamily(backend);
  // Runs one pass and lists its requests without their query, so that a read of entries becomes
  // "GET entries" whatever its filters are. Each call starts a new list.
  const requests = async (device: Device) => {
    const seen: string[] = [];
    device.network = ({ method, url }, send) => {
      seen.push(`${method} ${new URL(url).pathname.replace('/rest/v1/', '')}`);
      return send();
    };
    const changed = await device.sync();
    return { seen, changed };
  };
  const [question, entries] = ['POST rpc/tables_with_news', 'GET entries'];
  const nothing = { seen: [question], changed: false };

  // Brings in what newFamily left on the server; without it the pass below would not be idle.
  await mom.sync();
  assert.deepEqual(await requests(mom), nothing);
  await log(mom, babyId, 'nap');
  await mom.act(({ db }) => saveDayNote(db, babyId, '2025-06-02', 'First smile'));
  const sent = [question, 'POST entries', 'POST day_notes'];
  assert.deepEqual(await requests(mom), { seen: sent, changed: true });
  // What was sent comes back once, and nobody's screens are drawn again for it.
  assert.deepEqual(await requests(mom), { seen: [question, entries, 'GET day_notes'], changed: false });
  assert.deepEqual(await requests(mom), nothing);

  // Dad's nap is new to mom's phone, so the same two requests now end in changed: true, unlike the
  // return of her own rows above.
  await log(dad, babyId, 'nap');
  await dad.sync();
  assert.deepEqual(await requests(mom), { seen: [question, entries], changed: true });
  assert.deepEqual(await requests(mom), nothing);
});

test('a family’s channel is silent about what strangers delete', async () => {
  const { mom, dad, babyId, familyId } = await newFamily(backend);
  const other = await newFamily(backend);
  const heard: string[] = [];
  // Resolves once the channel is open, so that no deletion below can come before anybody listens.
  // What it gives back is the function that closes the channel.
  const close = await mom.act(
    ({ client }) =>
      new Promise<() => void>((resolve) => {
        const close = openFamilyChannel(client, familyId, {
          onOpen: () => resolve(close),
          onLost() {},
          onDiaryChange: () => heard.push('diary'),
          onMembersChange: (goneId) => heard.push(goneId ?? 'members'),
        });
      }),
  );
  const membershipOf = async ({ id }: User): Promise<string> => {
    const [row] = await backend.sql`select id from family_members where user_id = ${id}`;
    return row?.id;
  };
  // Read before the deletions, after which the rows could no longer be asked for their ids.
  const [gone, stranger] = [await membershipOf(dad), await membershipOf(other.dad)];
  await backend.sql`delete from families where id = ${other.familyId}`;
  await log(dad, babyId, 'nap');
  await dad.sync();
  // Deleted last, as a mark of the end: once this id is heard, what was sent before it has arrived
  // too.
  await backend.sql`delete from family_members where id = ${gone}`;
  while (heard.at(-1) !== gone) await sleep(10);
  close();
  // The stranger's membership is heard of, and compared with those that are known.
  assert.deepEqual(
    heard.filter((what) => what === 'diary' || what === stranger),
    [stranger, 'diary'],
  );
});

test('without a channel a pass still finds out what its user may do', async (t) => {
  const { dad } = await newFamily(backend);
  const account = await openAccount(backend, dad);
  t.after(account.stop);
  // Undefined until a family is active, so the first wait also covers the opening of the account.
  const mayWrite = async () => activeFamilyOf(account.store.get())?.canWrite;
  await until(mayWrite, true);
  await dad.act(async () => {
    const { requireBackend } = await import('@/sync/account/require-backend');
    const { realtime } = await requireBackend();
    // The mock comes before the disconnect, or the client could connect again in between. With the
    // channel gone, the change made by SQL below has to reach the phone through the pass.
    t.mock.method(realtime, 'connect', () => undefined);
    await realtime.disconnect();
  });
  await backend.sql`update family_members set can_write = false where user_id = ${dad.id}`;
  await dad.act(async () => account.syncNow());
  await until(mayWrite, false);
});

test('a pass takes no question of its own for a step of a press, after which it would wait', async () => {
  let waits = 0;
  const connection = nodeConnection(new DatabaseSync(':memory:'));
  // The second argument counts the waits that the queue asks for.
  const user = await newUser(
    backend,
    queuedDatabase(connection, async () => void waits++),
  );
  await sleep(100);
  // Setting up the user may have waited as well; the count starts again so that it covers the pass
  // alone.
  waits = 0;
  await user.sync();
  assert.equal(waits, 0);
});
