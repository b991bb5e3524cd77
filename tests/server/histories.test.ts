/** Three devices do what they like over a bad network. `HISTORY_SEEDS=7,8` tries other histories, or repeats one. */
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
import { dataOf, syncErrorKey } from '@/sync/sync-errors';
import { seededRandom } from '@tests/seeded-random';

import { startBackend } from '../browser/support/start-backend.ts';
import { type Device, type Network, OFFLINE, ONLINE } from './support/device';
import { addBaby, foundFamily, join, newUser, sleepEntry } from './support/family';

const SEEDS = (process.env.HISTORY_SEEDS ?? '1,2,3,4').split(',').map(Number);
const STEPS = 160;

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
after(() => backend.stop());

for (const seed of SEEDS) {
  test(`history ${seed} ends with one diary, and every row holds its latest change`, async () => {
    const random = seededRandom(seed);
    const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)] as Item;
    let counter = 0;
    const word = () => `word ${++counter}`;

    const devices = await Promise.all([newUser(backend), newUser(backend), newUser(backend)]);
    const [owner, ahead, behind] = devices;
    const babies = [await addBaby(owner), await addBaby(owner, 'Pau')];
    const familyId = await foundFamily(owner);
    for (const member of [ahead, behind]) await join(member, owner, familyId);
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

    const shaky =
      (device: Device): Network =>
      async (request, send) => {
        if (random() < 0.03) return OFFLINE(request, send);
        const response = await send();
        if (random() < 0.1) await change(device);
        return random() < (request.method === 'GET' ? 0.02 : 0.12) ? OFFLINE(request, send) : response;
      };

    const runs: Promise<unknown>[] = [];
    const failures: unknown[] = [];
    for (const device of devices) device.network = shaky(device);
    for (let step = 0; step < STEPS; step++) {
      const [device, roll] = [pick(devices), random()];
      if (roll < 0.55) await change(device);
      else if (roll < 0.63) device.network = random() < 0.4 ? OFFLINE : shaky(device);
      else runs.push(device.sync().catch((error: unknown) => failures.push(error)));
      if (roll > 0.85) await runs.at(-1);
    }
    await Promise.all(runs);
    assert.deepEqual(
      failures.filter((error) => syncErrorKey(error) !== 'sync.errors.network'),
      [],
    );

    for (const device of devices) device.network = ONLINE;
    for (let round = 0; round < 4; round++) for (const device of devices) await device.sync();

    const onServer = new Map<string, string>();
    const everOnServer = new Set<string>();
    for (const table of TABLES) {
      const { sql } = backend;
      const ours = ['babies', 'foods', 'shopping_checks'].includes(table)
        ? sql`family_id = ${familyId}`
        : sql`baby_id in ${sql(babies)}`;
      for (const row of await sql<
        Row[]
      >`select * from ${sql(table)} where ${ours} order by updated_at, server_updated_at`) {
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
          const stored = await device.act(({ client }) =>
            client.storage.from('photos').download(String(row.remote_path)),
          );
          assert.equal(await dataOf(stored).text(), photoBytes.get(row.id));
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
  });
}
