/*
 * Runs the sync engine on made-up phones against a real backend, and compares what ends up on each
 * phone and on the server. A phone has its own database, files, session, clock and network;
 * changes are made inside act, and a sync carries them over. Trouble is brought about by swapping
 * the network or server function, by altering rows behind the app's back, or by triggers that
 * abort a write. The families are new in each test, but the backend and the count of discarded
 * changes are shared, so whatever alters the backend for all has to be undone afterwards.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { after, beforeEach, describe, test, type TestContext } from 'node:test';

import { readPreference, writePreference } from '@/data/diary/preferences';
import { deleteBabyAndData, listBabies, updateBaby, updateBabyPregnancy } from '@/data/records/babies';
import { saveDayNote } from '@/data/records/day-notes';
import {
  createEntry,
  deleteEntry,
  getEntry,
  importEntries,
  restoreEntry,
  updateEntry,
} from '@/data/records/entries';
import { listFamilyFoods, saveCustomFood, setCatalogFoodHidden } from '@/data/records/family-foods';
import { saveMealPlan } from '@/data/records/meal-plans';
import { readSeries } from '@/data/records/photo-series';
import { addPhoto, deletePhoto, restorePhoto } from '@/data/records/photos';
import { rescueRows } from '@/data/records/rescue-rows';
import { migrate } from '@/data/records/schema';
import { listShoppingChecks, setShoppingCheck } from '@/data/records/shopping-checks';
import { HOUR } from '@/data/time/dates';
import { saveBirth } from '@/pregnancy/birth/save-birth';
import { SESSION_KEY } from '@/sync/client/backend-client';
import { takeDiscarded } from '@/sync/engine/discarded';
import { adoptLocalBabies, claimDiary, countUnsent, forgetSyncedData } from '@/sync/engine/family-data';
import { changedDespite, sendWhatIsLeft, syncOnce } from '@/sync/engine/sync-once';
import { SYNCED_USER } from '@/sync/engine/synced-user';
import { syncErrorKey } from '@/sync/sync-errors';
import { openNodeDatabase } from '@tests/node-database';

import { startBackend } from '../browser/support/start-backend.ts';
import { type Device, newDevice, OFFLINE, ONLINE } from './support/device';
import {
  addBaby,
  attachPhoto,
  filesOf,
  foundFamily,
  join,
  log,
  newFamily,
  newUser,
  notesOf,
  signIn,
  type User,
} from './support/family';

const DAY = '2025-06-02';

const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());
// Reading the count also empties it. Without this, what one test leaves would be added to the
// next.
beforeEach(() => void takeDiscarded());

const edit = (device: Device, id: string, note: string) =>
  device.act(({ db }) => updateEntry(db, id, { note }));
const makeReadOnly = (user: User) =>
  sql`update family_members set can_write = false where user_id = ${user.id}`;
/**
 * The text goes in right after FROM, so a condition can follow the name of the table.
 */
const count = async ({ db }: Device, rows: string) => (await db.all(`SELECT 1 FROM ${rows}`)).length;
const objectsOf = async (babyId: string) =>
  (await sql`select name from storage.objects where name like ${`${babyId}/%`}`).map((row) => row.name);

/** Another phone of the user's, from a backup of this moment. That holds the diary, and no files. */
async function restorePhone(user: User, t: TestContext): Promise<Device> {
  const folder = await mkdtemp(`${tmpdir()}/zelto-`);
  t.after(() => rm(folder, { recursive: true }));
  // Writes a consistent copy of the open database into a file that doesn't exist yet.
  await user.db.run('VACUUM INTO ?', `${folder}/backup.db`);
  const restored = await newDevice(backend, openNodeDatabase(`${folder}/backup.db`));
  await signIn(restored, user.email);
  // The new phone has its own sign-in, and the copied diary is claimed for that user before
  // anything is synced.
  await restored.act(({ db }) => claimDiary(db, user.id));
  return restored;
}

/** Does something once, between the server's answer to such a request and the device's hearing it. */
function during(device: Device, request: RegExp, job: () => Promise<unknown>): void {
  device.network = async ({ method, url }, send) => {
    // The server has done its part before the job starts; only the device is kept waiting for the
    // answer.
    const response = await send();
    if (!request.test(`${method} ${url}`)) return response;
    // Put back before the job, so that it happens once, and so that a sync within the job isn't
    // caught itself. Any other network that was set before is gone after this.
    device.network = ONLINE;
    await job();
    return response;
  };
}

/** One that can't tell what is new: a run asks for every table. */
function makeServerOlder(device: Device): void {
  // The function is kept aside before it is replaced, or the new one would call itself.
  const { server } = device;
  const missing = { code: 'PGRST202', message: 'Could not find the function' };
  device.server = async (url, init) =>
    String(url).includes('tables_with_news') ? Response.json(missing, { status: 404 }) : server(url, init);
}

function changeSession(device: Device, change: object): void {
  const session = JSON.parse(device.storage.get(SESSION_KEY) ?? '');
  device.storage.set(SESSION_KEY, JSON.stringify({ ...session, ...change }));
}

function importSleeps(device: Device, babyId: string, length: number) {
  // All of them share one start and one end, and differ in nothing but their ids.
  const sleep = { kind: 'sleep', data: {}, startedAt: new Date(), endedAt: new Date() } as const;
  return device.act(({ db }) =>
    importEntries(
      db,
      babyId,
      Array.from({ length }, () => ({ ...sleep, id: randomUUID() })),
    ),
  );
}

describe('a run without its user’s token is no refusal', () => {
  // Each takes the session away in another manner: no session at all, one that has run out and
  // can't be renewed, a token that the server doesn't accept, and the valid session of another
  // user.
  const LOSSES: Record<string, (device: User, stranger: User) => unknown> = {
    'the session is gone': (device) => device.storage.delete(SESSION_KEY),
    'the session can’t be renewed': (device) =>
      changeSession(device, { expires_at: 1, refresh_token: 'spent' }),
    'the server takes the token no more': (device) => changeSession(device, { access_token: 'a.b.c' }),
    'somebody else has signed in': (device, stranger) => signIn(device, stranger.email),
  };
  // The first answer comes before the entry is sent, the second after the entry has gone and
  // before its photo has.
  const MOMENTS = { 'an entry': /tables_with_news/, 'a photo': /POST .*entries/ };
  for (const [loss, lose] of Object.entries(LOSSES)) {
    test(loss, async () => {
      const [{ mom, dad, babyId }, stranger] = await Promise.all([newFamily(backend), newUser(backend)]);
      await attachPhoto(dad, await log(dad, babyId, 'kept'));
      // The index tells how many entries have been sent by then. In round 0 the loss comes first,
      // and 1 - 0 = 1 entry is unsent; in round 1 the entry is through, which leaves 0. The photo
      // is unsent both times.
      for (const [unsent, moment] of Object.values(MOMENTS).entries()) {
        during(dad, moment, async () => lose(dad, stranger));
        await assert.rejects(dad.sync());
        assert.equal(await count(dad, 'entries WHERE dirty'), 1 - unsent);
        assert.equal(await count(dad, 'photos WHERE dirty'), 1);
        // Back to the rightful user, so the next round starts with a working session.
        await signIn(dad, dad.email);
      }
      // A refusal would have counted as discarded and deleted the changes. Losing the token must
      // do neither.
      assert.equal(takeDiscarded(), 0);
      await dad.sync();
      await mom.sync();
      assert.deepEqual([await notesOf(mom), filesOf(mom)], [['kept'], ['a picture']]);
    });
  }
});

test('an entry that comes damaged is stored whole, and stays as it is on the server', async () => {
  const { mom, dad, babyId } = await newFamily(backend);
  const id = await log(mom, babyId, 'lunch');
  // Written past the app's own functions: foods is a text where a list belongs, and the meal is
  // missing.
  await mom.db.run(`UPDATE entries SET kind = 'feed', data = '{"method":"solids","foods":"pear"}'`);
  await mom.sync();
  await dad.sync();
  // The second run would send dad's copy back if the filled-in version had been marked as changed.
  await dad.sync();
  assert.deepEqual((await getEntry(dad.db, id))?.data, {
    method: 'solids',
    meal: 'snack',
    foods: [],
    customFoods: [],
  });
  const [onServer] = await sql`select data from entries where id = ${id}`;
  assert.deepEqual(onServer?.data, { method: 'solids', foods: 'pear' });
});

test('a value arrives as it was stored, whatever it looks like', async () => {
  const { mom, dad, babyId, familyId } = await newFamily(backend);
  // Each of these could be taken for something else on the way: a number, a null, an object, a
  // list or an escape. The emoji is several characters joined into one.
  for (const text of ['', 'null', '1.0', '007', '{"a": 1}', '["b"]', '"\\u0041"', '\u0001\u2028', '👩‍🍼']) {
    await log(mom, babyId, text);
    const food = { familyId, name: text, category: 'fruit', minMonths: text.length, choking: text === '' };
    // The empty text becomes null here, so the column travels with both.
    await mom.act(({ db }) => saveCustomFood(db, { ...food, allergen: text || null }));
  }
  await mom.sync();
  await dad.sync();
  for (const table of ['entries', 'foods']) {
    // Whole rows are compared, with their bookkeeping, so a value that is equal only after reading
    // wouldn't do.
    const rowsOf = ({ db }: Device) => db.all(`SELECT * FROM ${table} ORDER BY id`);
    assert.deepEqual(await rowsOf(dad), await rowsOf(mom));
  }
});

test('what is unsent is counted for all families, or for one', async () => {
  const { mom, babyId, familyId } = await newFamily(backend);
  await attachPhoto(mom, await log(mom, babyId, 'unsent'));
  // One entry and one photo make 2, for all families and for their own. A family that nobody knows
  // has 0.
  const counts = [undefined, familyId, randomUUID()].map((family) => countUnsent(mom.db, family));
  assert.deepEqual(await Promise.all(counts), [2, 2, 0]);
});

describe('conflicts', () => {
  test('an older edit that arrives later loses, and an edit made while that is found out goes along', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    const [first, second] = [await log(mom, babyId, 'a'), await log(mom, babyId, 'b')];
    await mom.sync();
    await dad.sync();
    for (const [device, name] of [
      [dad, 'dad'],
      [mom, 'mom'],
    ] as const) {
      // Dad edits first by the order of the loop, and his clock is behind mom's by a second as
      // well, so mom's edits are the later ones for both entries.
      device.skew = device === dad ? 1000 : 2000;
      for (const id of [first, second]) await edit(device, id, name);
    }
    await mom.sync();
    // Having lost, dad's phone fetches the winning rows by their ids. His new edit, at five
    // seconds ahead, falls before that answer is heard: it must neither be overwritten by mom's
    // row nor wait for another run.
    during(dad, /GET .*entries.*id=in/, () => ((dad.skew = 5000), edit(dad, second, 'meanwhile')));
    await dad.sync();
    assert.deepEqual(await notesOf(dad), ['meanwhile', 'mom']);
  });

  test('two edits at the very same time end as one', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    const id = await log(mom, babyId, 'first');
    await mom.sync();
    await dad.sync();
    // With slow clocks both take the millisecond after the last change.
    mom.skew = dad.skew = -HOUR;
    await edit(mom, id, 'mom');
    await edit(dad, id, 'dad');
    // Mom's edit is the first to reach the server, and with equal times that one stays. Her second
    // run shows that dad's hasn't replaced it.
    for (const device of [mom, dad, mom]) await device.sync();
    assert.deepEqual([await notesOf(mom), await notesOf(dad)], [['mom'], ['mom']]);
    // The row is taken over as a whole: dad's phone doesn't go on naming him as the one who
    // changed it.
    const authors = await dad.db.first('SELECT created_by, updated_by FROM entries');
    assert.deepEqual(authors, { created_by: mom.id, updated_by: mom.id });
  });
});

describe('refusals', () => {
  test('an edit is taken back, and a new entry goes with its photo', async () => {
    const { dad, babyId } = await newFamily(backend);
    const known = await log(dad, babyId, 'known');
    await dad.sync();
    await makeReadOnly(dad);
    await edit(dad, known, 'edited');
    await attachPhoto(dad, await log(dad, babyId, 'new'));
    // A refusal doesn't make the run fail. It answers true, since the diary on the phone has
    // changed.
    assert.equal(await dad.sync(), true);
    // The edit, the new entry and its photo come to 2 and not 3: a photo that goes along with its
    // entry isn't counted by itself.
    assert.deepEqual([await notesOf(dad), filesOf(dad), takeDiscarded()], [['known'], [], 2]);
  });

  test('an entry that was edited while it was refused waits for its own answer', async () => {
    const { dad, babyId } = await newFamily(backend);
    await makeReadOnly(dad);
    const id = await log(dad, babyId, 'new');
    // The refusal is for the note as it was sent. By the time the phone hears it the entry says
    // something else, which the server hasn't judged yet.
    during(dad, /POST .*entries/, () => edit(dad, id, 'meanwhile'));
    await dad.sync();
    // The asterisk marks an entry that is still unsent.
    assert.deepEqual(await notesOf(dad), ['meanwhile*']);
  });

  test('one family’s refusal costs another family nothing, and day notes keep coming', async () => {
    const { mom, dad, babyId, familyId } = await newFamily(backend);
    await makeReadOnly(dad);
    // The baby exists before the family is founded, and dad, as the founder, may write there
    // whatever mom's family allows him.
    const ownBaby = await addBaby(dad);
    const ownFamily = await foundFamily(dad);
    await mom.act(({ db }) => saveDayNote(db, babyId, '2025-06-01', 'from mom'));
    await mom.sync();
    await dad.act(async ({ db }) => {
      for (const baby of [babyId, ownBaby]) await saveDayNote(db, baby, DAY, 'from dad');
      for (const family of [familyId, ownFamily]) await setCatalogFoodHidden(db, family, 'egg', true);
    });
    await dad.sync();
    // Discarded are the note and the hidden food for mom's family. The three day notes are mom's,
    // the one for his own baby, and the row of the refused one, which remains but no longer counts
    // as unsent.
    assert.deepEqual([takeDiscarded(), await countUnsent(dad.db), await count(dad, 'day_notes')], [2, 0, 3]);
    assert.equal((await sql`select from day_notes where baby_id = ${ownBaby}`).length, 1);
    assert.equal((await sql`select from foods where family_id = ${ownFamily}`).length, 1);
  });

  test('a column that nobody was granted is the server’s fault: the entry waits until the grants follow', async (t) => {
    const { mom, dad, babyId } = await newFamily(backend);
    const followColumns = () => sql`select private.grant_synced_columns()`;
    // The grants come back even if the test fails before it restores them itself.
    t.after(followColumns);
    await sql`revoke insert (note), update (note) on entries from authenticated`;
    await attachPhoto(mom, await log(mom, babyId, 'new'));
    // Postgres names the table although only a column is closed. The run fails as a whole, in
    // contrast to a refusal by the rules on rows, which would have thrown the entry away.
    await assert.rejects(mom.sync(), /permission denied for table entries/);
    assert.deepEqual([await notesOf(mom), filesOf(mom), takeDiscarded()], [['new*'], ['a picture'], 0]);
    await followColumns();
    await mom.sync();
    await dad.sync();
    assert.deepEqual([await notesOf(dad), filesOf(dad)], [['new'], ['a picture']]);
  });

  test('what is refused to somebody who may write is kept, told of, and holds back nothing else', async () => {
    const [{ mom, dad, babyId }, other] = await Promise.all([newFamily(backend), newFamily(backend)]);
    const id = await log(other.mom, other.babyId, 'elsewhere');
    await other.mom.sync();
    // Another family has this id already.
    const time = { startedAt: new Date(), endedAt: new Date() };
    await dad.act(({ db }) =>
      importEntries(db, babyId, [{ id, kind: 'sleep', data: {}, note: 'mine', ...time }]),
    );
    await attachPhoto(dad, await log(dad, babyId, 'sent'));
    // The storage answers with status 400 and puts the real one, 403, into the body.
    const refusal = { statusCode: '403', message: 'new row violates row-level security policy' };
    dad.network = async ({ url }, send) =>
      url.includes('/storage/') ? Response.json(refusal, { status: 400 }) : send();
    // The first run fails too, but the entry 'sent' gets through, so something has changed. The
    // second finds only what was refused before, and changes nothing.
    for (const changed of [true, false]) {
      await assert.rejects(
        dad.sync(),
        (error) => changedDespite(error) === changed && syncErrorKey(error) === 'sync.errors.unsent',
      );
    }
    assert.deepEqual([await notesOf(dad), takeDiscarded()], [['mine*', 'sent'], 0]);
    dad.network = ONLINE;
    // The photo can go now. What still makes the run fail is the entry whose id is taken.
    await assert.rejects(dad.sync());
    await mom.sync();
    assert.deepEqual([await notesOf(mom), filesOf(mom)], [['sent'], ['a picture']]);

    // Now the same refusal has a plain reason, the missing right to write, so the entry is
    // discarded and counted, and the run succeeds.
    await makeReadOnly(dad);
    await dad.sync();
    assert.deepEqual([await notesOf(dad), takeDiscarded()], [['sent'], 1]);
  });

  test('what somebody has changed who was removed becomes no diary of their own', async () => {
    const { dad, babyId, familyId } = await newFamily(backend);
    await sql`delete from family_members where user_id = ${dad.id}`;
    await dad.act(({ db }) => updateBaby(db, { id: babyId, name: 'Mine', sex: null, birthDate: new Date() }));
    await dad.sync();
    // The baby keeps its family on the phone. Without one it would count as a diary of dad's own,
    // and could be adopted into another family.
    assert.deepEqual(
      (await listBabies(dad.db)).map((baby) => baby.familyId),
      [familyId],
    );
  });

  test('a refused photo stays on the device, and counts as what the server lacks', async () => {
    const { dad, babyId } = await newFamily(backend);
    const entryId = await log(dad, babyId, 'known');
    await dad.sync();
    await makeReadOnly(dad);
    await attachPhoto(dad, entryId);
    await dad.sync();
    // It is no longer marked for sending, so later runs don't try it, yet it remains in the count
    // of what would be lost with this phone.
    assert.deepEqual(
      [takeDiscarded(), await count(dad, 'photos WHERE dirty'), await countUnsent(dad.db)],
      [1, 0, 1],
    );
  });
});

describe('pulling', () => {
  test('the past of a second family arrives, and what happened while one was away', async () => {
    const [first, second] = await Promise.all([newFamily(backend), newFamily(backend)]);
    const { dad } = first;
    const note = async ({ mom, babyId }: typeof first, day: string) => {
      await mom.act(({ db }) => saveDayNote(db, babyId, day, 'a note'));
      await mom.sync();
    };
    // The second family's note is written before the first's. After his run dad's cursor stands
    // behind the later one, so going on from there would miss the older note once he joins.
    await note(second, '2025-06-01');
    await note(first, '2025-06-01');
    await dad.sync();
    await join(dad, second.mom, second.familyId);
    await dad.sync();
    assert.equal(await count(dad, 'day_notes'), 2);

    // He is away from the second family while both write again, in the same order as before. Only
    // the first family's note reaches him, which makes 3; coming back must bring the fourth.
    await sql`delete from family_members where user_id = ${dad.id} and family_id = ${second.familyId}`;
    await note(second, '2025-06-02');
    await note(first, '2025-06-02');
    await dad.sync();
    assert.equal(await count(dad, 'day_notes'), 3);
    await join(dad, second.mom, second.familyId);
    await dad.sync();
    assert.equal(await count(dad, 'day_notes'), 4);
  });

  // Each moment is an answer after which the baby is created, so a table that is read later in the
  // same run can bring rows for a baby that the phone doesn't know.
  for (const [children, moment] of Object.entries({
    entries: /GET .*babies/,
    plans: /GET .*foods/,
    photos: /GET .*day_notes/,
  })) {
    test(`${children} that come before their baby fetch it`, async () => {
      const { mom, dad, familyId } = await newFamily(backend);
      // With a list of news, made at the start, the run could leave out the tables that get their
      // first rows midway.
      makeServerOlder(dad);
      during(dad, moment, async () => {
        const babyId = await addBaby(mom, 'Pau');
        await attachPhoto(mom, await log(mom, babyId, 'new'));
        await mom.act(({ db }) => saveMealPlan(db, { babyId, day: DAY, meal: 'lunch', foods: ['egg'] }));
        // The new baby has no family until now, and what belongs to none isn't sent.
        await mom.act(({ db }) => adoptLocalBabies(db, familyId, mom.id));
        await mom.sync();
      });
      await dad.sync();
      assert.deepEqual([await notesOf(dad), filesOf(dad)], [['new'], ['a picture']]);
      // The meal plan may take until this second run, unlike the entry and the photo.
      await dad.sync();
      assert.equal(await count(dad, 'meal_plans'), 1);
    });
  }

  test('a diary that was rescued from a damaged file is whole again, and sends what it never sent', async () => {
    const { mom, dad, babyId, familyId } = await newFamily(backend);
    for (const note of ['kept', 'lost']) await log(mom, babyId, note);
    await mom.sync();
    await log(mom, babyId, 'unsent');
    // With the foreign keys off the entries survive the loss of their baby, as they might in a
    // damaged file.
    await mom.db.exec(
      "PRAGMA foreign_keys = OFF; DELETE FROM babies; DELETE FROM entries WHERE note = 'lost'",
    );

    const db = openNodeDatabase();
    await migrate(db);
    await rescueRows(mom.db, db, 'Baby');
    // The run is started directly, with mom's client, because mom's own sync would work on the old
    // database.
    await mom.act(async ({ client }) => {
      await adoptLocalBabies(db, familyId, mom.id);
      await syncOnce(client, db);
    });
    await dad.sync();
    for (const diary of [db, dad.db]) {
      // 'lost' comes from the server and 'unsent' from the rescued file. The baby's row was in
      // neither, so its name, under the old id, has to come from the server too.
      assert.deepEqual(await notesOf({ db: diary }), ['kept', 'lost', 'unsent']);
      assert.deepEqual(
        (await listBabies(diary)).map(({ id, name }) => [id, name]),
        [[babyId, 'Vera']],
      );
    }
  });

  test('an interrupted pull goes on where it was, and the overlap ends once it was read late enough', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    await importSleeps(mom, babyId, 1100);
    await mom.sync();
    makeServerOlder(dad);
    // Requests for the pages after the first carry this condition. They fail, so one page of 500
    // is all that arrives.
    dad.network = (request, send) => (request.url.includes('or=') ? OFFLINE : ONLINE)(request, send);
    await assert.rejects(dad.sync(), changedDespite);
    assert.equal(await count(dad, 'entries'), 500);

    const entriesFetched = async () => {
      let fetched = 0;
      // A body can be read only once, so the rows are counted on a copy and the phone gets the
      // response untouched.
      dad.network = async ({ url }, send) => {
        const response = await send();
        if (url.includes('/entries')) fetched += (await response.clone().json()).length;
        return response;
      };
      await dad.sync();
      return fetched;
    };
    // The 500 that were stored aren't asked for again: 1100 - 500 = 600.
    assert.equal(await entriesFetched(), 600);
    // All rows are recent still, so the overlap covers every one of them and they are read again.
    assert.equal(await entriesFetched(), 1100);
    // Half a minute later by the phone's clock one more reading brings all 1100. It was late
    // enough to close the overlap, and the run after it fetches nothing.
    dad.skew = 30_000;
    assert.deepEqual([await entriesFetched(), await entriesFetched()], [1100, 0]);
  });

  test('a page that could be stored only in part is fetched again', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    await importSleeps(mom, babyId, 950);
    await mom.sync();
    // The request for the next page, which nobody waits for any more, fails as well.
    dad.network = (request, send) => (request.url.includes('or=') ? OFFLINE : ONLINE)(request, send);
    // The first 420 rows get in and the next one aborts, in the midst of the first page.
    await dad.db
      .exec(`CREATE TRIGGER no_room BEFORE INSERT ON entries WHEN (SELECT count(*) FROM entries) = 420
      BEGIN SELECT raise(ABORT, 'disk full'); END`);
    await assert.rejects(dad.sync(), changedDespite);
    // The overlap would bring the rows back, and hide a cursor that had run ahead.
    assert.equal(await dad.db.first("SELECT 1 FROM sync_state WHERE table_name = 'entries'"), null);

    dad.network = ONLINE;
    await dad.db.exec('DROP TRIGGER no_room');
    // Without a cursor the pull begins anew, and the 420 rows that are there already must not
    // become duplicates.
    await dad.sync();
    assert.equal(await count(dad, 'entries'), 950);
  });

  test('a server without day notes or shopping checks leaves them unsent, and is no failure', async (t) => {
    const { mom, babyId, familyId } = await newFamily(backend);
    await mom.act(({ db }) => saveDayNote(db, babyId, DAY, 'a note'));
    await mom.act(({ db }) => setShoppingCheck(db, familyId, DAY, 'egg', true));
    const rename = (from: string, to: string) =>
      sql.unsafe(
        ['day_notes', 'shopping_checks']
          .map((name) => `alter table ${from}${name} rename to ${to}${name};`)
          .join(''),
      );
    await rename('', 'no_');
    // Other tests use the same tables, so the names have to be given back in any case.
    t.after(() => rename('no_', ''));
    await mom.sync();
    // The note and the check are both waiting, and the run before has ended without an error.
    assert.equal(await countUnsent(mom.db), 2);
  });
});

describe('bad rows', () => {
  // The first two are proper JSON, but Postgres can't turn these escapes into text. The last is
  // how JavaScript writes years beyond 9999.
  const DAMAGES = {
    'a NUL': `data = '{"brand":"\\u0000"}'`,
    'half an emoji': `data = '{"brand":"\\ud83d"}'`,
    'unreadable JSON': `data = '{'`,
    'a year of five digits': `started_at = '+010000-01-01T00:00:00.000Z'`,
  };
  for (const [damage, change] of Object.entries(DAMAGES)) {
    test(`${damage} stops nothing else, and is reported`, async () => {
      const { mom, dad, babyId } = await newFamily(backend);
      await log(dad, babyId, 'from dad');
      await dad.sync();
      for (const note of ['a', 'bad', 'c']) await attachPhoto(mom, await log(mom, babyId, note), note);
      // The row is changed in the database itself, since the damage is meant to be there already
      // when the sync reads it.
      await mom.db.run(`UPDATE entries SET ${change} WHERE note = 'bad'`);
      await assert.rejects(mom.sync(), changedDespite);
      await dad.sync();
      // The damaged entry stays on the phone, unsent. Its neighbours have gone and dad's entry has
      // come, so one bad row stops neither direction.
      assert.deepEqual(await notesOf(mom), ['a', 'bad*', 'c', 'from dad']);
      // The picture of the bad entry is missing here, as its entry isn't on the server.
      assert.deepEqual(filesOf(dad), ['a', 'c']);
      // The second run has nothing left but the bad row: it fails again, and this time nothing has
      // changed.
      await assert.rejects(mom.sync(), (error) => !changedDespite(error));
    });
  }

  test('a baby whose edit can’t be sent holds back none of its entries', async () => {
    const { mom, babyId } = await newFamily(backend);
    await mom.act(({ db }) =>
      updateBaby(db, { id: babyId, name: 'Ve\0ra', sex: null, birthDate: new Date() }),
    );
    await log(mom, babyId, 'sent');
    await assert.rejects(mom.sync());
    // The run fails because of the zero character in the name, but the entry has no asterisk and
    // so has been sent.
    assert.deepEqual(await notesOf(mom), ['sent']);
  });

  test('a photo that is too large, or of a type that the bucket refuses, is passed over', async (t) => {
    const { mom, babyId } = await newFamily(backend);
    const [bucket] = await sql`select file_size_limit, allowed_mime_types from storage.buckets`;
    // The bucket's own limits are read before and put back after, because all tests share the
    // bucket.
    t.after(() => sql`update storage.buckets set ${sql({ ...bucket })}`);
    // Ten bytes let 'small' pass with its 5 and stop the text of 18. The drawing has only 3, and
    // is stopped by its type.
    await sql`update storage.buckets set file_size_limit = 10, allowed_mime_types = '{image/jpeg}'`;
    const entryId = await log(mom, babyId, 'entry');
    await attachPhoto(mom, entryId, 'far too many bytes');
    mom.files.set('/photos/drawing.png', Buffer.from('png'));
    await mom.act(({ db }) => addPhoto(db, { entryId, localName: 'drawing.png' }));
    const small = await attachPhoto(mom, entryId, 'small');
    await assert.rejects(mom.sync());
    // The photo that was added last has arrived although two before it failed, and those two are
    // still marked for sending.
    assert.deepEqual(
      [await objectsOf(babyId), await count(mom, 'photos WHERE dirty')],
      [[`${babyId}/${small}.jpg`], 2],
    );
  });
});

describe('what is logged for a profile that another phone has just deleted for good goes too,', () => {
  for (const [finder, hearsLater] of Object.entries({
    'from the phone that logged it': false,
    'from any': true,
  })) {
    test(finder, async () => {
      const { mom, dad, babyId } = await newFamily(backend);
      await mom.act(({ db }) => deleteBabyAndData(db, babyId));
      await mom.sync();

      // Dad hasn't synced since the deletion, so his phone still takes all of this for a living
      // profile.
      await attachPhoto(dad, await log(dad, babyId, 'private'));
      await edit(dad, await log(dad, babyId, ''), 'private too');
      await dad.act(({ db }) => saveDayNote(db, babyId, DAY, 'private'));
      if (hearsLater) {
        // The phone is lost as soon as it has sent all.
        dad.network = ({ method, url }, send) =>
          (method === 'GET' && url.includes('/rest/') ? OFFLINE : ONLINE)({ method, url }, send);
        // Such a run may fail, and that is beside the point here: what matters is what it has
        // sent.
        await dad.sync().catch(() => undefined);
        dad.network = OFFLINE;
        await dad.sync().catch(() => undefined);
      }
      // If dad's phone is lost, mom's has to clean up alone, in two runs. Otherwise dad's does so
      // itself, and mom's follows.
      for (const device of hearsLater ? [mom, mom] : [dad, dad, mom]) await device.sync();
      // Rows may remain as empty shells. Counted are entries that have a note or aren't deleted,
      // day notes with text, and photos that aren't deleted.
      const left =
        await sql`select note as what from entries where baby_id = ${babyId} and (note is not null or deleted_at is null)
        union all select text from day_notes where baby_id = ${babyId} and text <> ''
        union all select storage_path from photos where baby_id = ${babyId} and deleted_at is null`;
      assert.deepEqual([[...left], await objectsOf(babyId)], [[], []]);
      // Where dad's phone does hear of it, the files and notes must leave that phone too.
      if (!hearsLater)
        assert.deepEqual([filesOf(dad), await count(dad, 'entries WHERE note IS NOT NULL')], [[], 0]);
    });
  }
});

describe('photos', () => {
  test('downloads go by twenty, and those that keep failing hold back no others', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    const entryId = await log(mom, babyId, 'entry');
    const good = await attachPhoto(mom, entryId, 'good');
    for (let at = 0; at < 22; at++) await attachPhoto(mom, entryId, 'late');
    await mom.sync();
    // Downloads are told by the token in their address. All of them fail but the one for the good
    // photo.
    dad.network = (request, send) =>
      (/token=/.test(request.url) && !request.url.includes(good) ? OFFLINE : ONLINE)(request, send);
    await dad.sync();
    // There are 23 photos and a run tries twenty. If the same twenty were tried each time, the
    // good one might never have its turn.
    await dad.sync();
    assert.deepEqual(filesOf(dad), ['good']);
    dad.network = ONLINE;
    await dad.sync();
    // The good one and twenty more make 21. The last two are left for another run.
    assert.equal(dad.files.size, 21);
  });

  test('a phone that is restored from its backup gets the files again, also what was sent after the backup', async (t) => {
    const { mom, babyId } = await newFamily(backend);
    const entryId = await log(mom, babyId, 'entry');
    await attachPhoto(mom, entryId, 'before');
    await mom.sync();
    // This photo is in the backup as unsent, and mom's phone sends it only after the backup was
    // made. The restored phone thus holds a row that says it must be sent, but no file to send.
    await attachPhoto(mom, entryId, 'after');
    const restored = await restorePhone(mom, t);
    await mom.sync();
    await restored.sync();
    assert.deepEqual(filesOf(restored), ['after', 'before']);
    // Nothing remains to be sent, so the photo that was marked as unsent has been recognized as
    // one that the server has.
    assert.equal(await restored.act(({ client, db }) => sendWhatIsLeft(client, db)), 0);
  });

  test('on a restored phone a month waits for what was sent, and one whose photos never were is free until they are', async (t) => {
    const { mom, dad, babyId } = await newFamily(backend);
    const addMonth = async (month: number) => {
      const content = { kind: 'firsts', data: { title: 'A month', month } } as const;
      const at = new Date();
      const entryId = await createEntry(mom.db, { babyId, ...content, startedAt: at, endedAt: at });
      await attachPhoto(mom, entryId, `month ${month}`);
      return entryId;
    };
    await addMonth(1);
    await mom.sync();
    // The second month isn't synced before the backup, so at that moment its picture is on mom's
    // phone alone.
    const second = await addMonth(2);

    const restored = await restorePhone(mom, t);
    const wall = async ({ db }: Device) =>
      (await readSeries(db, babyId, 'month')).map(({ count, coming }) => [count, coming]);
    // In each pair the first number is of photos that are here, the second of those still to come.
    // Month 1 was sent and can be waited for; month 2 can't, and its place is free.
    assert.deepEqual(await wall(restored), [
      [0, 1],
      [0, 0],
    ]);
    await attachPhoto(restored, second, 'in its place');
    await restored.sync();
    await dad.sync();
    for (const phone of [restored, dad])
      assert.deepEqual(await wall(phone), [
        [1, 0],
        [1, 0],
      ]);

    // Mom's own picture of the second month goes up only now. It joins the one that was put in its
    // place, hence the 2.
    for (const phone of [mom, restored, dad]) await phone.sync();
    for (const phone of [mom, restored, dad])
      assert.deepEqual(await wall(phone), [
        [1, 0],
        [2, 0],
      ]);
  });

  test('only a whole, successful answer becomes a photo, under a name of ours', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    await attachPhoto(mom, await log(mom, babyId, 'entry'));
    await mom.sync();
    // Gives an error as soon as the body is read, like a connection that breaks off after a good
    // status.
    const torn = new ReadableStream({ pull: (stream) => stream.error(new TypeError('terminated')) });
    // An error, a part, a broken transfer and an empty file: after each the photo must be without
    // a local name, and so be fetched again by the next run.
    for (const answer of [
      new Response('{}', { status: 404 }),
      new Response('a pic', { status: 206 }),
      new Response(torn),
      new Response(''),
    ]) {
      dad.network = async ({ url }, send) => (url.includes('token=') ? answer : send());
      await dad.sync();
      assert.deepEqual([filesOf(dad), await count(dad, 'photos WHERE local_name IS NULL')], [[], 1]);
    }
    // Our server would store no such path.
    await dad.db.run("UPDATE photos SET remote_path = 'baby/photo./../../diary'");
    // Every request to the storage gets this answer, so the odd path finds a file to download.
    dad.network = async ({ url }, send) =>
      url.includes('/storage/') ? Response.json({ signedURL: '/object/sign/photos/x?token=x' }) : send();
    await dad.sync();
    // The name consists of 36 letters, digits, underscores or hyphens, directly in the folder.
    // Nothing of the remote path has found its way into it.
    assert.match([...dad.files.keys()].join(), /^\/photos\/[\w-]{36}\.jpg$/);
  });

  test('a file that came just before the app was ended doesn’t outlive the next run, or a sign-out', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    const entryId = await log(mom, babyId, 'entry');
    async function cutOff(content: string) {
      await attachPhoto(mom, entryId, content);
      await mom.sync();
      // Fails at the moment when the name of the file is to be recorded. The file is on the phone
      // by then, but no row knows of it.
      await dad.db.exec(
        "CREATE TRIGGER ended BEFORE UPDATE OF local_name ON photos BEGIN SELECT RAISE(ABORT, 'ended'); END",
      );
      await assert.rejects(dad.sync(), /ended/);
      await dad.db.exec('DROP TRIGGER ended');
    }
    await cutOff('first');
    await dad.sync();
    // One file and not two: the nameless one was cleared away, and the photo fetched anew.
    assert.deepEqual(filesOf(dad), ['first']);

    await cutOff('second');
    assert.deepEqual(filesOf(dad), ['first', 'second']);
    await dad.act(({ db }) => forgetSyncedData(db));
    // Forgetting goes by more than the rows, or the second file, which none of them names, would
    // stay.
    assert.deepEqual(filesOf(dad), []);
  });

  test('kept on the device, new ones stay off the server, and a deleted one leaves it', async () => {
    const { mom, babyId } = await newFamily(backend);
    const entryId = await log(mom, babyId, 'entry');
    const uploaded = await attachPhoto(mom, entryId);
    await mom.sync();
    // From here on new photos stay on the phone. The one that was sent before is on the server
    // still.
    await mom.act(() => writePreference('storage.photos', 'device'));
    await attachPhoto(mom, entryId);
    await mom.act(({ db }) => deletePhoto(db, uploaded));
    // The 1 that is left is the new photo, which the preference holds back. The deletion of the
    // other one goes through all the same.
    assert.equal(await mom.act(({ client, db }) => sendWhatIsLeft(client, db)), 1);
    assert.deepEqual(await objectsOf(babyId), []);
  });

  test('an Undo brings back the file too, though its deletion has reached the server', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    const photo = await attachPhoto(mom, await log(mom, babyId, 'entry'));
    await mom.sync();
    await mom.act(({ db }) => deletePhoto(db, photo));
    await mom.sync();
    assert.deepEqual(await objectsOf(babyId), []);
    // The server has lost the file by now, so taking back the deletion isn't enough: mom's phone
    // must still have it, and send it again.
    await mom.act(({ db }) => restorePhoto(db, photo));
    await mom.sync();
    await dad.sync();
    assert.deepEqual(filesOf(dad), ['a picture']);
  });

  test('those of a deleted entry aren’t fetched, and a week later any phone that may removes their files', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    const [deleted, restored] = [await log(mom, babyId, 'deleted'), await log(mom, babyId, 'restored')];
    await attachPhoto(mom, deleted, 'deleted');
    const kept = await attachPhoto(mom, restored, 'restored');
    await mom.sync();
    // Only the entries are deleted, not the photos one by one, and still dad's phone fetches
    // neither picture.
    for (const id of [deleted, restored]) await mom.act(({ db }) => deleteEntry(db, id));
    await mom.sync();
    await dad.sync();
    assert.deepEqual(filesOf(dad), []);

    await mom.act(({ db }) => restoreEntry(db, restored));
    await mom.sync();
    // Eight days ahead, dad's clock puts the deletion more than a week back.
    dad.skew = 8 * 24 * HOUR;
    await makeReadOnly(dad);
    for (let run = 0; run < 2; run++) await dad.sync();
    // Without the right to write his phone leaves both files on the server, and doesn't count that
    // as a discarded change.
    assert.deepEqual([filesOf(dad), takeDiscarded(), (await objectsOf(babyId)).length], [['restored'], 0, 2]);
    await sql`update family_members set can_write = true where user_id = ${dad.id}`;
    for (let run = 0; run < 2; run++) await dad.sync();
    // Now it may, and removes the file of the deleted entry alone. The restored entry keeps its
    // own, though it was deleted for a while.
    assert.deepEqual(await objectsOf(babyId), [`${babyId}/${kept}.jpg`]);
  });

  test('before a sign-out more are sent than one run takes', async () => {
    const { mom, babyId } = await newFamily(backend);
    const entryId = await log(mom, babyId, 'entry');
    // This is more than a single run takes, so the sending has to be repeated until nothing is
    // left.
    for (let at = 0; at < 201; at++) await attachPhoto(mom, entryId);
    assert.equal(await mom.act(({ client, db }) => sendWhatIsLeft(client, db)), 0);
    assert.equal((await objectsOf(babyId)).length, 201);
  });
});

describe('whose diary it is', () => {
  test('forgetting waits for the run under way, takes the files, and leaves what has no family', async () => {
    const { mom, dad, babyId } = await newFamily(backend);
    await attachPhoto(mom, await log(mom, babyId, 'family'), 'family');
    await mom.act(({ db }) => saveDayNote(db, babyId, DAY, 'a note'));
    await mom.sync();
    // This baby belongs to no family, so its entry and photo exist on dad's phone alone and must
    // survive.
    await attachPhoto(dad, await log(dad, await addBaby(dad), 'own'), 'own');
    await dad.act(() => writePreference(SYNCED_USER, dad.id));
    // The two start together. If the forgetting didn't wait, the run could put back rows that had
    // just been removed.
    await Promise.all([dad.sync(), dad.act(({ db }) => forgetSyncedData(db))]);
    await dad.act(({ client }) => client.auth.signOut({ scope: 'local' }));
    await assert.rejects(dad.sync());
    assert.deepEqual([await notesOf(dad), filesOf(dad)], [['own*'], ['own']]);
    // The cursors have to go with the rows. Otherwise the next sign-in would go on from there and
    // leave the past out.
    assert.deepEqual([await count(dad, 'day_notes'), await count(dad, 'sync_state')], [0, 0]);
    assert.equal(await dad.act(() => readPreference(SYNCED_USER, null)), null);
  });

  test('the next user of a device finds nothing of the last, and loses nothing of their own', async () => {
    const [{ dad, babyId }, next] = await Promise.all([newFamily(backend), newUser(backend)]);
    await attachPhoto(dad, await log(dad, babyId, 'unsent'));
    // The same phone, with dad's diary and his unsent changes on it, now has another user's
    // session.
    await signIn(dad, next.email);
    await log(dad, await addBaby(dad), 'the next one’s');
    // They may still say no.
    await assert.rejects(dad.sync(), /unclaimed/);
    // The copy shares dad's database and files and differs in the id alone, so it is the same
    // device in the next user's name.
    await assert.rejects(foundFamily({ ...dad, id: next.id }), /unclaimed/);
    assert.deepEqual(await notesOf(dad), ['the next one’s*', 'unsent*']);

    await dad.act(({ db }) => claimDiary(db, next.id));
    await foundFamily({ ...dad, id: next.id });
    await dad.sync();
    // Claiming removes what came from dad's family, his unsent entry and its file included. None
    // of it was refused by the server, so the count stays at 0.
    assert.deepEqual([await notesOf(dad), filesOf(dad), takeDiscarded()], [['the next one’s'], [], 0]);
  });

  /** Two parents who expect twins. */
  async function expectTwins() {
    const [mom, dad] = await Promise.all([newUser(backend), newUser(backend)]);
    const babyId = await addBaby(mom);
    await mom.act(({ db }) => updateBabyPregnancy(db, babyId, { dueDate: DAY, babies: 2 }, new Date(DAY)));
    await join(dad, mom, await foundFamily(mom));
    await mom.sync();
    await dad.sync();
    return { mom, dad, babyId };
  }
  /** Saves the birth, and logs something for the second twin. */
  async function bringHome(parent: Device, babyId: string, note: string) {
    const newborn = { sex: 'none', weightKg: 0, lengthCm: 0 } as const;
    const twins = ['Ona', 'Pau'].map((name) => ({ ...newborn, name }));
    // The profile of the pregnancy becomes Ona, and Pau gets a new one.
    await parent.act(({ db }) => saveBirth(db, babyId, new Date(DAY), twins));
    const pau = await parent.db.first<{ id: string }>("SELECT id FROM babies WHERE name = 'Pau'");
    await log(parent, pau?.id ?? '', note);
  }
  const namesOf = async ({ db }: Device) => (await listBabies(db)).map(({ name }) => name);

  test('a second twin belongs to the pregnancy’s family, and to both parents who have made it', async () => {
    const { mom, dad, babyId } = await expectTwins();
    await bringHome(mom, babyId, 'from mom');
    await bringHome(dad, babyId, 'from dad');
    // Each phone has made its own Pau before hearing of the other's. If the two had different ids
    // there would be two of him at the end, each with one note.
    for (const parent of [dad, mom, dad]) await parent.sync();
    for (const parent of [mom, dad]) {
      assert.deepEqual(
        [await namesOf(parent), await notesOf(parent)],
        [
          ['Ona', 'Pau'],
          ['from dad', 'from mom'],
        ],
      );
    }
  });

  test('a birth that was saved without the right to is taken back, until somebody saves it who may', async () => {
    const { mom, dad, babyId } = await expectTwins();
    await makeReadOnly(dad);
    // Dad's birth bears a later time than mom's will, so hers has to win because his was refused,
    // not because of the clock.
    dad.skew = HOUR;
    await bringHome(dad, babyId, 'from dad');
    await dad.sync();
    // The name Ona has been taken back in the family's profile, and Pau isn't in the family.
    assert.equal(await count(dad, "babies WHERE family_id IS NOT NULL AND name <> 'Vera'"), 0);
    await bringHome(mom, babyId, 'from mom');
    await mom.sync();
    await dad.sync();
    // After mom has saved the birth dad has both twins, and his own note for Pau is still there,
    // marked as unsent.
    assert.deepEqual(
      [await namesOf(dad), await notesOf(dad)],
      [
        ['Ona', 'Pau'],
        ['from dad*', 'from mom'],
      ],
    );
  });

  test('adoption is all or nothing, and of two rows for one thing the later stays', async () => {
    const { mom, familyId } = await newFamily(backend);
    await addBaby(mom);
    // In the first round the family's egg and the pear without a family are saved as shown. In the
    // second, a second later, it is the other way round and both are hidden. So the later row is
    // once the one without a family and once the family's, and hidden is right for both.
    for (const [family, later] of [
      [familyId, false],
      [null, true],
    ] as const) {
      mom.skew += 1000;
      await mom.act(async ({ db }) => {
        await setCatalogFoodHidden(db, family, 'egg', later);
        await setCatalogFoodHidden(db, later ? familyId : null, 'pear', later);
        await setShoppingCheck(db, family, DAY, 'egg', true);
        await setShoppingCheck(db, family, DAY, 'egg', !later);
      });
    }
    const adopt = () => mom.act(({ db }) => adoptLocalBabies(db, familyId, mom.id));
    await mom.db.exec(
      "CREATE TRIGGER no_room BEFORE UPDATE ON babies BEGIN SELECT raise(ABORT, 'disk full'); END",
    );
    await assert.rejects(adopt());
    // Both foods are still without a family: the failure at the baby has undone what was moved
    // before it.
    assert.equal(await count(mom, 'foods WHERE family_id IS NULL'), 2);
    await mom.db.exec('DROP TRIGGER no_room');

    // The 1 is the single baby that had no family.
    assert.equal(await adopt(), 1);
    assert.deepEqual(
      (await listFamilyFoods(mom.db, familyId)).map((food) => food.hidden),
      [true, true],
    );
    // The last thing said about the egg was that it isn't checked, in the row without a family.
    // That must win over the family's older check.
    assert.deepEqual(await listShoppingChecks(mom.db, familyId, DAY), []);
  });
});
