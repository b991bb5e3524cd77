/** What is only on a phone, beside the diary of its user's family. */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';

import { type DataState, dataStateOf, shownProfile, visibleProfiles } from '@/data/diary/data-state';
import { writePreference } from '@/data/diary/preferences';
import { lastLoss } from '@/data/pregnancy/last-loss';
import { deleteBaby } from '@/data/records/babies';
import { DAY, MINUTE } from '@/data/time/dates';
import { takesOwnDiary } from '@/sync/account/account-state';
import { adoptLocalBabies, forgetSyncedData } from '@/sync/engine/family-data';

import { startBackend } from '../browser/support/start-backend.ts';
import { until } from '../browser/support/until.ts';
import { openAccount } from './support/account';
import { OFFLINE, ONLINE } from './support/device';
import { addBaby, inviteCode, join, newFamily, newUser, PASSWORD, type User } from './support/family';

/**
 * Shared by all tests here. They make their own users and ask for babies by family, so nothing is
 * cleared in between.
 */
const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());

/**
 * Asks the server directly, past the phones and their rights. The names come sorted, so expected
 * lists are alphabetical and not in order of creation.
 */
const sharedBabies = async (familyId: string) =>
  (await sql`select name from babies where family_id = ${familyId} order by name`).map(({ name }) => name);

/** The profile that the home shows. */
function shown(data: DataState): string | undefined {
  // Before the data has loaded there are no profiles, and the empty list leads to undefined
  // instead of an error.
  const { profiles = [], forgotten, chosenId, familyId = null, signedIn } = data.getSnapshot();
  const { babies } = visibleProfiles(profiles, { familyId, signedIn, readOnly: false });
  return shownProfile(babies, chosenId, forgotten)?.name;
}

// The aunt joins with a baby that is only on her phone, and is left as the owner when both parents
// delete their accounts. Her new role alone must not share her baby; addOwnDiary does.
test('who becomes the owner keeps a diary of their own until they add it', async (t) => {
  const [{ mom, dad, familyId }, aunt] = await Promise.all([newFamily(backend), newUser(backend)]);
  await join(aunt, mom, familyId);
  await addBaby(aunt, 'Told to nobody');
  const account = await openAccount(backend, aunt);
  t.after(account.stop);
  const leave = (user: User) => user.act(({ client }) => client.rpc('delete_my_account'));
  // Runs a pass that began after the call and waits for its end, which shows in a changed
  // lastSyncedAt. The time is noted before syncNow, since a quick pass could otherwise end
  // unnoticed.
  const passes = async () => {
    // The end of a pass that is under way tells nothing of what was added since.
    await until(async () => account.store.get().syncing, false);
    const { lastSyncedAt: before } = account.store.get();
    await aunt.act(async () => account.syncNow());
    await until(async () => account.store.get().lastSyncedAt !== before, true);
  };

  await leave(dad);
  await leave(mom);
  await aunt.act(account.reload);
  assert.equal(account.store.get().families?.[0]?.role, 'owner');
  // That something is not shared can be checked only after a pass had the chance to share it. The
  // second baby is added after the role changed, to show that it stays back as well.
  await passes();
  await addBaby(aunt, 'Nor this one');
  await passes();
  assert.deepEqual(await sharedBabies(familyId), ['Vera']);

  await aunt.act(account.addOwnDiary);
  await until(() => sharedBabies(familyId), ['Nor this one', 'Told to nobody', 'Vera']);
  await addBaby(aunt, 'The next');
  await passes();
  // Vera, the two that were held back, and the new one: after addOwnDiary, a later baby is shared
  // without being asked about.
  assert.equal((await sharedBabies(familyId)).length, 4);
});

test('who keeps a diary of their own beside the family’s can sign out and in again', async (t) => {
  const [{ mom, dad, familyId }, aunt] = await Promise.all([newFamily(backend), newUser(backend)]);
  await join(aunt, mom, familyId);
  const own = await addBaby(aunt, 'Told to nobody');
  const account = await openAccount(backend, aunt);
  t.after(account.stop);
  for (const user of [dad, mom]) await user.act(({ client }) => client.rpc('delete_my_account'));
  await aunt.act(account.reload);
  const data = await aunt.act(async ({ db }) => dataStateOf(db));
  await aunt.act(() => data.start());

  // The second round starts from what the first left on the phone. The question about the own
  // diary has to come up again, although it was answered with keepOwnDiary before.
  for (let time = 0; time < 2; time++) {
    assert.equal(await aunt.act(() => account.signOut()), 'signedOut');
    await until(async () => shown(data), 'Told to nobody');
    // Makes the own baby the chosen one, so that the family's Vera appears further down only if
    // signing in changes the choice.
    await aunt.act(async () => data.chooseBaby(own));
    await aunt.act(() => account.signIn(aunt.email, PASSWORD));
    await until(async () => account.store.get().ownDiary?.babies, ['Told to nobody']);
    await aunt.act(account.keepOwnDiary);
    // The checks below need a finished pass behind them, or the unshared baby could simply not
    // have been sent yet.
    await until(async () => account.store.get().lastSyncedAt !== null, true);
    await until(async () => shown(data), 'Vera');
    assert.equal(takesOwnDiary(account.store.get()), false);
    assert.deepEqual(await sharedBabies(familyId), ['Vera']);
  }
  await aunt.act(account.addOwnDiary);
  await until(() => sharedBabies(familyId), ['Told to nobody', 'Vera']);
});

test('a family that was founded on another phone takes in this one’s diary only when asked to', async (t) => {
  const phone = await newUser(backend);
  await addBaby(phone, 'Max');
  const account = await openAccount(backend, phone);
  t.after(account.stop);
  // The family is made by SQL, as another phone would have made it: this phone has the same user
  // but has not called createFamily, so its diary must stay where it is.
  const [made] = await sql`insert into families (name, created_by) values ('Roig', ${phone.id}) returning id`;
  await phone.act(account.reload);
  await phone.sync();
  await until(async () => account.store.get().lastSyncedAt !== null, true);
  assert.deepEqual(await sharedBabies(made?.id), []);
});

test('a founder’s phone goes on sharing its diary after an update', async (t) => {
  const { mom, familyId } = await newFamily(backend);
  // As it was stored before the app asked anybody.
  const family = { id: familyId, name: 'Ferrer', role: 'owner', canWrite: true };
  const circle = { families: [family], members: [], membersOf: familyId };
  // Written before the account is opened, so that it is what the phone starts from.
  await mom.act(() => writePreference('sync.circle', { userId: mom.id, circle }));
  // Added through the database of the phone, before any account is open to send it.
  await addBaby(mom, 'Added offline');
  const account = await openAccount(backend, mom);
  t.after(account.stop);
  await mom.act(account.reload);
  await mom.act(async () => account.syncNow());
  await until(() => sharedBabies(familyId), ['Added offline', 'Vera']);
});

test('who founds a family shares their diary, though the line is lost right then and the app closed', async (t) => {
  const phone = await newUser(backend);
  await addBaby(phone, 'Max');
  const before = await openAccount(backend, phone);
  // The request that founds the family reaches the server and is answered, and the line is cut
  // only then. The family exists, but whatever the phone would send next fails.
  phone.network = async ({ method, url }, send) => {
    const answer = await send();
    if (method === 'POST' && url.includes('/families')) phone.network = OFFLINE;
    return answer;
  };
  await phone.act(() => before.createFamily('Roig'));
  // Stopping this account and opening another on the same device stands for closing the app and
  // starting it again. Only what was stored on the phone can tell the second one that the diary is
  // to be shared.
  await before.stop();
  phone.network = ONLINE;
  // Added between the two, while no account is open; it has to be shared together with Max.
  await addBaby(phone, 'Nil');
  const after = await openAccount(backend, phone);
  t.after(after.stop);
  const [made] = await sql`select id from families where created_by = ${phone.id}`;
  await until(() => sharedBabies(made?.id), ['Max', 'Nil']);
});

test('after joining, the home shows a child of the family, and what is logged reaches the others', async (t) => {
  const [{ mom, familyId }, dad] = await Promise.all([newFamily(backend), newUser(backend)]);
  const own = await addBaby(dad, 'Vera, a second time');
  const account = await openAccount(backend, dad);
  t.after(account.stop);
  const data = await dad.act(async ({ db }) => dataStateOf(db));
  await dad.act(() => data.start());
  // An explicit choice of the own baby, which joining has to replace with the family's Vera.
  await dad.act(async () => data.chooseBaby(own));
  const code = await inviteCode(mom, familyId);
  await dad.act(() => account.joinFamily(code));
  await until(async () => shown(data), 'Vera');

  // Whoever goes back to the other stays there, until the next choice of a family.
  await dad.act(async () => data.chooseBaby(own));
  await dad.act(account.reload);
  assert.equal(shown(data), 'Vera, a second time');
  // The family is the same as before, yet selecting it counts as a choice and moves the home back
  // to Vera. The reload above did not.
  await dad.act(async () => account.selectFamily(familyId));
  await until(async () => shown(data), 'Vera');
  assert.deepEqual(await sharedBabies(familyId), ['Vera']);
});

test('the family’s news have had their chance with the first pass since the app was opened', async (t) => {
  const { dad } = await newFamily(backend);
  const account = await openAccount(backend, dad);
  t.after(account.stop);
  // No wait for a pass follows: when newsHeard is done, lastSyncedAt must already be set.
  await dad.act(account.newsHeard);
  assert.notEqual(account.store.get().lastSyncedAt, null);
});

test('nor does the end of a pass that has hung since the app was left count as that chance', async (t) => {
  const { dad } = await newFamily(backend);
  // Set when the pass has asked for news and hangs there; calling it makes that request fail as a
  // lost connection does.
  let fail: (() => void) | undefined;
  dad.network = ({ url }, send) =>
    url.includes('tables_with_news')
      ? new Promise((_, reject) => (fail = () => reject(new TypeError('Failed to fetch'))))
      : send();
  const account = await openAccount(backend, dad);
  t.after(account.stop);
  await until(async () => fail !== undefined, true);
  // Puts the phone's clock two minutes on while the first pass still hangs, as if the app had been
  // left for that long.
  dad.skew = 2 * MINUTE;
  // Not awaited yet, because it can't end before the steps below. The network is restored before
  // the old request fails, so that the pass that follows can succeed. If the failed pass counted,
  // lastSyncedAt would still be null at the end.
  const heard = dad.act(account.newsHeard);
  await dad.act(async () => account.syncNow());
  await sleep(50);
  dad.network = ONLINE;
  fail?.();
  await heard;
  assert.notEqual(account.store.get().lastSyncedAt, null);
});

test('who has a child, and a loss long ago, signs out like everybody', async () => {
  const { dad, mom, babyId, familyId } = await newFamily(backend);
  await addBaby(mom, 'Pau');
  // Called directly, since no account is open here to do it. It puts Pau into the family, and the
  // two passes carry him to dad's phone.
  await mom.act(({ db }) => adoptLocalBabies(db, familyId, mom.id));
  await mom.sync();
  await dad.sync();
  dad.skew = 2 * MINUTE;
  await dad.act(({ db }) => deleteBaby(db, babyId));
  // Eight days after the loss, with Pau still in the family, forgetting the synced data leaves no
  // loss behind. In the tests below, where the loss is recent and of the only baby, it stays.
  dad.skew = 8 * DAY;
  await dad.act(({ db }) => forgetSyncedData(db));
  assert.equal(await dad.act(({ db }) => lastLoss(db)), null);
});

for (const exit of ['signOut', 'deleteAccount'] as const) {
  test(`the app stays quiet after a loss, of which ${exit} leaves nothing but the time`, async (t) => {
    const { dad, babyId } = await newFamily(backend);
    dad.skew = 2 * MINUTE;
    await dad.act(({ db }) => deleteBaby(db, babyId));
    const loss = await dad.act(({ db }) => lastLoss(db));
    // Without this check, a loss that was never recorded would pass the comparison at the end, as
    // null equals null.
    assert.notEqual(loss, null);
    const account = await openAccount(backend, dad);
    t.after(account.stop);
    await dad.act(async () => void (await account[exit]()));
    // Looks into the phone's own table, where a row that was merely hidden or marked as deleted
    // would still be found.
    assert.deepEqual(await dad.db.all('SELECT * FROM babies'), []);
    assert.deepEqual(await dad.act(({ db }) => lastLoss(db)), loss);
  });
}
