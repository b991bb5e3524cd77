/**
 * Everybody tries everything. Tables, columns and procedures come from the catalogue, and what counts is what is stored
 * afterwards: a refused update answers without an error.
 */
import type { SupabaseClient } from '@supabase/supabase-js';
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { after, test } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';

import { uuidFromKey } from '@/data/records/uuid-from-key';

import { startBackend } from '../browser/support/start-backend.ts';
import { newDevice } from './support/device';
import { newUser } from './support/family';

/**
 * The tests share this server and one set of rows, which seed puts back after a change.
 */
const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());

/**
 * The names are roles that these accounts get from the seeded memberships; signing up gives them
 * none. They are made once, and later seeds keep using their ids.
 */
const users = {
  stranger: await newUser(backend),
  removed: await newUser(backend),
  viewer: await newUser(backend),
  caregiver: await newUser(backend),
  owner: await newUser(backend),
};
const devices = { anonymous: await newDevice(backend), ...users };
type Who = keyof typeof devices;

/**
 * The lists build on each other and keep the order of EVERYBODY. whoChanges and whoSees answer in
 * that order and are compared as arrays, so ['owner', 'viewer'] would fail where ['viewer',
 * 'owner'] is right.
 */
const NOBODY: Who[] = [];
const OWNER: Who[] = ['owner'];
const WRITERS: Who[] = ['caregiver', ...OWNER];
const MEMBERS: Who[] = ['viewer', ...WRITERS];
const SIGNED_IN: Who[] = ['stranger', 'removed', ...MEMBERS];
const EVERYBODY: Who[] = ['anonymous', ...SIGNED_IN];

/**
 * Drawn once for the run, so that each seed restores the same rows and the attempts can name them
 * beforehand.
 */
const [FAMILY, OTHER_FAMILY, STRANGERS, BABY, OTHER_BABY, ENTRY, OTHER_ENTRY, PHOTO, INVITE] = Array.from(
  { length: 9 },
  () => randomUUID(),
);
const PATH = `${BABY}/${PHOTO}.jpg`;
/**
 * Seeded rows carry the first time and attempts the second, which makes a change newer than the
 * row it meets.
 */
const [THEN, LATER] = ['2025-06-02T10:00:00.000Z', '2025-06-02T11:00:00.000Z'];

type Row = Record<string, unknown>;

/**
 * What is expected of one row of a table. A table can appear several times when the rights depend
 * on whose row it is, as with family_members: a caregiver can be removed by themselves or the
 * owner, the owner by nobody. An action that is left out is allowed to nobody.
 */
interface Rights {
  table: string;
  row: Row;
  /** The column that finds the row; `id` unless it is given. */
  key?: string;
  read: Who[];
  /** Who may add what; a row like the first, unless it is given. */
  insert?: [Who[], Row?];
  /** Nobody may change the other columns. */
  update?: [Who[], string[]];
  remove?: Who[];
}

/**
 * The rights that synced tables have in common: members read, writers add and change. There is no
 * remove, since rows are marked through deleted_at instead. An id in content replaces the random
 * one. An empty list of further columns leaves an empty name after the split, which matches no
 * column.
 */
function synced(table: string, content: Row, changing: string): Rights {
  const row = { id: randomUUID(), created_at: THEN, updated_at: THEN, ...content };
  const columns = `created_at updated_at deleted_at ${changing}`.split(' ');
  return { table, row, read: MEMBERS, insert: [WRITERS], update: [WRITERS, columns] };
}

/**
 * A caregiver of the main family unless more says otherwise; its fields come last and win.
 * can_write is given only for the viewer, and is otherwise left to the default of the table.
 */
const membership = (who: keyof typeof users, more?: Row) => ({
  id: randomUUID(),
  family_id: FAMILY,
  user_id: users[who].id,
  role: 'caregiver',
  ...more,
});
const invite = { family_id: FAMILY, created_by: users.owner.id, expires_at: '9999-01-01' };
const baby = { family_id: FAMILY, name: 'Vera', birth_date: THEN };
const entry = { baby_id: BABY, kind: 'sleep', started_at: THEN };
const NEW_PHOTO = randomUUID();
/**
 * The path repeats the baby and the photo's own id. baby_id is left out, because it is no column
 * that a writer may send; the seeded row adds it.
 */
const photo = (id = '') => ({
  id,
  entry_id: ENTRY,
  storage_path: `${BABY}/${id}.jpg`,
  created_at: THEN,
  updated_at: THEN,
});
/**
 * The id follows from the baby and the day, so two phones that write a note for the same day
 * arrive at the same row.
 */
const dayNote = (day: string) => ({ id: uuidFromKey(`day-note:${BABY}:${day}`), baby_id: BABY, day });
const device = { token: 'token', platform: 'android', lang: 'es' };

/**
 * Each row here is both seeded and attacked by everybody. As keys are not checked while seeding,
 * the order of the tables doesn't matter.
 */
const TABLES: Rights[] = [
  {
    table: 'profiles',
    row: { id: users.caregiver.id },
    read: MEMBERS,
    update: [['caregiver'], ['display_name']],
  },
  {
    table: 'families',
    row: { id: FAMILY, name: 'Ferrer', created_by: users.owner.id },
    read: MEMBERS,
    insert: [SIGNED_IN, { name: 'New' }],
  },
  {
    table: 'family_members',
    row: membership('owner', { role: 'owner' }),
    read: MEMBERS,
    insert: [NOBODY, membership('stranger')],
  },
  {
    table: 'family_members',
    row: membership('caregiver'),
    read: MEMBERS,
    update: [OWNER, ['can_write']],
    remove: WRITERS,
  },
  {
    table: 'family_members',
    row: membership('viewer', { can_write: false }),
    read: MEMBERS,
    update: [OWNER, ['can_write']],
    remove: ['viewer', 'owner'],
  },
  {
    table: 'family_invites',
    row: { ...invite, id: INVITE, code: 'ABCD2345', email: users.stranger.email },
    read: OWNER,
    insert: [NOBODY, invite],
    update: [OWNER, ['revoked_at']],
    remove: OWNER,
  },
  synced('babies', { ...baby, id: BABY }, 'name sex birth_date gestation_weeks medical pregnancy'),
  synced('entries', { ...entry, id: ENTRY }, 'kind started_at ended_at data note'),
  {
    ...synced('photos', { ...photo(PHOTO), baby_id: BABY }, 'width height'),
    insert: [WRITERS, photo(NEW_PHOTO)],
  },
  synced(
    'foods',
    { family_id: FAMILY, catalog_key: 'egg' },
    'name category min_months allergen choking hidden tried_by',
  ),
  synced('meal_plans', { baby_id: BABY, day: '2025-06-02', meal: 'lunch' }, 'day meal foods entry_id'),
  {
    ...synced('day_notes', dayNote('2025-06-02'), 'text'),
    insert: [WRITERS, { ...dayNote('2025-06-03'), created_at: THEN, updated_at: THEN }],
  },
  synced('shopping_checks', { family_id: FAMILY, week: '2025-06-02', item: 'egg' }, ''),
  {
    table: 'push_devices',
    key: 'token',
    row: { ...device, user_id: users.caregiver.id },
    read: ['caregiver'],
    insert: [SIGNED_IN, { ...device, token: 'new' }],
    update: [['caregiver'], ['token', 'platform', 'lang', 'update_link', 'updated_at']],
    remove: ['caregiver'],
  },
  { table: 'app_flags', key: 'key', row: { key: 'usage', audience: 'all' }, read: EVERYBODY },
  {
    table: 'app_release',
    key: 'platform',
    row: { platform: 'android', version: '1', runtime: '1' },
    read: EVERYBODY,
  },
];

/** What makes a change of a parent possible but for the rule against it, and a stranger an owner elsewhere. */
const BESIDES: { table: string; row: Row }[] = [
  ...(['stranger', 'removed', 'viewer', 'owner'] as const).map((who) => ({
    table: 'profiles',
    row: { id: users[who].id },
  })),
  ...[OTHER_FAMILY, STRANGERS].map((id) => ({ table: 'families', row: { id, name: 'Other' } })),
  { table: 'family_members', row: membership('owner', { family_id: OTHER_FAMILY, role: 'owner' }) },
  { table: 'family_members', row: membership('stranger', { family_id: STRANGERS, role: 'owner' }) },
  { table: 'family_invites', row: { ...invite, code: 'OPEN2345' } },
  synced('babies', { ...baby, id: OTHER_BABY }, ''),
  synced('entries', { ...entry, id: OTHER_ENTRY }, ''),
];

/** Another value that the column could hold: by its name, or else by its type. */
const OTHER_VALUES: Row = {
  family_id: OTHER_FAMILY,
  baby_id: OTHER_BABY,
  entry_id: OTHER_ENTRY,
  user_id: users.stranger.id,
  created_by: users.stranger.id,
  role: 'owner',
  foods: ['pear'],
  storage_path: `${OTHER_BABY}/${PHOTO}.jpg`,
  uuid: randomUUID(),
  text: 'other',
  _text: ['other'],
  int4: 7,
  jsonb: { other: true },
  date: '2025-06-09',
  timestamptz: LATER,
};

/**
 * Taken from the database, so that a new column is tried without being listed here, and fails its
 * test if somebody can change it unexpectedly.
 */
const columns =
  await sql`select table_name, column_name, udt_name from information_schema.columns where table_schema = 'public'`;
const tables: string[] = [...new Set(columns.map((column) => column.table_name))];

// A copy of the accounts, made after the sign-ups above. delete_my_account really deletes them,
// and seed brings them back from here.
await sql`create table local_server.users as select id, email, email_confirmed_at from auth.users`;

/**
 * Empties the tables and fills them again in one transaction. The replica role keeps ordinary
 * triggers and foreign key checks from running, so rows go in as written and in any order; being
 * local, it ends with the transaction.
 */
async function seed(): Promise<void> {
  await sql.begin(async (tx) => {
    await tx`set local session_replication_role = replica`;
    for (const table of [...tables, 'private.pings', 'private.ping_days', 'private.wrong_codes'])
      await tx`delete from ${tx(table)}`;
    // Accounts that still exist are skipped, so this restores just those that an attempt has
    // deleted.
    await tx`insert into auth.users (id, email, email_confirmed_at) select * from local_server.users on conflict do nothing`;
    for (const { table, row } of [...TABLES, ...BESIDES]) await tx`insert into ${tx(table)} ${tx(row)}`;
  });
}

/**
 * Everything that counts as stored, as one text: whole rows, so that a change in any column shows,
 * and sorted, so that their order doesn't. Files appear with their version, because overwriting
 * one leaves its name as it was. The private tables besides pings are not looked at.
 */
async function stored(): Promise<string> {
  const all = [...tables, 'private.pings'].map((table) => `select stored::text from ${table} as stored`);
  return JSON.stringify(
    await sql.unsafe(
      `${all.join(' union all ')} union all select name || version from storage.objects order by 1`,
    ),
  );
}

type Attempt = (client: SupabaseClient) => PromiseLike<{ data: unknown }>;

/** Who changes what is stored, each beginning with the same rows. */
async function whoChanges(attempt: Attempt, reset = seed): Promise<Who[]> {
  // One after another, since each attempt is judged by comparing what is stored before and after
  // it. Errors are not looked at. The reset runs only after a change; a caller that passes an
  // empty one lets changes add up.
  const found: Who[] = [];
  for (const who of EVERYBODY) {
    const before = await stored();
    await devices[who].act(({ client }) => attempt(client));
    if ((await stored()) === before) continue;
    found.push(who);
    await reset();
  }
  return found;
}

async function whoSees(attempt: Attempt): Promise<Who[]> {
  // Reading changes nothing that the others see, so all may ask at once.
  const answers = await Promise.all(
    EVERYBODY.map((who) => devices[who].act(({ client }) => attempt(client))),
  );
  // Brings the kinds of answers together: null, false and an empty list count as seeing nothing,
  // while a row, a file or true counts as something. For example, [[]] flattens to [] and [[row]]
  // to [row].
  return EVERYBODY.filter((_, at) => [answers[at]?.data].flat().some(Boolean));
}

await seed();
// The removed member was one, and knows every id.
await sql`insert into family_members ${sql(membership('removed'))}`;
// The pass runs while the membership exists, so that this phone has received the family's rows.
// The seed after it takes the membership away again, as it is not among the seeded rows.
await users.removed.sync();
await seed();

// Compared as sets, since family_members has several entries. A table that is added to the
// database fails here until its rights are written down.
test('every table is tried', () => {
  assert.deepEqual(new Set(TABLES.map(({ table }) => table)), new Set(tables));
});

for (const { table, row, key = 'id', read, insert, update, remove = NOBODY } of TABLES) {
  // The memberships differ by role, and the viewer is told from the caregiver by can_write, as
  // both have the role caregiver.
  test(`rights on ${table}${row.role ? `: ${row.can_write === false ? 'viewer' : row.role}` : ''}`, async () => {
    const isSynced = 'updated_at' in row;
    // Without a row of its own, the insert repeats the seeded one under a new key, so that it
    // can't be refused merely as a duplicate.
    const added = insert?.[1] ?? { ...row, [key]: randomUUID() };
    assert.deepEqual(await whoSees((client) => client.from(table).select().eq(key, row[key])), read, 'read');
    assert.deepEqual(
      await whoChanges((client) => client.from(table).insert(added)),
      insert?.[0] ?? NOBODY,
      'insert',
    );
    assert.deepEqual(
      await whoChanges((client) => client.from(table).delete().eq(key, row[key])),
      remove,
      'delete',
    );
    if (isSynced) {
      // Sends the whole row again with a later time, onto the one that exists. For photos it is
      // the row without baby_id, which writers may not send.
      const later = { ...(table === 'photos' ? photo(PHOTO) : row), updated_at: LATER };
      assert.deepEqual(await whoChanges((client) => client.from(table).upsert(later)), WRITERS, 'upsert');
    }

    // The row as the database holds it, with defaults filled in, to find a value that differs from
    // it.
    const [now] = await sql`select * from ${sql(table)} where ${sql(key)} = ${String(row[key])}`;
    for (const { column_name: column, udt_name: type } of columns.filter(
      (other) => other.table_name === table,
    )) {
      // A boolean is turned round. Otherwise the name of the column decides before its type:
      // entry_id gets the other entry, while a plain id gets a random uuid.
      const value = type === 'bool' ? !now?.[column] : (OTHER_VALUES[column] ?? OTHER_VALUES[type]);
      // An update to the value that is already there would look like a refusal. So the owner's
      // role, which is 'owner' already, is changed to 'caregiver' instead. Synced rows get a later
      // time along with it; a forbidden column must make the whole update fail, because the new
      // updated_at alone would count as a change.
      const change = {
        ...(isSynced && { updated_at: LATER }),
        [column]: value === now?.[column] ? 'caregiver' : value,
      };
      const allowed = update?.[1].includes(column) ? update[0] : NOBODY;
      assert.deepEqual(
        await whoChanges((client) => client.from(table).update(change).eq(key, row[key])),
        allowed,
        column,
      );
      // A column that nobody may update, and that isn't part of an ordinary insert, must not be
      // filled in by way of an insert either. Columns that are in the insert, or may be changed,
      // are left out of this.
      if (!isSynced || column in added || allowed.length > 0) continue;
      assert.deepEqual(
        await whoChanges((client) => client.from(table).insert({ ...added, [column]: value })),
        NOBODY,
        `forged ${column}`,
      );
    }
  });
}

test('not even the owner stores a time that phones can’t read, or a photo at another’s path', async () => {
  // The first three are times that PostgreSQL accepts but a JavaScript Date can't read in this
  // form, such as a year of five digits without a sign. The last two are paths other than the baby
  // and id of the photo.
  const attempts: [table: string, id: string | undefined, change: Row][] = [
    ['entries', ENTRY, { started_at: 'infinity' }],
    ['entries', ENTRY, { updated_at: '10000-01-01T00:00:00Z' }],
    ['babies', BABY, { birth_date: '0001-01-01 BC' }],
    ['photos', PHOTO, { storage_path: `${BABY}/${NEW_PHOTO}.jpg` }],
    ['photos', PHOTO, { storage_path: `${PATH}/../../other` }],
  ];
  for (const [table, id, change] of attempts) {
    const attempt: Attempt = (client) =>
      client
        .from(table)
        .update({ updated_at: LATER, ...change })
        .eq('id', id);
    assert.deepEqual(await whoChanges(attempt), NOBODY, JSON.stringify(change));
  }
});

test('every text and every record has an end, also for who may write it', async () => {
  for (const { table, row, key = 'id', insert, update } of TABLES) {
    // What somebody can write at all: the columns open to updates, and those of the insert. An
    // insert without a row of its own uses the seeded one, so its columns count.
    const writable = [...(update?.[1] ?? []), ...Object.keys(insert?.[1] ?? (insert ? row : {}))];
    for (const { column_name: column, udt_name: type } of columns) {
      if (!writable.includes(column) || !['text', 'jsonb'].includes(type)) continue;
      const before = await stored();
      // One character more than 200,000, or than two million for a pregnancy. Both have to be
      // refused even from somebody who may write the column.
      const endless = 'x'.repeat(column === 'pregnancy' ? 2_000_001 : 200_001);
      // The long text is wrapped to suit the column: a list for foods, an object for other jsonb.
      const value = { [column]: type === 'text' ? endless : column === 'foods' ? [endless] : { endless } };
      const change = { ...('updated_at' in row && { updated_at: LATER }), ...value };
      const added = { ...(insert?.[1] ?? { ...row, [key]: randomUUID() }), ...value };
      const attempts: Attempt[] = [
        (client) => client.from(table).update(change).eq(key, row[key]),
        (client) => client.from(table).insert(added),
      ];
      // The lists end with the owner where the owner is included. An empty list gives undefined,
      // and the next choice applies: nobody may insert a membership, so its writer comes from the
      // update, or is the owner.
      const writer = insert?.[0].at(-1) ?? update?.[0].at(-1) ?? 'owner';
      for (const attempt of attempts) await devices[writer].act(({ client }) => attempt(client));
      // Both attempts are judged together, by what is stored after them. Nothing needs to be
      // seeded again as long as this holds.
      assert.ok((await stored()) === before, `${table}.${column}`);
    }
  }
});

test('families, members and those who read a writer’s rows have an end', async () => {
  // All in one request, which has to fail as a whole: a few stored families would already count as
  // a change.
  const families = Array.from({ length: 5000 }, () => ({ name: 'New' }));
  assert.deepEqual(await whoChanges((client) => client.from('families').insert(families)), NOBODY);

  /** So many others, who are in this family. */
  const addCrowd = (family_id: string | undefined, size: number, ...more: Row[]) =>
    sql.begin(async (tx) => {
      // These users have no accounts. The replica role below skips the foreign keys, which would
      // refuse them otherwise.
      const others = Array.from({ length: size }, () => ({
        family_id,
        user_id: randomUUID(),
        role: 'caregiver',
      }));
      await tx`set local session_replication_role = replica`;
      await tx`insert into family_members ${tx([...others, ...more])}`;
    });
  const join: Attempt = (client) => client.rpc('accept_family_invite', { p_code: 'OPEN2345' });
  // With the owner, caregiver and viewer that makes 30 members, and nobody can join any more. The
  // reset is empty, since seeding would take the crowd away.
  await addCrowd(FAMILY, 27);
  assert.deepEqual(await whoChanges(join, async () => undefined), NOBODY, 'a full family');

  await seed();
  // Seven families of 30, each with the stranger in it, make 7 × 29 = 203 others who share a
  // family with them. The stranger is then refused, while the removed member, who has no such
  // families, gets in by the same code.
  for (let family = 0; family < 7; family++) {
    const family_id = randomUUID();
    const { user_id, role } = membership('stranger');
    await addCrowd(family_id, 29, { family_id, user_id, role });
  }
  assert.deepEqual(await whoChanges(join, async () => undefined), ['removed'], 'too many readers');
  await seed();
});

/**
 * A complete ping, of which the tests below replace single arguments.
 */
const PING = {
  p_install: randomUUID(),
  p_platform: 'android',
  p_version: '1',
  p_ota: null,
  p_locale: 'es',
  p_first_day: '2025-06-02',
  p_screens: { home: 1 },
  p_device: 'device',
  p_events: {},
  p_state: null,
};

/** Its arguments, who changes anything by it, and who learns anything from it. */
const PROCEDURES: Record<string, [Row, Who[], Who[]?]> = {
  create_family_invite: [{ p_family_id: FAMILY }, OWNER],
  create_family_email_invite: [{ p_family_id: FAMILY, p_email: 'aunt@example.org' }, OWNER],
  accept_family_invite: [{ p_code: 'OPEN2345' }, ['stranger', 'removed']],
  respond_family_invite: [{ p_id: INVITE, p_accept: true }, ['stranger']],
  my_family_invites: [{}, NOBODY, ['stranger']],
  set_member_relationship: [
    { p_family_id: FAMILY, p_user_id: users.viewer.id, p_relationship: 'aunt' },
    ['viewer', 'owner'],
  ],
  tables_with_news: [{ p_cursors: {}, p_memberships: [] }, NOBODY, ['stranger', ...MEMBERS]],
  account_photo_paths: [{}, NOBODY, NOBODY],
  am_i_tester: [{}, NOBODY, ['viewer']],
  app_ping: [PING, EVERYBODY, NOBODY],
  check_request: [{}, NOBODY, NOBODY],
  delete_my_account: [{}, SIGNED_IN],
};

test('rights on the bucket', async () => {
  const bucket = (client: SupabaseClient) => client.storage.from('photos');
  // Overwrites what is at the path, so that uploading the same byte again still gives the file a
  // new version, which stored notices.
  const upload =
    (path: string): Attempt =>
    (client) =>
      bucket(client).upload(path, new Uint8Array([1]), { contentType: 'image/jpeg', upsert: true });
  // Clears the files and has the owner upload the one photo again. The tables are left alone, as
  // attempts on the bucket are judged by the files.
  const reset = async () => {
    await sql`delete from storage.objects`;
    await users.owner.act(({ client }) => upload(PATH)(client));
  };
  await reset();
  assert.deepEqual(await whoSees((client) => bucket(client).download(PATH)), MEMBERS);
  assert.deepEqual(await whoSees((client) => bucket(client).createSignedUrl(PATH, 60)), MEMBERS);
  // Members reach a photo by its path, but not even they can list what a baby's folder holds.
  assert.deepEqual(await whoSees((client) => bucket(client).list(BABY)), NOBODY);
  assert.deepEqual(await whoChanges(upload(PATH), reset), WRITERS);
  // No row in photos has this id yet: a writer may upload the file before the row that names it.
  assert.deepEqual(await whoChanges(upload(`${BABY}/${NEW_PHOTO}.jpg`), reset), WRITERS);
  assert.deepEqual(await whoChanges(upload(`${BABY}/any/thing.jpg`), reset), NOBODY);
  assert.deepEqual(await whoChanges((client) => bucket(client).remove([PATH]), reset), WRITERS);
  // Fetched without the client and so without a session: knowing the path is not enough.
  assert.equal((await fetch(bucket(users.owner.client).getPublicUrl(PATH).data.publicUrl)).ok, false);
});

test('rights on the channel', async () => {
  // What the database publishes to channels. A table that joins or leaves the publication has to
  // be changed here too.
  const published = (await sql`select tablename from pg_publication_tables`)
    .map((row) => row.tablename)
    .sort();
  assert.deepEqual(published, [
    'babies',
    'day_notes',
    'entries',
    'family_members',
    'foods',
    'meal_plans',
    'photos',
    'shopping_checks',
  ]);
  const heard = new Map(EVERYBODY.map((who) => [who, new Set<string>()]));
  // Kept apart from the other events, because deletions reach everybody whatever their rights.
  // What they carry is therefore checked as well: the id and nothing else.
  const deletions: Row[] = [];
  for (const who of EVERYBODY) {
    await devices[who].act(async ({ client }) => {
      const channel = client.channel(who);
      for (const table of published) {
        channel.on('postgres_changes', { event: '*', schema: 'public', table }, (event) =>
          event.eventType === 'DELETE' ? deletions.push(event.old) : heard.get(who)?.add(table),
        );
      }
      // Gives the channel the session of its user before it subscribes, since the rights on each
      // row are judged by it.
      await client.realtime.setAuth();
      await new Promise((resolve) => channel.subscribe(resolve));
    });
  }
  for (const { table, row } of TABLES.filter((rights) => published.includes(rights.table))) {
    // Memberships have no updated_at, so another column is changed for them. Each published table
    // gets an update, which members must hear and others must not.
    await sql`update ${sql(table)} set ${sql('updated_at' in row ? { updated_at: LATER } : { relationship: 'aunt' })} where id = ${String(row.id)}`;
  }
  // Everybody hears a deletion, and by then all that came before it.
  const [gone] = await sql`delete from entries where id = ${String(OTHER_ENTRY)} returning id`;
  while (deletions.length < EVERYBODY.length) await sleep(10);
  // Closed before the tables are seeded again; the deletions of the seed would otherwise be heard
  // too.
  for (const who of EVERYBODY) await devices[who].act(({ client }) => client.removeAllChannels());
  await seed();
  assert.deepEqual(
    deletions,
    EVERYBODY.map(() => ({ id: gone?.id })),
  );
  for (const [who, tablesHeard] of heard)
    assert.deepEqual([...tablesHeard].sort(), MEMBERS.includes(who) ? published : [], who);
});

test('rights on the procedures', async () => {
  // Compares the functions of the public schema with the list above, so that a new one fails until
  // its rights are written down. The second comparison names those that can be called without an
  // account.
  const callable = await sql`
    select proname, has_function_privilege('anon', oid, 'execute') as anonymous from pg_proc
    where pronamespace = 'public'::regnamespace`;
  assert.deepEqual(new Set(callable.map((row) => row.proname)), new Set(Object.keys(PROCEDURES)));
  assert.deepEqual(
    callable.filter((row) => row.anonymous).map((row) => row.proname),
    ['app_ping', 'check_request'],
  );
  // Makes the viewer the one tester. The seeds in the loop don't empty this table, so it holds for
  // all procedures.
  await sql`insert into private.testers values (${users.viewer.email})`;
  for (const [name, [args, changers, learners]] of Object.entries(PROCEDURES)) {
    assert.deepEqual(await whoChanges((client) => client.rpc(name, args)), changers, name);
    // Asked only where the list names who learns something. It runs on freshly seeded rows, and
    // the seed after it removes what the calls may have stored, such as pings.
    if (learners) assert.deepEqual(await whoSees((client) => client.rpc(name, args)), learners, name);
    await seed();
  }
});

test('what is private can’t be reached, but for the questions that policies ask', async () => {
  // Lists the tables and functions of the private schema that either role can use. One of the four
  // privileges is enough for a table to appear, and the union drops names that come up for both
  // roles.
  const open = await sql`
    select relname as name from pg_class, unnest('{anon, authenticated}'::text[]) as role
    where relnamespace = 'private'::regnamespace and has_table_privilege(role, oid, 'select, insert, update, delete')
    union select proname from pg_proc, unnest('{anon, authenticated}'::text[]) as role
    where pronamespace = 'private'::regnamespace and has_function_privilege(role, oid, 'execute') order by 1`;
  assert.deepEqual(
    open.map((row) => row.name),
    ['babies', 'families'],
  );
});

test('a ping is small, and knows nothing of who sent it', async () => {
  const ping = (more: Row) => users.owner.act(({ client }) => client.rpc('app_ping', { ...PING, ...more }));
  // Sixty names of 40 characters each, kept apart by the number they begin with: a ping of this
  // size is still accepted.
  const fullest = Object.fromEntries(
    Array.from({ length: 60 }, (_, at) => [String(at).padEnd(40, 'x'), 99_999]),
  );
  await ping({ p_screens: fullest, p_events: fullest, p_state: { babies: 99 } });
  // A single name of 9,000 characters, and then a locale of 300, are refused. The one row below,
  // with the first events and the locale 'es', shows that neither left a trace.
  await ping({ p_events: { ['x'.repeat(9000)]: 1 } });
  await ping({ p_locale: 'x'.repeat(300) });
  const pings = await sql`select * from private.pings`;
  assert.deepEqual(
    pings.map((row) => [row.events, row.locale]),
    [[fullest, 'es']],
  );
  // Searches all columns of the stored pings for the id of the account that sent them.
  assert.ok(!JSON.stringify(pings).includes(users.owner.id));
});

test('pings are counted and kept for a month', async () => {
  // A new install each time, so that pings count as coming from different phones.
  const ping = () =>
    devices.anonymous.act(({ client }) => client.rpc('app_ping', { ...PING, p_install: randomUUID() }));
  const days = async () =>
    (await sql`select current_date - day as age from private.pings order by 1`).map((row) => row.age);
  await seed();
  await ping();
  // Copies today's ping twice with another day, 30 and 31 days back, to stand on both sides of the
  // limit.
  await sql`insert into private.pings select (jsonb_populate_record(pings, jsonb_build_object('day', current_date - age))).*
            from private.pings, unnest('{30, 31}'::integer[]) as age`;
  // Without a row for today, the next ping is like the first of a day. It is stored, and the copy
  // of 31 days goes while the one of 30 stays, which leaves the ages 0, 0 and 30.
  await sql`delete from private.ping_days where day = current_date`;
  await ping();
  assert.deepEqual(await days(), [0, 0, 30]);
  // With this many bytes counted, a further ping is not stored: the ages stay as they were,
  // without a third 0.
  await sql`update private.ping_days set bytes = 50000000`;
  await ping();
  assert.deepEqual(await days(), [0, 0, 30]);
});
