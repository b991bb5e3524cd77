/**
 * Three devices do what they like over a bad network, one step at a time. One of them goes back to its backup on the way,
 * and may only look for a while. All that chance decides comes from the seed, so a history repeats itself exactly. A
 * thousand of them, from the first:
 * `SEED=1 RUNS=1000 node --import ./tools/typescript.mjs --test-force-exit tests/server/histories.test.ts`
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import {
  createBaby,
  deleteBaby,
  deleteBabyAndData,
  getBaby,
  listBabies,
  restoreBaby,
  updateBaby,
  updateBabyMedical,
} from '@/data/records/babies';
import { joinLabels, splitLabels } from '@/data/records/card-lists';
import { saveDayNote } from '@/data/records/day-notes';
import { createEntry, deleteEntry, getEntry, restoreEntry, updateEntry } from '@/data/records/entries';
import {
  deleteFamilyFood,
  saveCustomFood,
  setCatalogFoodHidden,
  setFoodTriedBefore,
} from '@/data/records/family-foods';
import { deleteMealPlan, restoreMealPlan, saveMealPlan } from '@/data/records/meal-plans';
import { addPhoto, deletePhoto } from '@/data/records/photos';
import { setShoppingCheck } from '@/data/records/shopping-checks';
import { timestamp } from '@/data/records/stored-values';
import type { Undo } from '@/data/records/undo';
import { HOUR, MINUTE } from '@/data/time/dates';
import { saveEditedEntry, saveNewEntry } from '@/editor/save-entry';
import {
  endSleep,
  findRunningBreastFeed,
  findRunningSleep,
  removeEntry,
  startBreastSide,
  startSleep,
} from '@/editor/timers';
import type { Database } from '@/platform/database/database-types';
import { storePhoto } from '@/platform/files/photo-files';
import { changePregnancy } from '@/pregnancy/record/change-pregnancy';
import { takeDiscarded } from '@/sync/engine/discarded';
import { adoptLocalBabies, claimDiary } from '@/sync/engine/family-data';
import { syncOnce } from '@/sync/engine/sync-once';
import { syncErrorKey } from '@/sync/sync-errors';
import { seededRandom } from '@tests/seeded-random';

import { startBackend } from '../browser/support/start-backend.ts';
import { backUp } from './support/back-up';
import { type Device, OFFLINE, ONLINE } from './support/device';
import { addBaby } from './support/family';
import { inSteps, pausing } from './support/in-steps';
import { fieldsOf, Ledger, type Row } from './support/ledger';
import { quickServer, simulateClock } from './support/quick-server';

const FIRST_SEED = Number(process.env.SEED ?? 1);
const RUNS = Number(process.env.RUNS ?? 20);
const STEPS = 3000;
const START = Date.parse('2025-06-02T10:00:00Z');

const CONTENT = {
  babies: ['name', 'medical', 'pregnancy'],
  entries: ['baby_id', 'note', 'data', 'started_at', 'ended_at'],
  photos: ['entry_id', 'width'],
  foods: ['catalog_key', 'name', 'hidden', 'choking', 'tried_by'],
  meal_plans: ['baby_id', 'day', 'meal', 'foods'],
  day_notes: ['baby_id', 'day', 'text'],
  shopping_checks: ['week', 'item'],
};
type Table = keyof typeof CONTENT;
const TABLES = Object.keys(CONTENT) as Table[];

/** Of those what is new with every change. */
const TRACKED = [
  'deleted_at',
  'name',
  'medical',
  'pregnancy',
  'note',
  'data',
  'started_at',
  'ended_at',
  'text',
];

/** Two phones may each have made a row for the same food or the same tick: then only the later one stays. */
const isTwin = (row: Row) => Boolean(row.catalog_key ?? row.item);

function thingOf(table: Table, row: Row): string {
  return `${table} ${row.catalog_key ?? (row.item ? `${row.week} ${row.item}` : row.id)}`;
}

/** A phone reads the data of a feed that was deleted for good as an empty feed's. */
function withoutEmptyFeed(row: Row): Row {
  const values = [...fieldsOf(row, ['data']).values()];
  const isEmpty = row.kind === 'feed' && values.every((value) => value === '0' || value === 'breast');
  return isEmpty ? { ...row, data: '{}' } : row;
}

/** The same text for a row of either database, written without the engine's help. */
function stateOf(table: Table, row: Row): string {
  const fields = fieldsOf(withoutEmptyFeed(row), ['id', 'updated_at', 'deleted_at', ...CONTENT[table]]);
  return JSON.stringify([...fields].sort());
}

async function readRows(tx: Database): Promise<Map<string, Row>> {
  const rows = new Map<string, Row>();
  for (const table of TABLES) {
    for (const row of await tx.all<Row>(`SELECT * FROM ${table}`)) rows.set(row.id, row);
  }
  return rows;
}

const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());
await simulateClock(sql);

type Change = (tx: Database, device: Device) => Promise<unknown>;

/** Gives what the server holds in the end. Whatever an earlier history left there goes first. */
async function liveThrough(seed: number): Promise<Map<string, string>> {
  const random = seededRandom(seed);
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)] as Item;
  let counter = 0;
  const word = () => `word ${++counter}`;
  const second = (from: number) => new Date(from + ++counter * 1000);
  const start = () => second(Date.UTC(2025, 0, 1));
  /** Before every waking, which would go with a later start. */
  const earlierStart = () => second(Date.UTC(2024, 11, 1));
  const end = () => second(Date.UTC(2025, 1, 1));
  let time = START;
  const newId = () =>
    '########-####-4###-8###-############'.replace(/#/g, () => Math.floor(random() * 16).toString(16));

  await sql`delete from families`;
  await sql`delete from auth.users`;
  const server = quickServer(sql, { clock: () => time, newId });
  const devices = [await server.newUser(), await server.newUser(), await server.newUser()] as const;
  const [owner, ahead, behind] = devices;
  const due = { birthDate: new Date(2025, 8, 1), pregnancy: { dueDate: '2025-09-01' } };
  const bean = await owner.act(({ db }) => createBaby(db, { name: 'Bean', sex: null, ...due }));
  const babies = [await addBaby(owner), await addBaby(owner, 'Pau'), bean.id];
  const familyId = newId();
  await sql`insert into families ${sql({ id: familyId, name: 'Ferrer', created_by: owner.id })}`;
  for (const { id } of [ahead, behind])
    await sql`insert into family_members ${sql({ id: newId(), family_id: familyId, user_id: id, role: 'caregiver' })}`;
  await owner.act(({ db }) => adoptLocalBabies(db, familyId, owner.id));
  for (const device of devices) await device.sync();
  ahead.skew = 30 * MINUTE;
  behind.skew = -30 * MINUTE;

  const ledger = new Ledger();
  const wiped = new Set<string>();
  const photoBytes = new Map<string, string>();

  /** One of the oldest rows, so that devices meet. */
  const some =
    (
      table: Table,
      change: (tx: Database, id: string, device: Device) => Promise<unknown>,
      which = 'deleted_at IS NULL',
    ) =>
    async (tx: Database, device: Device) => {
      const rows = await tx.all<Row>(`SELECT id FROM ${table} WHERE ${which} ORDER BY created_at LIMIT 4`);
      if (rows.length > 0) await change(tx, pick(rows).id, device);
    };
  const someBaby = (change: (tx: Database, id: string, device: Device) => Promise<unknown>) =>
    some('babies', change);
  const rarely = (change: Change) => async (tx: Database, device: Device) => {
    if (random() < 0.2) await change(tx, device);
  };
  const day = () => pick(['2025-06-02', '2025-06-09']);
  const food = () => pick(['egg', 'pear']);
  const plan = (babyId: string) => ({ babyId, day: day(), meal: 'lunch' as const, foods: [word()] });
  const ownFood = () => ({
    familyId,
    name: word(),
    category: 'fruit',
    minMonths: 6,
    allergen: null,
    choking: random() < 0.5,
  });
  const sleep = (tx: Database, babyId: string) =>
    createEntry(tx, { babyId, kind: 'sleep', data: {}, startedAt: start(), endedAt: null, note: word() });
  async function addPicture(tx: Database, entryId: string) {
    const bytes = word();
    const localName = await storePhoto(`data:,${bytes}`);
    photoBytes.set(await addPhoto(tx, { entryId, localName, width: counter }), bytes);
  }
  const BOTTLES = "data ->> 'method' = 'bottle' AND deleted_at IS NULL";
  const SLEEPS = "kind = 'sleep' AND deleted_at IS NULL";
  const bottle = (at: Date) => ({
    kind: 'feed' as const,
    data: { method: 'bottle' as const, breastMilkMl: 0, formulaMl: ++counter },
    startedAt: at,
    endedAt: at,
    note: word(),
  });
  /** What each device's last toast would take back. */
  const undos = new Map<Device, Undo>();
  async function pressSleep(tx: Database, babyId: string, device: Device) {
    const running = await findRunningSleep(tx, babyId);
    if (!running) return void undos.set(device, (await startSleep(tx, babyId, null, start())).undo);
    // One that was moved can't reach as far as its wakings.
    if (running.startedAt.getTime() < Date.UTC(2025, 0, 1)) return;
    const ended = await endSleep(
      tx,
      running,
      new Date(second(running.startedAt.getTime()).getTime() + 10 * HOUR),
    );
    undos.set(device, ended.undo);
  }
  async function pauseFeed(tx: Database, babyId: string) {
    const feed = await findRunningBreastFeed(tx, babyId);
    if (!feed) return;
    await updateEntry(tx, feed.id, { data: { ...feed.data, leftSeconds: ++counter, running: undefined } });
  }
  /** With a bottle on top. */
  async function finishFeed(tx: Database, babyId: string) {
    const feed = await findRunningBreastFeed(tx, babyId);
    if (!feed) return;
    const { startedAt } = feed;
    const data = { method: 'combined', breastMilkMl: 0, formulaMl: ++counter, rightSeconds: 0 } as const;
    const leftSeconds = ++counter;
    const endedAt = new Date(startedAt.getTime() + leftSeconds * 1000);
    await updateEntry(tx, feed.id, { endedAt, data: { ...data, leftSeconds } });
  }
  const changeWakings = (change: (wakings: string[]) => string[]) =>
    some('entries', async (tx, id) => {
      const entry = await getEntry(tx, id, 'sleep');
      const wakings = change(entry?.data.wakings ?? []);
      if (entry) await updateEntry(tx, id, { data: { ...entry.data, wakings } });
    });
  const changeAllergies = (change: (allergies: string[]) => string[]) =>
    someBaby(async (tx, id) => {
      const baby = await getBaby(tx, id);
      const allergies = change(splitLabels(baby?.medical.allergies));
      await updateBabyMedical(tx, id, { ...baby?.medical, allergies: joinLabels(allergies) });
    });
  const tick = (tx: Database) =>
    changePregnancy(tx, bean.id, ({ done }) => ({ done: { ...done, [word()]: '2025-06-02' } }));
  const untick = (tx: Database) =>
    changePregnancy(tx, bean.id, ({ done = {} }) => {
      const kept = Object.entries(done).slice(1);
      return { done: kept.length > 0 ? Object.fromEntries(kept) : undefined };
    });
  const changeBag = (change: (bag: string[]) => string[]) => (tx: Database) =>
    changePregnancy(tx, bean.id, ({ lists }) => ({ lists: { ...lists, bag: change(lists?.bag ?? []) } }));

  const CHANGES: Change[] = [
    someBaby(sleep),
    someBaby(sleep),
    some('entries', (tx, id) => updateEntry(tx, id, { note: word() })),
    some('entries', (tx, id) => updateEntry(tx, id, { note: word(), endedAt: end() }), SLEEPS),
    some('entries', (tx, id) => updateEntry(tx, id, { startedAt: earlierStart() }), SLEEPS),
    some('entries', (tx, id) => updateEntry(tx, id, { endedAt: end() }), SLEEPS),
    someBaby(pressSleep),
    someBaby(pressSleep),
    someBaby(async (tx, id) => {
      if (await findRunningBreastFeed(tx, id)) return;
      await startBreastSide(tx, id, 'left', { startedAt: start(), note: word() });
    }),
    someBaby(pauseFeed),
    someBaby(finishFeed),
    someBaby(finishFeed),
    someBaby((tx, id) => saveNewEntry(tx, id, bottle(start()), [])),
    some(
      'entries',
      async (tx, id) => {
        const feed = await getEntry(tx, id, 'feed');
        if (feed) await saveEditedEntry(tx, feed, { ...feed, ...bottle(start()) });
      },
      BOTTLES,
    ),
    some(
      'entries',
      async (tx, id) => {
        const feed = await getEntry(tx, id, 'feed');
        if (feed) await removeEntry(tx, feed);
      },
      BOTTLES,
    ),
    changeWakings((wakings) => [...wakings, timestamp(start())]),
    changeWakings((wakings) => wakings.slice(1)),
    some('entries', deleteEntry),
    rarely(some('entries', restoreEntry, 'deleted_at IS NOT NULL AND note IS NOT NULL')),
    some('entries', addPicture),
    someBaby(async (tx, id) => addPicture(tx, await sleep(tx, id))),
    some('photos', deletePhoto),
    someBaby(async (tx, id) => {
      const { sex = null, birthDate = due.birthDate } = (await getBaby(tx, id)) ?? {};
      await updateBaby(tx, { id, name: word(), sex, birthDate });
    }),
    someBaby(async (tx, id) => {
      const baby = await getBaby(tx, id);
      await updateBabyMedical(tx, id, { ...baby?.medical, notes: word() });
    }),
    changeAllergies((allergies) => [...allergies, word()]),
    changeAllergies((allergies) => [...allergies, word()]),
    changeAllergies((allergies) => allergies.slice(1)),
    someBaby(async (tx, id) => {
      const deletedAt = await deleteBaby(tx, id);
      if (random() < 0.9) await restoreBaby(tx, id, deletedAt);
    }),
    changeBag((bag) => [...bag, word()]),
    changeBag((bag) => [...bag, word()]),
    changeBag((bag) => bag.slice(1)),
    tick,
    untick,
    rarely((tx) =>
      changePregnancy(tx, bean.id, () => ({ closedAt: timestamp(end()) }), { stage: 'expected' }),
    ),
    rarely((tx) =>
      changePregnancy(tx, bean.id, () => ({ bornAt: timestamp(end()) }), {
        stage: 'expected',
        profile: { name: word() },
      }),
    ),
    rarely(async (tx, device) => {
      // One stays, or there would be nothing left to edit.
      if ((await listBabies(tx)).length < 2) return;
      await someBaby(async (_, id) => {
        await deleteBaby(tx, id);
        await deleteBabyAndData(tx, id);
        const rows = await tx.all<Row>(
          'SELECT id FROM entries WHERE baby_id = ?1 UNION ALL SELECT id FROM day_notes WHERE baby_id = ?1',
          id,
        );
        for (const row of [{ id }, ...rows]) wiped.add(row.id);
      })(tx, device);
    }),
    (tx) => saveCustomFood(tx, ownFood()),
    some('foods', (tx, id) => saveCustomFood(tx, { ...ownFood(), id }), 'catalog_key IS NULL'),
    some('foods', deleteFamilyFood),
    (tx) => setCatalogFoodHidden(tx, familyId, food(), random() < 0.5),
    (tx) => setFoodTriedBefore(tx, { familyId, catalogKey: food() }, pick(babies), random() < 0.5),
    someBaby((tx, id) => saveMealPlan(tx, plan(id))),
    some('meal_plans', (tx, id) => saveMealPlan(tx, { ...plan(''), id })),
    some('meal_plans', deleteMealPlan),
    rarely(some('meal_plans', restoreMealPlan, 'deleted_at IS NOT NULL')),
    someBaby((tx, id) => saveDayNote(tx, id, day(), pick([word(), word(), '']))),
    (tx) => setShoppingCheck(tx, familyId, day(), food(), random() < 0.6),
  ];

  const change = (device: Device) =>
    device.act(({ db }) =>
      db.transaction(async (tx) => {
        const before = await readRows(tx);
        const undo = undos.get(device);
        undos.delete(device);
        if (undo && random() < 0.3) await undo(tx);
        else await pick(CHANGES)(tx, device);
        for (const [id, row] of await readRows(tx)) {
          const known = before.get(id);
          if (isTwin(row) || row.updated_at === known?.updated_at) continue;
          const [from, to] = [fieldsOf(known, TRACKED), fieldsOf(row, TRACKED)];
          ledger.note(id, from, to);
        }
      }),
    );

  const failures: unknown[] = [];
  const shakySync = (device: Device) =>
    inSteps(async (pause) => {
      device.network = async (request, send) => {
        await pause();
        const response = random() < 0.03 ? null : await send();
        await pause();
        if (response && random() > (request.method === 'GET' ? 0.02 : 0.12)) return response;
        // For the device it is all one whether the question was lost or the answer.
        if (request.method !== 'GET') ledger.loseAnswer(`${request.url} ${request.body}`);
        return OFFLINE(request, send);
      };
      await device
        .act(({ client, db }) => syncOnce(client, pausing(db, pause)))
        .catch((error: unknown) => failures.push(error));
    });

  const turns = devices.map((device) => ({ device, sync: shakySync(device) }));

  /** Rows of which a phone has lost edits that it hadn't sent, or couldn't tell any more whether it had. */
  const lost = new Set<string>();
  async function loseUnsent({ db }: Device) {
    for (const table of TABLES)
      for (const row of await db.all<Row>(`SELECT * FROM ${table} WHERE dirty`))
        lost.add(row.id).add(thingOf(table, row));
  }
  // One of the others has to go back to their phone's backup, and for a while may only look.
  const unlucky = pick(turns.slice(1));
  const { device: phone } = unlucky;
  let restore: (() => Promise<void>) | null = null;
  let readOnly = false;
  async function setRights(canWrite: boolean) {
    await loseUnsent(phone);
    await sql`update family_members set can_write = ${canWrite} where user_id = ${phone.id}`;
    readOnly = !canWrite;
  }
  const someStep = () => Math.floor(random() * STEPS);
  const EVENTS = new Map([
    [someStep(), async () => void (restore = await backUp(phone.db))],
    [
      someStep(),
      async () => {
        if (!restore) return;
        await loseUnsent(phone);
        await restore();
        phone.files.clear();
        await loseUnsent(phone);
        await phone.act(({ db }) => claimDiary(db, phone.id));
      },
    ],
    [someStep(), () => setRights(false)],
    [someStep(), () => setRights(true)],
  ]);
  // Some faults need devices that keep pace with each other, and others one that stands still for long.
  const [stepsInARow, shareOfChanges] = [pick([2, 10, 50]), pick([0.03, 0.1, 0.3])];
  let turn = pick(turns);
  for (let step = 0; step < STEPS; step++) {
    time += random() < 0.01 ? 20_000 : 7;
    if (random() < 1 / stepsInARow) turn = pick(turns);
    const event = EVENTS.get(step);
    if (event) {
      while (unlucky.sync.underWay) await unlucky.sync.step();
      // A wipe that gets lost would be no wipe.
      if (!(await phone.db.first("SELECT 1 FROM babies WHERE dirty AND name = '-'"))) await event();
    }
    if (random() < shareOfChanges) await (readOnly && turn === unlucky ? null : change(turn.device));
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
  const serverRows = new Map<string, Row>();
  for (const table of TABLES) {
    for (const row of await sql<Row[]>`select * from ${sql(table)} order by updated_at, server_updated_at`) {
      onServer.set(thingOf(table, row), stateOf(table, row));
      serverRows.set(row.id, row);
    }
  }
  // A photo that was deleted before it was sent is nobody else's business.
  const neverSent = (id: string) => photoBytes.has(id) && !serverRows.has(id);
  // Of what the server refused, a phone takes back only babies and entries.
  const isShared = (thing: string) => !lost.has(thing) || /^(babies|entries) /.test(thing);

  for (const device of devices) {
    const here: [string, string][] = [];
    for (const table of TABLES) {
      for (const row of await device.db.all<Row>(`SELECT * FROM ${table}`)) {
        assert.equal(row.dirty, 0);
        if (!isShared(thingOf(table, row))) continue;
        if (!row.deleted_at || !neverSent(row.id)) here.push([thingOf(table, row), stateOf(table, row)]);
        if (table !== 'photos' || row.deleted_at) continue;
        const sent = server.photos.get(String(row.remote_path));
        assert.equal(sent && Buffer.from(sent).toString(), photoBytes.get(row.id));
        // Those of a deleted entry aren't fetched.
        if (serverRows.get(String(row.entry_id))?.deleted_at) continue;
        assert.equal(String(device.files.get(`/photos/${row.local_name}`)), photoBytes.get(row.id));
      }
    }
    assert.deepEqual(here.sort(), [...onServer].filter(([thing]) => isShared(thing)).sort());
    assert.equal(await device.sync(), false);
    assert.equal(await device.db.first('SELECT 1 FROM server_states'), null);
  }
  for (const id of ledger.rows()) {
    if (lost.has(id) || neverSent(id)) continue;
    const row = serverRows.get(id);
    // What others logged for a wiped profile went after it.
    if (!wiped.has(id) && !wiped.has(String(row?.baby_id)))
      assert.deepEqual(ledger.faultsOf(id, fieldsOf(row, TRACKED)), []);
    else
      assert.deepEqual(
        [...fieldsOf(row && withoutEmptyFeed(row), ['note', 'data', 'text', 'medical', 'pregnancy'])],
        [],
      );
  }
  const discarded = takeDiscarded();
  if (lost.size === 0) assert.equal(discarded, 0);
  // Its timer would keep each device in memory.
  for (const device of devices) await device.client.auth.stopAutoRefresh();
  return onServer;
}

for (let seed = FIRST_SEED; seed < FIRST_SEED + RUNS; seed++) {
  test(`history ${seed} ends with one diary, in which no edit is lost and no end undone`, async () => {
    await liveThrough(seed);
  });
}

test('a history repeats itself exactly', async () => {
  assert.deepEqual(await liveThrough(FIRST_SEED), await liveThrough(FIRST_SEED));
});
