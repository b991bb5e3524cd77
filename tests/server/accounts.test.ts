/** Invitations, phones and the end of an account, on the server's side. */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { dataOf, syncErrorKey } from '@/sync/sync-errors';

import { startBackend } from '../browser/support/start-backend.ts';
import { accept, attachPhoto, inviteCode, join, log, newFamily, newUser, type User } from './support/family';

const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());

const INVALID = 'sync.errors.inviteInvalid';
/**
 * Gives either the key of the error or the data, so that one comparison can hold refusals and
 * successes alike.
 */
const outcome = ({ data, error }: { data: unknown; error: unknown }) => (error ? syncErrorKey(error) : data);
const tryCode = async (user: User, code: string) => outcome(await accept(user, code));

test('a code works once, also when two race for it, and not when it is revoked or a week old', async () => {
  const [{ mom, familyId }, ...racers] = await Promise.all([
    newFamily(backend),
    newUser(backend),
    newUser(backend),
  ]);
  const newCode = () => inviteCode(mom, familyId);
  const [revoked, old, code] = await Promise.all([newCode(), newCode(), newCode()]);
  await sql`update family_invites set revoked_at = now() where code = ${revoked}`;
  // The code was made a moment ago, so seven days less is the same as a week's wait. One that
  // lived any longer would still be accepted below.
  await sql`update family_invites set expires_at = expires_at - interval '7 days' where code = ${old}`;
  assert.deepEqual([await tryCode(racers[0], revoked), await tryCode(racers[0], old)], [INVALID, INVALID]);
  assert.match(code, /^[A-Z2-9]{8}$/);
  // Either racer may win, so the two answers are compared as sets. If both got in, the set would
  // hold the family's id alone.
  assert.deepEqual(
    new Set(await Promise.all(racers.map((racer) => tryCode(racer, code)))),
    new Set([familyId, INVALID]),
  );
});

test('after ten wrong codes the right one fails too, for an hour', async () => {
  const [{ mom, familyId }, guesser] = await Promise.all([newFamily(backend), newUser(backend)]);
  const code = await inviteCode(mom, familyId);
  // Fourteen are sent at once, so the limit of ten has to hold for guesses that run side by side
  // too.
  await Promise.all(Array.from({ length: 14 }, () => tryCode(guesser, 'WRONG234')));
  assert.equal(await tryCode(guesser, code), INVALID);
  // Moving the guesses back an hour takes the place of waiting. The count is that of the rows
  // changed: 10 means that neither the four guesses too many nor the right code, tried while
  // locked out, was written down.
  const tried =
    await sql`update private.wrong_codes set tried_at = tried_at - interval '1 hour' where user_id = ${guesser.id}`;
  assert.deepEqual([tried.count, await tryCode(guesser, code)], [10, familyId]);
});

test('accepting changes no membership, and doesn’t use the code up', async () => {
  const [{ mom, dad, familyId }, aunt] = await Promise.all([newFamily(backend), newUser(backend)]);
  // With a right taken from dad beforehand, an acceptance that wrote his membership anew would
  // show in the comparison of the rows.
  await sql`update family_members set can_write = false where user_id = ${dad.id}`;
  const members = () => sql`select * from family_members where family_id = ${familyId} order by id`;
  const [before, code] = [await members(), await inviteCode(mom, familyId)];
  for (const member of [mom, dad]) assert.equal(await tryCode(member, code), 'sync.errors.alreadyMember');
  assert.deepEqual(await members(), before);
  // The code has been turned down for two members by now, and must still let in somebody new.
  assert.equal(await tryCode(aunt, code), familyId);
});

test('an invite by e-mail is for that confirmed address, and is answered once', async () => {
  const [{ mom, dad, familyId }, aunt, other] = await Promise.all([
    newFamily(backend),
    newUser(backend),
    newUser(backend),
  ]);
  const invite = async (p_email: string) =>
    outcome(
      await mom.act(({ client }) =>
        client.rpc('create_family_email_invite', { p_family_id: familyId, p_email }),
      ),
    );
  const received = async () => dataOf(await aunt.act(({ client }) => client.rpc('my_family_invites')));
  const respond = async (p_id = '', p_accept: boolean) =>
    outcome(await aunt.act(({ client }) => client.rpc('respond_family_invite', { p_id, p_accept })));
  assert.deepEqual(
    [await invite('aunt'), await invite(dad.email)],
    ['sync.errors.invalidEmail', 'sync.errors.alreadyMember'],
  );

  // Sent in capitals and looked up by the plain address: the spelling must not decide whom an
  // invite is for.
  await invite(aunt.email.toUpperCase());
  const [first] = await sql`select id, code from family_invites where email = ${aunt.email}`;
  // The invite has a code as well, but it is worth nothing in the hands of another user.
  assert.equal(await tryCode(other, first?.code), INVALID);
  // While the address is unconfirmed the invite is neither shown nor can it be accepted.
  // Confirming it brings the same invite back, so the refused attempt hasn't used it up.
  await sql`update auth.users set email_confirmed_at = null where id = ${aunt.id}`;
  assert.deepEqual([await received(), await respond(first?.id, true)], [[], INVALID]);
  await sql`update auth.users set email_confirmed_at = now() where id = ${aunt.id}`;
  assert.deepEqual(await received(), [
    { id: first?.id, family_id: familyId, family_name: 'Ferrer', invited_by: '' },
  ]);
  // Declining is an answer too: the invite can't be accepted afterwards.
  assert.deepEqual([await respond(first?.id, false), await respond(first?.id, true)], [null, INVALID]);

  // Who came in by a code keeps no second key.
  await invite(aunt.email);
  await join(aunt, mom, familyId);
  assert.deepEqual(await received(), []);
});

test('who is removed can’t come back by an invite that is still open, and who leaves closes none', async () => {
  const [{ mom, dad, familyId }, aunt] = await Promise.all([newFamily(backend), newUser(backend)]);
  await join(aunt, mom, familyId);
  const code = await inviteCode(mom, familyId);
  const invite = { p_family_id: familyId, p_email: 'grandma@example.org' };
  dataOf(await mom.act(({ client }) => client.rpc('create_family_email_invite', invite)));
  const open = () => sql`select code, email from family_invites
                         where family_id = ${familyId} and accepted_at is null and revoked_at is null`;
  // The same deletion serves for both endings: by the member it is leaving, by somebody else it is
  // a removal.
  const end = async (by: User, { id }: User) =>
    dataOf(await by.act(({ client }) => client.from('family_members').delete().eq('user_id', id)));

  await end(aunt, aunt);
  // Both the code and the invite by e-mail are still open after the aunt has left.
  assert.equal((await open()).length, 2);
  await end(mom, dad);
  assert.equal(await tryCode(dad, code), INVALID);
  // The removal closes the code, which dad might know, and leaves the invite that only its
  // addressee can use.
  assert.deepEqual(
    (await open()).map(({ email }) => email),
    [invite.p_email],
  );
});

test('a push token moves to whoever registers it last', async () => {
  const { mom, dad } = await newFamily(backend);
  // Dad registers twice, so taking over a token and repeating one's own both have to work, and one
  // row has to remain.
  for (const user of [mom, dad, dad]) {
    dataOf(
      await user.act(({ client }) =>
        client.from('push_devices').upsert({ token: 'one', platform: 'android', lang: 'ca' }),
      ),
    );
  }
  assert.deepEqual([...(await sql`select user_id from push_devices`)], [{ user_id: dad.id }]);
});

test('the longest-standing member who may write follows the owner, and the last takes the family along', async () => {
  // The second parent of the new family plays the sitter here, and the user called dad joins
  // later. The sitter is thus the longest-standing member after mom, but loses the right to write
  // below.
  const [{ mom, dad: sitter, babyId, familyId }, dad, aunt] = await Promise.all([
    newFamily(backend),
    newUser(backend),
    newUser(backend),
  ]);
  await join(dad, mom, familyId);
  await join(aunt, mom, familyId);
  await attachPhoto(mom, await log(mom, babyId, 'entry'));
  await mom.sync();
  await sql`update family_members set can_write = false where user_id = ${sitter.id}`;
  // These files have no row in photos. With the one that mom has sent they make 1001, so a list
  // that was cut at a thousand would show.
  await sql`insert into storage.objects (bucket_id, name)
            select 'photos', ${babyId} || '/' || gen_random_uuid() || '.jpg' from generate_series(1, 1000)`;
  const leave = (user: User) =>
    user.act(async ({ client }) => {
      // The paths are asked for first, while there still is an account to ask for.
      const paths = dataOf(await client.rpc('account_photo_paths'));
      dataOf(await client.rpc('delete_my_account'));
      return paths.length;
    });
  const rowsLeft = async () =>
    (
      await sql`select id from families where id = ${familyId} union select id from babies where id = ${babyId}
               union select id from entries where baby_id = ${babyId} union select id from photos where baby_id = ${babyId}`
    ).length;

  assert.equal(await leave(mom), 0);
  const owners =
    await sql`select user_id, can_write from family_members where family_id = ${familyId} and role = 'owner'`;
  // The four rows are the family, the baby, the entry and the photo. Dad follows as the owner
  // because he joined before the aunt.
  assert.deepEqual([[...owners], await rowsLeft()], [[{ user_id: dad.id, can_write: true }], 4]);
  // Whoever leaves others behind gets no paths, since the photos stay with the family.
  assert.deepEqual([await leave(aunt), await leave(dad)], [0, 0]);
  // With nobody else left, it is who may only look.
  assert.deepEqual([await leave(sitter), await rowsLeft()], [1001, 0]);
});
