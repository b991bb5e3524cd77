/** What the server has done, though nobody heard of it. */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { after, describe, test } from 'node:test';

import { deleteBaby, restoreBaby } from '@/data/records/babies';
import { countEntries, importEntries } from '@/data/records/entries';
import type { Undo } from '@/data/records/undo';
import { removeEntry } from '@/editor/timers';
import type { Database } from '@/platform/database/database-types';
import { activeFamilyOf } from '@/sync/account/account-state';
import { dataOf, isLost } from '@/sync/sync-errors';

import { startBackend } from '../browser/support/start-backend.ts';
import { openAccount } from './support/account';
import { type Device, OFFLINE, ONLINE } from './support/device';
import { addBaby, attachPhoto, foundFamily, inviteCode, log, newFamily, newUser } from './support/family';

/**
 * Cuts the line at chosen requests, so that a device can't tell whether the server acted, and
 * checks that both sides still end up agreeing. The tests swap a device's network function, do
 * what a user would do, let the line come back and then compare the server's rows with the
 * device's state. They cover entering a family, undoing a deletion and deleting an account. The
 * faulty network has to be set after the preparations, or one of their requests would use up the
 * loss.
 */
const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());

/** The server hears the next request of this kind, and its answer never comes. */
function loseAnswer(device: Device, request: RegExp, next = ONLINE): void {
  // The request is sent before it is tested, so the server has done its work by the time the error
  // is thrown. Requests that don't match get their answer as usual.
  device.network = async ({ method, url }, send) => {
    const response = await send();
    if (!request.test(`${method} ${url}`)) return response;
    // Set before the throw, so that only one answer is lost. With ONLINE a retry within the same
    // call can succeed, with OFFLINE it fails until the test restores the line.
    device.network = next;
    throw new TypeError('Failed to fetch');
  };
}

type Account = Awaited<ReturnType<typeof openAccount>>;

describe('whose answer is lost, it still leads into the family:', () => {
  /** Each gives what a press does. Those who are invited have a family of their own. */
  const WAYS = {
    // The work before the return runs on a good line. Only the returned function is the press
    // whose answer gets lost, and it can be called twice with the same code or invite.
    async founding({ createFamily }: Account) {
      return () => createFamily('Roig');
    },
    async joining({ createFamily, joinFamily }: Account, owner: Device, familyId: string) {
      await createFamily('Roig');
      const code = await inviteCode(owner, familyId);
      return () => joinFamily(code);
    },
    async accepting(
      { createFamily, acceptEmailInvite }: Account,
      owner: Device,
      familyId: string,
      email: string,
    ) {
      await createFamily('Roig');
      const invite = { p_family_id: familyId, p_email: email };
      // The owner makes the invite on her own device. Its id is then read straight from the
      // database.
      dataOf(await owner.act(({ client }) => client.rpc('create_family_email_invite', invite)));
      const [made] = await sql`select id from family_invites where email = ${email}`;
      return () => acceptEmailInvite(made?.id);
    },
  };
  // One pattern serves the three ways. The family that the invited found beforehand would match it
  // too, but that is done before the loss is set up.
  const REQUEST = /POST .*(\/families|accept_family_invite|respond_family_invite)/;

  for (const [way, prepare] of Object.entries(WAYS)) {
    for (const moment of ['at once', 'with a second press', 'by itself once the line is back']) {
      test(`${way}, ${moment}`, async (t) => {
        const [{ mom, familyId }, aunt] = await Promise.all([newFamily(backend), newUser(backend)]);
        const account = await openAccount(backend, aunt);
        t.after(account.stop);
        const enter = await aunt.act(() => prepare(account, mom, familyId, aunt.email));

        // For "at once" the line is back right after the lost answer, so the single press below
        // has to find its own way. Otherwise it stays down and that first press must fail.
        loseAnswer(aunt, REQUEST, moment === 'at once' ? ONLINE : OFFLINE);
        if (moment !== 'at once') {
          await assert.rejects(aunt.act(enter), isLost);
          aunt.network = ONLINE;
        }
        // A second press repeats the very same call, while "by itself" only reloads the account
        // and presses nothing.
        await aunt.act(moment.startsWith('by itself') ? account.reload : enter);

        const joined =
          await sql`select family_id from family_members where user_id = ${aunt.id} order by created_at`;
        // Counts what the repetition left behind. Founding must give one family, not two, and the
        // others have their own plus the one they joined.
        assert.equal(joined.length, way === 'founding' ? 1 : 2);
        // The newest membership must also be the one that the device has open.
        assert.equal(activeFamilyOf(account.store.get())?.id, joined.at(-1)?.family_id);
      });
    }
  }
});

test('the Undo of a deletion holds though its answer was lost, also for what held nothing but its times', async () => {
  const { mom, dad, babyId } = await newFamily(backend);
  const times = { startedAt: new Date(), endedAt: new Date() };
  // Sleeps with empty data are the rows that hold nothing but their times. The first of them is
  // the one deleted below.
  const sleeps = Array.from({ length: 300 }, () => ({
    ...times,
    id: randomUUID(),
    kind: 'sleep' as const,
    data: {},
  }));
  const diaper = () => ({
    ...times,
    id: randomUUID(),
    kind: 'diaper' as const,
    data: { wet: true, dirty: false },
  });
  const diapers = Array.from({ length: 100 }, diaper);
  await mom.act(({ db }) => importEntries(db, babyId, [...sleeps, ...diapers]));
  await mom.sync();
  await dad.sync();
  const id = sleeps[0]!.id;
  // Each deletion gives its own Undo. That of the baby needs the very time that deleteBaby
  // returned, so it is kept for restoreBaby.
  const DELETIONS: ((db: Database) => Promise<Undo>)[] = [
    (db) => removeEntry(db, { id, kind: 'sleep' }),
    async (db) => {
      const deletedAt = await deleteBaby(db, babyId);
      return (tx) => restoreBaby(tx, babyId, deletedAt);
    },
  ];
  // The 300 sleeps and 100 diapers. Each of the four rounds adds one diaper from dad, so the
  // rounds expect 401, 402, 403 and 404.
  let count = 400;
  // With the line back at once, the same pass goes on where there is news, and meets what has just been deleted.
  for (const line of [OFFLINE, ONLINE]) {
    for (const remove of DELETIONS) {
      // Dad's new diaper is on the server before mom syncs, so there is news for her in the same
      // pass that sends the deletion.
      count += await dad.act(({ db }) => importEntries(db, babyId, [diaper()]));
      await dad.sync();
      const undo = await mom.act(({ db }) => remove(db));
      loseAnswer(mom, /(POST|PATCH) .*entries/, line);
      await assert.rejects(mom.sync(), isLost);
      // The Undo comes while mom's phone still believes the deletion unsent, though the server
      // already has it.
      await mom.act(({ db }) => undo(db));
      mom.network = ONLINE;
      // Mom sends her Undo, dad fetches it, and mom syncs once more before the counts are
      // compared. A row still deleted on either phone would make its count too low.
      for (const device of [mom, dad, mom]) await device.sync();
      for (const { db } of [mom, dad]) assert.equal(await countEntries(db, babyId), count);
    }
  }
});

test('an account deletion that is cut off loses no photo', async (t) => {
  const ana = await newUser(backend);
  const babyId = await addBaby(ana);
  await foundFamily(ana);
  const photo = await attachPhoto(ana, await log(ana, babyId, 'entry'));
  await ana.sync();
  const account = await openAccount(backend, ana);
  t.after(account.stop);

  // Holds back the deletion itself and the upload of photos. Requests with other methods get
  // through, so the attempt stops halfway.
  const cutOff = /POST .*(delete_my_account|object\/photos)/;
  ana.network = (request, send) =>
    (cutOff.test(`${request.method} ${request.url}`) ? OFFLINE : ONLINE)(request, send);
  await assert.rejects(ana.act(account.deleteAccount), isLost);
  // Signing out is refused as long as something waits to be sent, and the photo can't be uploaded
  // while this line is cut.
  assert.equal(await ana.act(() => account.signOut()), 'unsent');

  ana.network = ONLINE;
  // With the line back, the same call first gets rid of what was waiting and then signs out. The
  // storage must then hold exactly the one photo.
  assert.equal(await ana.act(() => account.signOut()), 'signedOut');
  const files = await sql`select name from storage.objects where name like ${`${babyId}/%`}`;
  assert.deepEqual([...files], [{ name: `${babyId}/${photo}.jpg` }]);
});

test('an account whose deletion was never answered is gone on the device too', async (t) => {
  const ana = await newUser(backend);
  const account = await openAccount(backend, ana);
  t.after(account.stop);
  // The line is back right after the loss, so deleteAccount has to cope by itself. It must not
  // fail, and no session may remain.
  loseAnswer(ana, /delete_my_account/);
  await ana.act(account.deleteAccount);
  assert.equal(account.store.get().session, null);
});
