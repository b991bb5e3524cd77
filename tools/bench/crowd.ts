/**
 * The server of 100,000 families beside one that has a single family: what a phone does, and all that a stranger may try,
 * has to cost the same on both.
 */
import { randomUUID } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';

import { DAY } from '@/data/time/dates';
import type { BackendClient } from '@/sync/client/backend-client';
import { claimDiary } from '@/sync/engine/family-data';
import { SYNCED_TABLES } from '@/sync/engine/tables';

import { type Backend, startBackend } from '../../tests/browser/support/start-backend.ts';
import { newDevice } from '../../tests/server/support/device';
import { log, newFamily, newUser, signIn } from '../../tests/server/support/family';
import { compare, printHeads, printLimit } from './support/measure';

/**
 * This is also the unit of the scan count at the end, so a full read of a table with one row per
 * family counts as about 1.
 */
const CROWD = 100_000;
const ROUNDS = 15;
const ENTRIES = 500;

/** With 1,000,000 entries and 200,000 photos; whatever else a family or a phone has, each has once. */
async function addCrowd({ sql }: Backend): Promise<void> {
  // One transaction holds it all, because both the replication role and the temporary table last
  // only until the commit. In the replica role ordinary triggers and foreign key checks don't
  // fire, so the bulk rows go in as written and nothing is derived from them. A crowd id serves at
  // once as user, family, baby and most other ids, which ties the rows together without a join.
  // now() stands still within a transaction while clock_timestamp() moves on, so server_updated_at
  // differs from row to row as it would after real syncs.
  await sql.begin((tx) =>
    tx.unsafe(`
      set local session_replication_role = replica;
      create temporary table crowd on commit drop as select gen_random_uuid() as id from generate_series(1, ${CROWD});
      insert into auth.users (id, email, email_confirmed_at) select id, id || '@example.org', now() from crowd;
      insert into profiles (id) select id from crowd;
      insert into families (id, name, created_by) select id, 'Other', id from crowd;
      insert into family_members (family_id, user_id, role) select id, id, 'owner' from crowd;
      insert into family_invites (family_id, created_by, email, expires_at)
        select id, id, id || '@example.org', now() + interval '1 day' from crowd;
      insert into push_devices (token, user_id, platform, lang) select id, id, 'android', 'es' from crowd;
      insert into babies (id, family_id, name, birth_date, created_at, updated_at)
        select id, id, 'Other', now(), now(), now() from crowd;
      insert into private.reserved_ids select gen_random_uuid(), id from crowd, generate_series(1, 5);
      insert into entries (id, baby_id, kind, started_at, created_at, updated_at, server_updated_at)
        select gen_random_uuid(), id, 'sleep', now(), now(), now(), clock_timestamp() from generate_series(1, 10), crowd;
      insert into photos (id, entry_id, baby_id, storage_path, created_at, updated_at, server_updated_at)
        select photo, id, id, id || '/' || photo || '.jpg', now(), now(), clock_timestamp()
        from (select id, gen_random_uuid() as photo from generate_series(1, 2), crowd) as taken;
      insert into storage.objects (id, bucket_id, name) select id, 'photos', storage_path from photos;
      insert into foods (id, family_id, created_at, updated_at) select id, id, now(), now() from crowd;
      insert into shopping_checks (id, family_id, week, item, created_at, updated_at)
        select id, id, now(), 'egg', now(), now() from crowd;
      insert into meal_plans (id, baby_id, day, meal, created_at, updated_at)
        select id, id, now(), 'lunch', now(), now() from crowd;
      insert into day_notes (id, baby_id, day, created_at, updated_at) select id, id, now(), now(), now() from crowd;
      insert into private.pings (install, platform, version, locale, first_day, device, screens, events)
        select id, 'android', '1', 'es', now(), 'device', '{}', '{}' from crowd`),
  );
}

/**
 * No row has this fresh id, so a filter of "not equal to it" lets every row with an id through.
 * That is how the update and the delete below aim at whole tables.
 */
const ID = randomUUID();
/**
 * Photos lie in a folder named after their baby, as in uploadPhoto below, and this folder belongs
 * to no baby.
 */
const NOBODYS = `${ID}/${ID}.jpg`;
const NOW = new Date().toISOString();
const bucket = (client: BackendClient) => client.storage.from('photos');
/**
 * The synced tables alone would leave out families, members and profiles, which a stranger can ask
 * for just as well.
 */
const TABLES = [...SYNCED_TABLES.map(({ name }) => name), 'families', 'family_members', 'profiles'] as const;

/** What no app would ask for is among them, such as everything at once. */
const ATTEMPTS: Record<string, (client: BackendClient) => PromiseLike<unknown>> = {
  'counts all rows': (client) =>
    Promise.all(TABLES.map((table) => client.from(table).select('*', { count: 'exact' }))),
  'looks for the newest rows': (client) =>
    Promise.all(
      SYNCED_TABLES.map(({ name }) =>
        client.from(name).select().order('server_updated_at', { ascending: false }),
      ),
    ),
  'changes all entries': (client) =>
    client.from('entries').update({ note: '', updated_at: NOW }).neq('id', ID),
  'removes all members': (client) => client.from('family_members').delete().neq('id', ID),
  'reads all invites': (client) => client.from('family_invites').select(),
  'reads all push devices': (client) => client.from('push_devices').select(),
  'lists the bucket': (client) => bucket(client).list(''),
  'searches the bucket': (client) => bucket(client).list('', { search: 'a' }),
  'asks for a photo': (client) => bucket(client).createSignedUrl(NOBODYS, 60),
  'uploads a photo to nobody': (client) =>
    bucket(client).upload(NOBODYS, new Blob(['x'], { type: 'image/jpeg' })),
  'removes a photo': (client) => bucket(client).remove([NOBODYS]),
  'guesses a code': (client) => client.rpc('accept_family_invite', { p_code: 'ABCD2345' }),
  'asks for invites': (client) => client.rpc('my_family_invites'),
  'asks for news': (client) => client.rpc('tables_with_news', { p_cursors: {}, p_memberships: [] }),
  'asks for their photos': (client) => client.rpc('account_photo_paths'),
  'founds a family': (client) => client.from('families').insert({ name: 'x'.repeat(501) }),
  'sends a ping': (client) =>
    client.rpc('app_ping', {
      p_install: randomUUID(),
      p_platform: 'android',
      p_version: '1',
      p_ota: null,
      p_locale: 'es',
      p_first_day: NOW,
      p_screens: {},
      p_device: 'device',
      p_events: {},
      p_state: null,
    }),
};

/**
 * Runs once for each server, so that both hold the same family, the same number of entries and the
 * same spare accounts. What it returns are the operations to time, bound to that server.
 */
async function prepare(backend: Backend) {
  const { mom, babyId } = await newFamily(backend);
  for (let entry = 0; entry < ENTRIES; entry++) await log(mom, babyId, 'nap');
  // The first pass sends the logged entries. The second runs with the skew a day further on, so
  // that whatever the change of day sets off is done before quietPass is timed.
  await mom.sync();
  mom.skew += DAY;
  await mom.sync();
  const stranger = await newUser(backend);
  // An account can be deleted only once, so each round needs one of its own, made here where its
  // sign-up isn't timed.
  const leavers = await Promise.all(Array.from({ length: ROUNDS }, () => newUser(backend)));
  return {
    backend,
    stranger,
    quietPass: mom.sync,
    // Every call leaves one more entry behind. Both servers are asked for the same number of
    // rounds, so their diaries stay equally long.
    async quickLog() {
      await log(mom, babyId, 'nap');
      await mom.sync();
    },
    // A new device each time, since one that has synced before would fetch only what is new. The
    // diary is claimed for mom's account after signing in and before the sync.
    async firstPull() {
      const device = await newDevice(backend);
      await signIn(device, mom.email);
      await device.act(({ db }) => claimDiary(db, mom.id));
      await device.sync();
    },
    // The random name keeps a round from meeting the file of an earlier one.
    uploadPhoto: () =>
      mom.act(({ client }) =>
        bucket(client).upload(`${babyId}/${randomUUID()}.jpg`, new Blob(['x'], { type: 'image/jpeg' })),
      ),
    // Takes one account off the list per call. Once the list is empty it does nothing and gives
    // undefined.
    deleteAccount: () => leavers.pop()?.act(({ client }) => client.rpc('delete_my_account')),
  };
}

/** How many rows of the crowd's tables were read by going through all of them. */
async function rowsScanned({ sql }: Backend): Promise<Map<string, number>> {
  // The server counts them some seconds late.
  await sleep(11_000);
  // Signing in is the service's own affair, and the local one goes through all users for it.
  const tables = await sql`
    select relname as name, seq_tup_read::float as rows from pg_stat_user_tables where schemaname <> 'auth'`;
  // These counters only ever grow, so one reading says little by itself: the caller takes one
  // before and one after the measurements and subtracts.
  return new Map(tables.map(({ name, rows }) => [name, rows]));
}

const [crowded, alone] = await Promise.all([startBackend(), startBackend()]);
// The crowd comes first, so that the measured family is written into a database that is already
// full.
await addCrowd(crowded);
/**
 * The second call starts only when the first has ended, as each await in the list holds up the
 * next element.
 */
const [here, there] = [await prepare(crowded), await prepare(alone)];
// After so many inserts the planner's statistics are out of date, and it could choose plans that a
// settled server would not. Vacuum can't run inside a transaction, so it is a statement of its own
// on each server.
for (const { sql } of [crowded, alone]) await sql`vacuum analyze`;
/**
 * Taken after the preparation and the vacuum, so that their own reading of whole tables isn't
 * charged to the operations below.
 */
const scannedBefore = await rowsScanned(crowded);

printHeads('alone');
await compare('a pass with nothing to do', ROUNDS, here.quietPass, there.quietPass);
await compare('a pass with a quick log', ROUNDS, here.quickLog, there.quickLog);
await compare(`a first pull of ${ENTRIES} entries`, ROUNDS, here.firstPull, there.firstPull);
await compare('the upload of a photo', ROUNDS, here.uploadPhoto, there.uploadPhoto);
for (const [what, attempt] of Object.entries(ATTEMPTS)) {
  // The same attempt runs as the stranger of whichever server is passed in. That user was never
  // added to a family.
  const by = ({ stranger }: typeof here) => stranger.act(({ client }) => attempt(client));
  await compare(
    `a stranger ${what}`,
    ROUNDS,
    () => by(here),
    () => by(there),
  );
}
await compare('a stranger deletes their account', ROUNDS, here.deleteAccount, there.deleteAccount);
for (const [table, rows] of await rowsScanned(crowded)) {
  // With 15 rounds that each read the 100,000 rows of foods once, the counter grows by 1,500,000
  // and this gives 15. A single pass through the million entries gives 10. A table without an
  // earlier reading counts from 0.
  const scans = (rows - (scannedBefore.get(table) ?? 0)) / CROWD;
  // Less than one crowd's worth of rows is ignored, such as scans of small tables. Whatever
  // remains is printed against a limit of 0.
  if (scans >= 1) printLimit(`scans of ${table}`, scans, 0, '');
}

await Promise.all([crowded.stop(), alone.stop()]);
// Ends the process even if a client or a timer still keeps it alive.
process.exit();
