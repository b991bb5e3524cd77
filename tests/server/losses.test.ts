/** Whom a pregnancy concerns that has ended. */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { visibleProfiles } from '@/data/diary/data-state';
import { deleteChild } from '@/data/pregnancy/delete-child';
import { lastLoss } from '@/data/pregnancy/last-loss';
import { siblingId } from '@/data/pregnancy/siblings';
import { createBaby, deleteBabyAndData, listBabies } from '@/data/records/babies';
import { createEntry } from '@/data/records/entries';
import { readSeries } from '@/data/records/photo-series';
import { DAY } from '@/data/time/dates';
import { closePregnancy } from '@/pregnancy/closing/end-pregnancy';
import { PHOTO_BUCKET } from '@/sync/client/backend-client';
import { adoptLocalBabies, claimDiary, localBabies } from '@/sync/engine/family-data';

import { startBackend } from '../browser/support/start-backend.ts';
import { newDevice, OFFLINE, ONLINE } from './support/device';
import {
  addBaby,
  attachPhoto,
  filesOf,
  foundFamily,
  join,
  log,
  newUser,
  signIn,
  type User,
} from './support/family';

/**
 * Plays out, on simulated phones that share one backend, who still sees a pregnancy after it was
 * closed, deleted, reopened or handed on to a twin. The tests make their own users and family, so
 * they share the server but no rows. What a phone knows depends on the order of joining, closing
 * and syncing, so those calls can't be swapped freely. A device's skew shifts its clock, which
 * lets a loss lie days back, and its network can be replaced to hold back some requests.
 * Expectations are read from the phones' own databases after a sync, and here and there from the
 * server.
 */
const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());

/** With something noted in it. */
async function losePregnancy(user: User, name: string) {
  // The note carries the name, so a later look at the entries tells which pregnancy they came
  // from.
  const pregnancy = { dueDate: '2026-03-01' };
  const { id } = await user.act(({ db }) =>
    createBaby(db, { name, sex: null, birthDate: new Date(2026, 2, 1), pregnancy }),
  );
  await log(user, id, `It was ${name}`);
  // Closing is left to the caller, who can first let others join or sync. It passes on what
  // closePregnancy gives, which a test below calls to reopen the pregnancy.
  return { id, close: () => user.act(({ db }) => closePregnancy(db, id)) };
}

/** What the list of closed pregnancies has, and all that a phone holds. */
async function known(user: Pick<User, 'act' | 'sync'>, familyId: string, readOnly = false) {
  // Without this sync the answer would show what the phone held before, not what the server lets
  // it have now.
  await user.sync();
  // The two lists are read apart because the profiles go through a filter and the notes don't. A
  // note that reached the phone shows up here even if no screen would list its pregnancy.
  return user.act(async ({ db }) => ({
    closed: visibleProfiles(await listBabies(db), {
      familyId,
      readOnly,
      signedIn: true,
    }).archivedBabies.map(({ name }) => name),
    notes: (await db.all<{ note: string }>('SELECT note FROM entries ORDER BY created_at')).map(
      ({ note }) => note,
    ),
  }));
}

/**
 * A second phone of the same account starts empty. It claims its diary for the user but doesn't
 * sync yet, so what it shows later came from the server and not from the first phone.
 */
async function nextPhone({ email, id }: User) {
  const phone = await newDevice(backend);
  await signIn(phone, email);
  await phone.act(({ db }) => claimDiary(db, id));
  return phone;
}

test('a closed pregnancy is known to those who were there, and to who has brought it along', async () => {
  const [mom, dad, partner, nanny, onlooker] = await Promise.all(
    Array.from({ length: 5 }, () => newUser(backend)),
  );
  assert.ok(mom && dad && partner && nanny && onlooker);
  // Bean is created and closed 300 days back, before there is a family. The clock is set right
  // again before anything else happens.
  mom.skew = -300 * DAY;
  await (await losePregnancy(mom, 'Bean')).close();
  mom.skew = 0;
  await addBaby(mom);
  // The closed Bean isn't among the babies that wait for a family, only Vera is.
  assert.deepEqual(await mom.act(({ db }) => localBabies(db)), ['Vera']);

  const familyId = await foundFamily(mom);
  await mom.sync();
  await join(dad, mom, familyId);
  // Dad is already in the family and gets Pea while it is still open, because both sync before it
  // is closed. Closing it earlier would make him one of those who came too late.
  const pea = await losePregnancy(mom, 'Pea');
  await mom.act(({ db }) => adoptLocalBabies(db, familyId, mom.id));
  await mom.sync();
  await dad.sync();
  await pea.close();
  await mom.sync();

  // These three join only after both closings, so they are expected to get neither the profiles
  // nor the notes.
  for (const user of [partner, nanny, onlooker]) await join(user, mom, familyId);
  await sql`update family_members set can_write = false where user_id = ${onlooker.id}`;

  const all = { closed: ['Bean', 'Pea'], notes: ['It was Bean', 'It was Pea'] };
  const none = { closed: [], notes: [] };
  // Mom's own phone could know both from its own rows. The new phone in the next line proves that
  // the server gives them back to her as well.
  assert.deepEqual(await known(mom, familyId), all);
  assert.deepEqual(await known(await nextPhone(mom), familyId), all);
  // Dad was there for Pea but not for Bean, which mom brought along from before the family.
  assert.deepEqual(await known(dad, familyId), { closed: ['Pea'], notes: ['It was Pea'] });
  assert.deepEqual(await known(partner, familyId), none);
  assert.deepEqual(await known(nanny, familyId), none);
  assert.deepEqual(await known(onlooker, familyId, true), none);
  // As an earlier version of the app has left it.
  await sql`update babies set pregnancy = pregnancy - 'broughtBy' where family_id = ${familyId}`;
  // New phones are needed here, since the older ones already hold their rows. Even without the
  // mark, mom gets both back and the nanny gets nothing.
  assert.deepEqual(await known(await nextPhone(mom), familyId), all);
  assert.deepEqual(await known(await nextPhone(nanny), familyId), none);
  // He may be the father, and isn't to be congratulated either.
  assert.notEqual(await partner.act(({ db }) => lastLoss(db)), null);
});

test('a pregnancy that was left out comes whole when it goes on after all, and not even its deletion is heard', async () => {
  const [mom, nanny] = await Promise.all([newUser(backend), newUser(backend)]);
  await addBaby(mom);
  // Both pregnancies are lost on a clock 30 days back, and it is set right only after the closings
  // have been synced. The nanny joins after that.
  mom.skew = -30 * DAY;
  const [bean, pea] = [await losePregnancy(mom, 'Bean'), await losePregnancy(mom, 'Pea')];
  const familyId = await foundFamily(mom);
  await mom.sync();
  // Keeps the way back for Bean, while Pea stays closed and is later deleted with its data.
  const reopen = await bean.close();
  await pea.close();
  await mom.sync();
  mom.skew = 0;
  await join(nanny, mom, familyId);
  assert.deepEqual(await known(nanny, familyId), { closed: [], notes: [] });

  await mom.act(({ db }) => deleteBabyAndData(db, pea.id));
  await mom.sync();
  await nanny.sync();
  // The deletion has been synced by both, yet the nanny's phone finds no loss to speak of.
  assert.equal(await nanny.act(({ db }) => lastLoss(db)), null);

  await mom.act(async ({ db }) => reopen?.(db));
  await mom.sync();
  await nanny.sync();
  // The note was written before she joined and hadn't come with the earlier syncs. It has to
  // arrive now, together with the reopened pregnancy, which is no longer in the closed list.
  assert.deepEqual(await known(nanny, familyId), { closed: [], notes: ['It was Bean'] });
});

test('the photos of twins’ pregnancy stay with who is left, also where they are still on their way', async () => {
  const [mom, dad] = await Promise.all([newUser(backend), newUser(backend)]);
  const BIRTH = new Date(2026, 2, 1);
  const bornAt = BIRTH.toISOString();
  const twins = await mom.act(async ({ db }) => {
    const born = { sex: null, birthDate: BIRTH };
    const first = await createBaby(db, {
      ...born,
      name: 'Ona',
      pregnancy: { dueDate: '2026-03-01', bornAt },
    });
    // The second twin's id is derived from the first one's, which is how the two are known as
    // siblings.
    return [first, await createBaby(db, { ...born, name: 'Pau', id: siblingId(first.id, 2) })] as const;
  });
  const week = {
    kind: 'pregnancy',
    data: { type: 'belly', week: 20 },
    startedAt: BIRTH,
    endedAt: BIRTH,
  } as const;
  // The belly photo hangs on the first twin alone. Deleting that one is what puts it at risk.
  const entryId = await mom.act(({ db }) => createEntry(db, { ...week, babyId: twins[0].id }));
  await attachPhoto(mom, entryId, 'a belly');
  const familyId = await foundFamily(mom);
  await mom.sync();
  await join(dad, mom, familyId);
  // Only the requests for signed links fail, so dad's phone learns of the photo's row but can't
  // fetch the file. His sync may fail over that, which is why the error is swallowed.
  dad.network = async ({ url }, send) =>
    url.includes('/object/sign/') ? OFFLINE({ method: '', url }, send) : send();
  await dad.sync().catch(() => undefined);
  assert.deepEqual(filesOf(dad), []);

  // Looks at the series through the second twin and gives pairs of photos here and photos still to
  // come. [0, 1] means none here and one on its way.
  const wall = (user: User) =>
    user.act(async ({ db }) =>
      (await readSeries(db, twins[1].id, 'week')).map(({ count, coming }) => [count, coming]),
    );
  const undo = await dad.act(({ db }) => deleteChild(db, twins[0].id));
  await dad.sync().catch(() => undefined);
  assert.deepEqual(await wall(dad), [[0, 1]]);
  dad.network = ONLINE;
  // Dad goes first so that his deletion is on the server before mom asks for news.
  for (const user of [dad, dad, mom]) await user.sync();
  assert.deepEqual([await wall(dad), await wall(mom)], [[[1, 0]], [[1, 0]]]);
  assert.deepEqual(filesOf(dad), ['a belly']);

  await dad.act(({ db }) => undo(db));
  for (const user of [dad, mom]) await user.sync();
  // After the Undo the photo belongs to the first twin again, so the second one's series is empty
  // on both phones.
  assert.deepEqual([await wall(dad), await wall(mom)], [[], []]);
  const [photo] =
    await sql`select storage_path from photos where entry_id = ${entryId} and deleted_at is null`;
  // A signed link can be made only for a file that exists, so this shows that moving the photo
  // there and back left its file in the bucket.
  const { error } = await mom.act(({ client }) =>
    client.storage.from(PHOTO_BUCKET).createSignedUrl(photo?.storage_path, 60),
  );
  assert.equal(error, null);
});
