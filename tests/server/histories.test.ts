/**
 * Three devices do what they like over a bad network, one step at a time. All that chance decides comes from the seed,
 * so a history repeats itself exactly. A thousand of them, from the first:
 * `SEED=1 RUNS=1000 node --import ./tools/typescript.mjs --test-force-exit tests/server/histories.test.ts`
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { deleteBaby, restoreBaby, updateBaby, updateBabyMedical } from '@/data/records/babies';
import { saveDayNote } from '@/data/records/day-notes';
import { deleteEntry, restoreEntry, updateEntry } from '@/data/records/entries';
import {
  deleteFamilyFood,
  saveCustomFood,
  setCatalogFoodHidden,
  setFoodTriedBefore,
} from '@/data/records/family-foods';
import { deleteMealPlan, restoreMealPlan, saveMealPlan } from '@/data/records/meal-plans';
import { addPhoto, deletePhoto } from '@/data/records/photos';
import { setShoppingCheck } from '@/data/records/shopping-checks';
import { MINUTE } from '@/data/time/dates';
import type { Database } from '@/platform/database/database-types';
import { storePhoto } from '@/platform/files/photo-files';
import { takeDiscarded } from '@/sync/engine/discarded';
import { adoptLocalBabies } from '@/sync/engine/family-data';
import { syncOnce } from '@/sync/engine/sync-once';
import { syncErrorKey } from '@/sync/sync-errors';
import { seededRandom } from '@tests/seeded-random';

import { startBackend } from '../browser/support/start-backend.ts';
import { type Device, OFFLINE, ONLINE } from './support/device';
import { addBaby, sleepEntry } from './support/family';
import { inSteps, pausing } from './support/in-steps';
import { quickServer, simulateClock } from './support/quick-server';

const FIRST_SEED = Number(process.env.SEED ?? 1);
const RUNS = Number(process.env.RUNS ?? 20);
const STEPS = 3000;
const START = Date.parse('2025-06-02T10:00:00Z');

/** What a change is made of, apart from its times. */
const CONTENT = {
  babies: ['name', 'medical'],
  entries: ['baby_id', 'note', 'data', 'started_at', 'ended_at'],
  photos: ['entry_id', 'width'],
  foods: ['catalog_key', 'name', 'hidden', 'choking', 'tried_by'],
  meal_plans: ['baby_id', 'day', 'meal', 'foods'],
  day_notes: ['baby_id', 'day', 'text'],
  shopping_checks: ['week', 'item'],
};
type Table = keyof typeof CONTENT;
const TABLES = Object.keys(CONTENT) as Table[];
type Row = Record<string, unknown> & { id: string; updated_at: string };

/** Two rows for the same food or the same tick are one thing. */
function thingOf(table: Table, row: Row): string {
  return `${table} ${row.catalog_key ?? (row.item ? `${row.week} ${row.item}` : row.id)}`;
}

/** The same text for a row of either database, written without the engine's help. */
function stateOf(table: Table, row: Row): string {
  const values = ['id', 'updated_at', 'deleted_at', ...CONTENT[table]].map((column) => {
    const value = row[column];
    if (column.endsWith('_at')) return value && new Date(String(value)).toISOString();
    if (typeof value === 'boolean') return Number(value);
    return value && typeof value === 'object' ? JSON.stringify(value) : value;
  });
  return JSON.stringify(values);
}

const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());
await simulateClock(sql);

/** Gives what the server holds in the end. Whatever an earlier history left there goes first. */
async function liveThrough(seed: number): Promise<Map<string, string>> {
  const random = seededRandom(seed);
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)] as Item;
  let counter = 0;
  const word = () => `word ${++counter}`;
  let time = START;
  const newId = () =>
    '########-####-4###-8###-############'.replace(/#/g, () => Math.floor(random() * 16).toString(16));

  await sql`delete from families`;
  await sql`delete from auth.users`;
  const server = quickServer(sql, { clock: () => time, newId });
  const devices = [await server.newUser(), await server.newUser(), await server.newUser()] as const;
  const [owner, ahead, behind] = devices;
  const babies = [await addBaby(owner), await addBaby(owner, 'Pau')];
  const familyId = newId();
  await sql`insert into families ${sql({ id: familyId, name: 'Ferrer', created_by: owner.id })}`;
  for (const { id } of [ahead, behind])
    await sql`insert into family_members ${sql({ id: newId(), family_id: familyId, user_id: id, role: 'caregiver' })}`;
  await owner.act(({ db }) => adoptLocalBabies(db, familyId, owner.id));
  for (const device of devices) await device.sync();
  ahead.skew = 30 * MINUTE;
  behind.skew = -30 * MINUTE;

  /** For each thing the time of its latest change, and what it was; several, if devices chose the same time. */
  const latest = new Map<string, { at: string; states: Set<string> }>();
  const photoBytes = new Map<string, string>();

  async function witness(tx: Database, which: string) {
    for (const table of TABLES) {
      for (const row of await tx.all<Row>(`SELECT * FROM ${table} WHERE ${which}`)) {
        const thing = thingOf(table, row);
        if (row.updated_at > (latest.get(thing)?.at ?? ''))
          latest.set(thing, { at: row.updated_at, states: new Set() });
        if (row.updated_at === latest.get(thing)?.at) latest.get(thing)?.states.add(stateOf(table, row));
      }
    }
  }
  await witness(owner.db, 'TRUE');

  /** One of the oldest rows, so that devices meet. */
  const some =
    (table: Table, change: (tx: Database, id: string) => Promise<unknown>, which = 'TRUE') =>
    async (tx: Database) => {
      const rows = await tx.all<Row>(`SELECT id FROM ${table} WHERE ${which} ORDER BY created_at LIMIT 4`);
      if (rows.length > 0) await change(tx, pick(rows).id);
    };
  const day = () => pick(['2025-06-02', '2025-06-09']);
  const food = () => pick(['egg', 'pear']);
  const plan = () => ({ babyId: pick(babies), day: day(), meal: 'lunch' as const, foods: [word()] });
  const ownFood = () => ({
    familyId,
    name: word(),
    category: 'fruit',
    minMonths: 6,
    allergen: null,
    choking: random() < 0.5,
  });
  const CHANGES: ((tx: Database) => Promise<unknown>)[] = [
    (tx) => sleepEntry(tx, pick(babies), word()),
    (tx) => sleepEntry(tx, pick(babies), word()),
    some('entries', (tx, id) => updateEntry(tx, id, { note: word(), endedAt: new Date() })),
    some('entries', (tx, id) => updateEntry(tx, id, { note: word() })),
    some('entries', deleteEntry),
    some('entries', restoreEntry),
    some('entries', async (tx, entryId) => {
      const bytes = word();
      photoBytes.set(
        await addPhoto(tx, { entryId, localName: await storePhoto(`data:,${bytes}`), width: counter }),
        bytes,
      );
    }),
    async (tx) => {
      const [entryId, bytes] = [await sleepEntry(tx, pick(babies), word()), word()];
      photoBytes.set(await addPhoto(tx, { entryId, localName: await storePhoto(`data:,${bytes}`) }), bytes);
    },
    some('photos', deletePhoto, 'deleted_at IS NULL'),
    (tx) => updateBaby(tx, { id: pick(babies), name: word(), sex: null, birthDate: new Date(2025, 0, 1) }),
    (tx) => updateBabyMedical(tx, pick(babies), { notes: word() }),
    some('babies', async (tx, id) => {
      const deletedAt = await deleteBaby(tx, id);
      if (random() < 0.8) await restoreBaby(tx, id, deletedAt);
    }),
    (tx) => saveCustomFood(tx, ownFood()),
    some('foods', (tx, id) => saveCustomFood(tx, { ...ownFood(), id }), 'catalog_key IS NULL'),
    some('foods', deleteFamilyFood),
    (tx) => setCatalogFoodHidden(tx, familyId, food(), random() < 0.5),
    (tx) => setFoodTriedBefore(tx, { familyId, catalogKey: food() }, pick(babies), random() < 0.5),
    (tx) => saveMealPlan(tx, plan()),
    some('meal_plans', (tx, id) => saveMealPlan(tx, { ...plan(), id })),
    some('meal_plans', deleteMealPlan),
    some('meal_plans', restoreMealPlan),
    (tx) => saveDayNote(tx, pick(babies), day(), pick([word(), ''])),
    (tx) => setShoppingCheck(tx, familyId, day(), food(), random() < 0.6),
  ];

  const change = (device: Device) =>
    device.act(({ db }) =>
      db.transaction(async (tx) => {
        await pick(CHANGES)(tx);
        await witness(tx, 'dirty');
      }),
    );

  const failures: unknown[] = [];
  const shakySync = (device: Device) =>
    inSteps(async (pause) => {
      device.network = async (request, send) => {
        await pause();
        if (random() < 0.03) return OFFLINE(request, send);
        const response = await send();
        await pause();
        return random() < (request.method === 'GET' ? 0.02 : 0.12) ? OFFLINE(request, send) : response;
      };
      await device
        .act(({ client, db }) => syncOnce(client, pausing(db, pause)))
        .catch((error: unknown) => failures.push(error));
    });

  const turns = devices.map((device) => ({ device, sync: shakySync(device) }));
  // Some faults need devices that keep pace with each other, and others one that stands still for long.
  const [stepsInARow, shareOfChanges] = [pick([2, 10, 50]), pick([0.03, 0.1, 0.3])];
  let turn = pick(turns);
  for (let step = 0; step < STEPS; step++) {
    time += random() < 0.01 ? 20_000 : 7;
    if (random() < 1 / stepsInARow) turn = pick(turns);
    if (random() < shareOfChanges) await change(turn.device);
    else if (turn.sync.underWay || random() < 0.1) await turn.sync.step();
  }
  for (const { sync } of turns) while (sync.underWay) await sync.step();
  assert.deepEqual(
    failures.filter((error) => syncErrorKey(error) !== 'sync.errors.network'),
    [],
  );

  for (const device of devices) device.network = ONLINE;
  for (let round = 0; round < 4; round++) for (const device of devices) await device.sync();

  const onServer = new Map<string, string>();
  const everOnServer = new Set<string>();
  for (const table of TABLES) {
    for (const row of await sql<Row[]>`select * from ${sql(table)} order by updated_at, server_updated_at`) {
      onServer.set(thingOf(table, row), stateOf(table, row));
      everOnServer.add(row.id);
    }
  }
  // A photo that was deleted before it was sent is nobody else's business.
  const neverSent = (row: Row) =>
    row.entry_id && row.deleted_at && photoBytes.has(row.id) && !everOnServer.has(row.id);

  for (const device of devices) {
    const here: [string, string][] = [];
    for (const table of TABLES) {
      for (const row of await device.db.all<Row>(`SELECT * FROM ${table}`)) {
        assert.equal(row.dirty, 0);
        if (neverSent(row)) latest.delete(thingOf(table, row));
        else here.push([thingOf(table, row), stateOf(table, row)]);
        if (table !== 'photos' || row.deleted_at) continue;
        const sent = server.photos.get(String(row.remote_path));
        assert.equal(sent && Buffer.from(sent).toString(), photoBytes.get(row.id));
        assert.equal(String(device.files.get(`/photos/${row.local_name}`)), photoBytes.get(row.id));
      }
    }
    assert.deepEqual(here.sort(), [...onServer].sort());
    assert.equal(await device.sync(), false);
  }
  for (const [thing, { states }] of latest) {
    assert.ok(
      states.has(onServer.get(thing) ?? ''),
      `${thing} is ${onServer.get(thing)}, not ${[...states]}`,
    );
  }
  assert.equal(takeDiscarded(), 0);
  // Its timer would keep each device in memory.
  for (const device of devices) await device.client.auth.stopAutoRefresh();
  return onServer;
}

for (let seed = FIRST_SEED; seed < FIRST_SEED + RUNS; seed++) {
  test(`history ${seed} ends with one diary, and every row holds its latest change`, async () => {
    await liveThrough(seed);
  });
}

test('a history repeats itself exactly', async () => {
  assert.deepEqual(await liveThrough(FIRST_SEED), await liveThrough(FIRST_SEED));
});
