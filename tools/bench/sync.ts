/**
 * Times the exchange of a diary of three years with the local server: beside the bare client's requests for the same
 * rows, beside a diary of a week, and among a thousand other families.
 */
import assert from 'node:assert/strict';
import { setImmediate } from 'node:timers/promises';

import { MINUTE } from '@/data/time/dates';
import type { Connection, SqlValue } from '@/platform/database/database-types';
import { queuedDatabase } from '@/platform/database/queued-database';
import type { ServerRow } from '@/sync/client/server-schema';
import { claimDiary } from '@/sync/engine/family-data';
import { pushTable } from '@/sync/engine/push';
import { startRun } from '@/sync/engine/run';
import { BABIES, ENTRIES, type LocalRow, toServer } from '@/sync/engine/tables';
import { dataOf } from '@/sync/sync-errors';
import { nodeConnection } from '@tests/node-database';

import { type Backend, startBackend } from '../../tests/browser/support/start-backend.ts';
import { type Device, newDevice } from '../../tests/server/support/device';
import { foundFamily, newUser, signIn, type User } from '../../tests/server/support/family';
import { fullDiary, newDiary, THREE_YEARS } from './support/diaries';
import { compare, median, printHeads, printRatio, timeOf } from './support/measure';
import { serverAside } from './support/server-aside.ts';

/**
 * Rows in one request, for the bare push and the bare pull alike.
 */
const PAGE = 500;
const ROUNDS = 3;
/**
 * An odd number has a true middle: of 41 sorted times the median is the one at index 20, with 20
 * on either side.
 */
const QUIET_ROUNDS = 41;

let diaries = 0;

/** Somebody whose baby is on the server, and whose entries are about to be. */
async function newParent(backend: Backend, days: number): Promise<User> {
  // The counter gives each diary a file of its own, as all of them share one folder.
  const { db, babyId } = await fullDiary(`${++diaries}.db`, days);
  // The sample diaries all have the same ids, and photos without files.
  await db.exec('DELETE FROM photos');
  // Puts the last four characters of the baby's id in place of the first four: with a baby ending
  // in 1f3c, 00001234 becomes 1f3c1234. Without it, two families on one server would send the same
  // ids.
  await db.run('UPDATE entries SET id = ? || substr(id, 5)', babyId.slice(-4));
  const parent = await newUser(backend, db);
  await foundFamily(parent);
  await parent.act(async ({ client }) => pushTable(await startRun(client, db), BABIES));
  return parent;
}

async function barePush({ client }: Device, rows: Record<string, unknown>[]): Promise<void> {
  // One request after the other: 1,100 rows go as 0 to 499, 500 to 999 and 1,000 to 1,099.
  for (let at = 0; at < rows.length; at += PAGE) {
    dataOf(
      await client
        .from('entries')
        .upsert(rows.slice(at, at + PAGE))
        .select('id, created_by, updated_by'),
    );
  }
}

async function barePull({ client }: Device): Promise<void> {
  let page: ServerRow[] = [];
  do {
    const request = client.from('entries').select().order('server_updated_at').order('id').limit(PAGE);
    // The last row of the page before is where the next one begins; the first time there is none,
    // and no filter is set. Rows can share a time, so the id decides among them: with the time
    // alone, some would be skipped or read twice at the edge of a page. The filters change the
    // request in place, which is why their result isn't kept.
    const { id, server_updated_at: at } = page.at(-1) ?? {};
    if (at) request.gte('server_updated_at', at).or(`server_updated_at.gt."${at}",id.gt.${id}`);
    // A page that isn't full is the last. With exactly 1,000 rows a third request comes back empty
    // and ends the loop.
    page = dataOf(await request);
  } while (page.length === PAGE);
}

/** Answers in a later turn, as the phone's library does: else no request could leave while a page is stored. */
function inLaterTurns({ exec, run, all }: Connection): Connection {
  return {
    exec: (sql) => setImmediate().then(() => exec(sql)),
    run: (sql, params) => setImmediate().then(() => run(sql, params)),
    all: <Row>(sql: string, params: SqlValue[]) => setImmediate().then(() => all<Row>(sql, params)),
  };
}

/**
 * Each call starts with a new database and a new device, since a pull is the first only once.
 * Signing in and claiming the diary stay outside of the measured time, and the count afterwards
 * makes sure that a pull which left entries out can't pass for a fast one.
 */
async function timeFirstPull(backend: Backend, parent: User, entries: number): Promise<number> {
  const { sqlite } = await newDiary(`${++diaries}.db`);
  const device = await newDevice(backend, queuedDatabase(inLaterTurns(nodeConnection(sqlite))));
  await signIn(device, parent.email);
  await device.act(({ db }) => claimDiary(db, parent.id));
  const time = await timeOf(device.sync);
  assert.deepEqual(await device.db.first('SELECT count(*) AS entries FROM entries'), { entries });
  return time;
}

/** Until the overlap has been read for the last time. */
async function settle(device: Device): Promise<void> {
  // The skew is added to and not taken back, so the passes timed later run with it too.
  await device.sync();
  device.skew += MINUTE;
  await device.sync();
}

/** A thousand families with 400 entries and 100 photos each, all newer than ours. */
async function addOtherFamilies({ sql }: Backend): Promise<void> {
  // In the replica role ordinary triggers and foreign key checks don't run, so the given times
  // stay as they are and owners need no user behind them. One id serves as family, owner and baby.
  // The cross join makes 1,000 × 400 = 400,000 entries, and clock_timestamp() moves on within the
  // transaction, where now() would give all rows the same time.
  await sql.begin((tx) =>
    tx.unsafe(`
      set local session_replication_role = replica;
      create temporary table others on commit drop as select gen_random_uuid() as id from generate_series(1, 1000);
      insert into families (id, name) select id, 'Other' from others;
      insert into family_members (family_id, user_id, role) select id, id, 'owner' from others;
      insert into babies (id, family_id, name, birth_date, created_at, updated_at)
        select id, id, 'Other', now(), now(), now() from others;
      insert into entries (id, baby_id, kind, started_at, created_at, updated_at, server_updated_at)
        select gen_random_uuid(), id, 'sleep', now(), now(), now(), clock_timestamp()
        from generate_series(1, 400), others;
      insert into photos (id, entry_id, baby_id, storage_path, created_at, updated_at, server_updated_at)
        select id, id, baby_id, baby_id || '/' || id || '.jpg', now(), now(), clock_timestamp()
        from entries where baby_id in (select id from others) limit 100000`),
  );
}

const [alone, crowded] = await Promise.all([startBackend(serverAside), startBackend(serverAside)]);
const parent = await newParent(alone, THREE_YEARS);
/**
 * Converted ahead of time, so the bare push is timed for its requests alone.
 */
const rows = (await parent.db.all<LocalRow>('SELECT * FROM entries')).map((row) => toServer(ENTRIES, row));

const parentInCrowd = await newParent(crowded, THREE_YEARS);
// Has to come before the other families are added, for their rows to be newer than ours.
await settle(parentInCrowd);
await addOtherFamilies(crowded);
await crowded.sql`vacuum analyze`;

// They take turns, so that whatever else the machine does slows all.
const times = { push: [0], barePush: [0], pull: [0], barePull: [0], crowdedPull: [0] };
for (let round = 0; round < ROUNDS; round++) {
  // Both pushes start from an empty table, so that each inserts its rows and neither updates what
  // the other left.
  await alone.sql`truncate entries cascade`;
  // Setting by index replaces the 0 that each list starts with, which would otherwise count in the
  // median.
  times.barePush[round] = await timeOf(() => parent.act((device) => barePush(device, rows)));
  await alone.sql`truncate entries cascade`;
  // Puts the local entries back to how they were before any push; otherwise later rounds would
  // have nothing to send.
  await parent.db.run('UPDATE entries SET dirty = 1, created_by = NULL, updated_by = NULL');
  await parent.db.run('DELETE FROM server_states');
  times.push[round] = await timeOf(() =>
    parent.act(async ({ client, db }) => pushTable(await startRun(client, db), ENTRIES)),
  );
  // The table has just been filled anew: this refreshes the statistics the planner goes by before
  // the pulls are timed.
  await alone.sql`vacuum analyze`;
  times.barePull[round] = await timeOf(() => parent.act(barePull));
  times.pull[round] = await timeFirstPull(alone, parent, rows.length);
  times.crowdedPull[round] = await timeFirstPull(crowded, parentInCrowd, rows.length);
}
printHeads('bare');
printRatio(`first push of ${rows.length} entries`, median(times.push), median(times.barePush), 2);
printRatio(`first pull of ${rows.length} entries`, median(times.pull), median(times.barePull), 2);

// The last round pushed all entries again, and a pass would still have them to read.
await settle(parent);
printHeads('alone');
printRatio('first pull, among 1,000 families', median(times.crowdedPull), median(times.pull), 1.5);
await compare(
  'a pass with nothing to do, among 1,000 families',
  QUIET_ROUNDS,
  parentInCrowd.sync,
  parent.sync,
);

/**
 * Joins the server only now, so that the first pulls above ran without its rows.
 */
const beginner = await newParent(alone, 7);
await settle(beginner);
printHeads('a week');
await compare('a pass with nothing to do, after three years', QUIET_ROUNDS, parent.sync, beginner.sync);

await Promise.all([alone.stop(), crowded.stop()]);
// Ends the process even if something still keeps it alive, and sets off the removal of the
// diaries' folder.
process.exit();
