/*
 * Plays whole account stories in a browser against one real backend: signing in and out, joining a
 * family, resetting a password and deleting an account. Most tests begin with `ownerWithDiary`,
 * then cut, silence or delay the connection and compare what the phone holds with what the
 * database has. The backend and its data are shared by the whole run, so each test uses email
 * addresses of its own.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import {
  createFamily,
  enterPassword,
  type FamilyPhone,
  field,
  holdings,
  logDiaperWithPhoto,
  makeAccount,
  openFamilyPhone,
  press,
  seeDiaperWithPhoto,
  signIn,
} from './support/family-phone.ts';
import { firstStart } from './support/first-start.ts';
import type { Phone } from './support/open-phone.ts';
import { startBackend } from './support/start-backend.ts';
import { storedPreference } from './support/stored.ts';
import { sees } from './support/thumb.ts';
import { until } from './support/until.ts';

/**
 * Compared with the whole result of `holdings`, so that a single row or file left behind fails a
 * test.
 */
const NOTHING = { babies: 0, entries: 0, photos: 0, awaitedFiles: 0, files: 0 };
/**
 * The key in the browser's local storage under which the session lies. Tests read it to see
 * whether somebody is signed in, and change or remove it to spoil a session.
 */
const SESSION = 'sync.session';

const backend = await startBackend();
after(() => backend.stop());

/** On the family screen, with a baby, a diaper and its photo that the server has too. */
async function ownerWithDiary(email: string): Promise<FamilyPhone & { babyId: string }> {
  // The diary is made before the sign-in and the family after it, so the entry and its photo start
  // out on the phone alone and have to be sent up.
  const phone = await openFamilyPhone(backend);
  await makeAccount(backend, email);
  const babyId = await firstStart(phone);
  await logDiaperWithPhoto(phone);
  await signIn(phone, email);
  await createFamily(phone, 'Ana');
  // Adds the id to the phone object itself, so helpers that take a phone go on working with the
  // same page and line.
  return Object.assign(phone, { babyId });
}

async function logOffline(phone: FamilyPhone) {
  // The line stays down afterwards. Tests that need the server again have to set it to `up`
  // themselves.
  phone.line.set('down');
  await phone.visit('/');
  await press(phone, 'Diaper');
  // Two entries with this total mean that one was both wet and dirty and the other only wet.
  // Waiting for it also makes sure that the new entry counts before the caller goes on.
  await sees(phone.page, 'Wet 2 · Dirty 1');
}

const entriesOnServer = async (babyId: string) =>
  (await backend.sql`select from entries where baby_id = ${babyId}`).length;

/** As if the server had ended it. */
const loseSession = (phone: Phone) => phone.page.evaluate((key) => localStorage.removeItem(key), SESSION);

test('signing out asks before it loses an entry, leaves nothing behind, and a mailed code brings all back', async () => {
  const phone = await ownerWithDiary('ana@example.com');
  await logOffline(phone);
  await phone.visit('/family');
  await press(phone, 'Sign out');
  await sees(phone.page, 'If you sign out now, they will be lost.');
  await press(phone, 'Cancel');
  // The closing dialog would otherwise still lie over the button that is pressed next.
  await phone.page.getByRole('dialog').waitFor({ state: 'detached' });

  phone.line.set('up');
  await press(phone, 'Sign out');
  await phone.page.waitForURL('**/auth');
  // With the line up there is no question: signing out first sends the entry that was logged
  // offline, which makes two on the server.
  assert.equal(await entriesOnServer(phone.babyId), 2);
  assert.equal(await storedPreference(phone, 'sync.syncedUser'), null);
  await makeAccount(backend, 'bea@example.com');
  await signIn(phone, 'bea@example.com');
  // A second user on the same phone must find nothing of the first one's diary.
  assert.deepEqual(await holdings(phone), NOTHING);
  await press(phone, 'Sign out');

  await phone.page.getByRole('link', { name: 'Sign in' }).click();
  await phone.page.getByRole('button', { name: 'Sign in', exact: true }).waitFor();
  await field(phone, 'Email').fill('ana@example.com');
  await phone.page.getByRole('link', { name: 'Get a code by email instead' }).click();
  await press(phone, 'Send code');
  const { code } = await backend.nextMail('ana@example.com');
  // Spoils only the last digit, and surely so, as the 9 wraps round to 0: for 482919 it types
  // 482910. After the refusal one Backspace and the true 9 complete the code.
  await field(phone, 'Code digit 1').pressSequentially(code.slice(0, 5) + ((Number(code[5]) + 1) % 10));
  await sees(phone.page, 'That code is wrong or has expired.');
  await phone.page.keyboard.press('Backspace');
  await phone.page.keyboard.type(code.slice(5));
  // The diary comes back in steps, so this asks again until the file of the photo has arrived too
  // and none is awaited.
  await until(() => holdings(phone), { babies: 1, entries: 2, photos: 1, awaitedFiles: 0, files: 1 });
  await phone.visit('/');
  await seeDiaperWithPhoto(phone);
  await phone.close();
});

test('a diary that a phone has of its own joins the family of who signs in only when they agree', async () => {
  const home = await ownerWithDiary('hana@example.com');
  const phone = await openFamilyPhone(backend);
  await firstStart(phone, { name: 'Max' });
  await logDiaperWithPhoto(phone);
  const own = { babies: 1, entries: 1, photos: 1, awaitedFiles: 0, files: 1 };
  // Counts the babies of all families that this user belongs to, straight from the database. That
  // shows whether the phone's own baby was sent up, whatever the screen says.
  const onServer = () => backend.sql`select name from babies join family_members using (family_id)
                                     where user_id = (select id from auth.users where email = 'hana@example.com')`;
  await enterPassword(phone, 'hana@example.com');
  await sees(phone.page, 'Add Max to “Ana’s family”?');
  // Nor does the next start.
  await phone.visit('/');
  // The home has to work while the question is still open. Only the family screen asks it again.
  await phone.page.getByRole('button', { name: 'Mixed' }).waitFor();
  await phone.visit('/family');
  await press(phone, 'Don’t sign in');
  await phone.page.waitForURL('**/auth');
  // Declining leaves the phone with exactly its own diary and the server with its one baby, and
  // the session is gone as well.
  assert.deepEqual([await holdings(phone), (await onServer()).length], [own, 1]);
  assert.equal(await phone.page.evaluate((key) => localStorage.getItem(key), SESSION), null);

  await enterPassword(phone, 'hana@example.com');
  await press(phone, 'Keep it only on this phone');
  await sees(phone.page, 'Up to date');
  // Both babies are on the phone now, but only the family's is on the server. The sign-out that
  // follows may take away just that one and must leave the phone's own diary whole.
  assert.deepEqual([(await holdings(phone)).babies, (await onServer()).length], [2, 1]);
  await press(phone, 'Sign out');
  await phone.page.waitForURL('**/auth');
  assert.deepEqual(await holdings(phone), own);

  await enterPassword(phone, 'hana@example.com');
  await press(phone, 'Add to the family');
  await sees(phone.page, 'Up to date');
  // This time the baby is sent up, so the server has two as well.
  assert.deepEqual((await onServer()).length, 2);
  assert.deepEqual((await holdings(phone)).babies, 2);
  await Promise.all([home.close(), phone.close()]);
});

test('who agrees to the loss is signed out without a network, and on this phone only', async () => {
  const phone = await ownerWithDiary('cora@example.com');
  const tablet = await openFamilyPhone(backend);
  await signIn(tablet, 'cora@example.com');
  await logOffline(phone);
  await phone.visit('/family');
  await press(phone, 'Sign out');
  // Searched within the dialog, since the screen behind it has a button of the same name.
  await phone.page.getByRole('dialog').getByRole('button', { name: 'Sign out' }).click();
  await phone.page.waitForURL('**/auth');
  // The server can't be reached here, so the phone has to clear itself without waiting for an
  // answer.
  assert.deepEqual(await holdings(phone), NOTHING);

  phone.line.set('up');
  await signIn(phone, 'cora@example.com');
  const sessions = async () =>
    (
      await backend.sql`select from auth.sessions s join auth.users u on u.id = s.user_id where email = 'cora@example.com'`
    ).length;
  // Taken only after the phone has signed in again. The comparison is relative, so it holds
  // whatever sessions the sign-out without a network left on the server.
  const before = await sessions();
  await tablet.visit('/family');
  await press(tablet, 'Sign out');
  await tablet.page.waitForURL('**/auth');
  // Exactly one less: the tablet's sign-out must not end the session of the phone.
  assert.equal(await sessions(), before - 1);
  await Promise.all([phone.close(), tablet.close()]);
});

test('a token that expires without a network is no sign-out, and a lost session costs only a stranger the diary', async () => {
  const phone = await ownerWithDiary('dana@example.com');
  // The members come a moment after the family.
  await sees(phone.page, /Ana\s· you/);
  // Noted while all is well, to prove later that the expired token hasn't moved the phone to
  // another scope.
  const scope = await storedPreference(phone, 'data.scope');
  await logOffline(phone);
  // Only the expiry changes, to one second after the start of 1970. The tokens stay, so the client
  // has to renew the session, which it can't without a network.
  await phone.page.evaluate((key) => {
    localStorage.setItem(key, JSON.stringify({ ...JSON.parse(localStorage.getItem(key)!), expires_at: 1 }));
  }, SESSION);
  await phone.visit('/family');
  // The client tries for half a minute before it gives up.
  phone.page.setDefaultTimeout(120_000);
  await sees(phone.page, 'Can’t reach the server.');
  await sees(phone.page, /Ana\s· you/);
  assert.deepEqual(await storedPreference(phone, 'data.scope'), scope);

  // The session goes while the line is still down, so the entry logged offline can't have been
  // sent. It has to survive until its owner is back, and then makes the second entry on the
  // server.
  await loseSession(phone);
  phone.line.set('up');
  await signIn(phone, 'dana@example.com');
  await until(() => entriesOnServer(phone.babyId), 2);

  await loseSession(phone);
  await makeAccount(backend, 'stranger@example.com');
  // With the session lost, the phone learns only at this sign-in that somebody else has come, and
  // must drop the diary then.
  await signIn(phone, 'stranger@example.com');
  assert.deepEqual(await holdings(phone), NOTHING);
  await phone.close();
});

test('the start and a quick log wait for no server', async () => {
  const phone = await ownerWithDiary('flor@example.com');
  phone.line.set('silent');
  await phone.visit('/');
  // Nothing comes back on this line until the client gives up.
  const givenUp: string[] = [];
  // Listens before the press, so that a request that fails between the press and the new total is
  // caught.
  phone.page.on('requestfailed', (request) => givenUp.push(request.url()));
  await press(phone, 'Diaper');
  await sees(phone.page, 'Wet 2 · Dirty 1');
  // Had the total waited for the server, the abandoned request would be in this list by now. Only
  // the backend's address counts.
  assert.deepEqual(
    givenUp.filter((url) => url.startsWith(phone.line.url)),
    [],
  );
  await phone.close();
});

test('a reset link works only on the phone that asked, and deleting the account leaves nothing of it', async () => {
  const email = 'eli@example.com';
  const home = await ownerWithDiary(email);
  const phone = await openFamilyPhone(backend);
  await phone.visit(`/forgot-password?email=${email}`);
  await press(phone, 'Send link');
  await sees(phone.page, 'On this phone, open the link');
  const route = await backend.follow((await backend.nextMail(email)).link);
  assert.ok(route);

  // The phone that didn't ask is refused, and the attempt must not use up the link, which the
  // right phone opens next.
  await home.visit(route);
  await sees(home.page, 'The link is invalid or has expired.');
  await home.close();
  await phone.visit(route);
  // Seven characters and then eight, to test both sides of the limit.
  await field(phone, 'New password').fill('7-chars');
  await press(phone, 'Save');
  await sees(phone.page, 'Password must be at least 8 characters.');
  await field(phone, 'New password').fill('8-chars!');
  await press(phone, 'Save');
  await sees(phone.page, 'Password changed');
  // There has to be something to leave.
  await until(() => holdings(phone), { babies: 1, entries: 1, photos: 1, awaitedFiles: 0, files: 1 });
  // Forces a real sign-in, which shows that the new password counts on the server.
  await loseSession(phone);
  await signIn(phone, email, '8-chars!');
  await sees(phone.page, 'Up to date');

  const { babyId } = home;
  // The ids have to be read before the deletion, as the rows that connect them are gone
  // afterwards.
  const [owner] =
    await backend.sql`select user_id, family_id from family_members join babies using (family_id) where babies.id = ${babyId}`;
  const [photo] = await backend.sql`select id from photos where storage_path like ${`${babyId}/%`}`;
  const traces = [owner?.user_id, owner?.family_id, babyId, photo?.id];
  // Proves that the search finds something while the account exists. Without this, the empty
  // result after the deletion could come from a search that never matches.
  assert.ok((await tablesWith(traces)).includes('storage.objects'));
  await phone.visit('/family');
  await press(phone, 'Delete my account');
  await press(phone, 'Delete account');
  await phone.page.waitForURL('**/auth');
  assert.deepEqual(await tablesWith(traces), []);
  assert.deepEqual(await holdings(phone), NOTHING);
  await phone.close();
});

/** Of all the server's tables, those with one of these ids anywhere in a row. */
async function tablesWith(ids: string[]): Promise<string[]> {
  const { sql } = backend;
  // The name `users` is taken from whatever schema it is in, which brings in `auth.users` without
  // the other tables of `auth`.
  const tables = await sql`select schemaname || '.' || tablename as name from pg_tables
                           where schemaname in ('public', 'private', 'storage') or tablename = 'users'`;
  const found: string[] = [];
  for (const { name } of tables) {
    // Turns each row into text and looks for the ids as one pattern of alternatives, so a
    // reference is found in any column, also inside a path. Each id has to be there, because an
    // empty alternative would match every row.
    if ((await sql`select from ${sql(name)} as t where t::text ~ ${ids.join('|')}`).length > 0)
      found.push(name);
  }
  return found;
}

/** Keeps back what the server answers to these requests, until the function that this gives is called. */
async function holdAnswers({ page }: Phone, to: string): Promise<() => void> {
  const { promise, resolve } = Promise.withResolvers<void>();
  // The request goes to the server at once and only its answer waits, so the server may have acted
  // long before the page hears of it. After the release, further requests pass without delay, as
  // the promise stays fulfilled.
  await page.route(to, async (route) => {
    const response = await route.fetch();
    await promise;
    await route.fulfill({ response });
  });
  return resolve;
}

/** Waits until the middle of this text lies under nothing else. */
const standsInSight = ({ page }: Phone, text: string) =>
  until(
    () =>
      page.getByText(text).evaluate((element) => {
        const { x, y, width, height } = element.getBoundingClientRect();
        // The browser names the topmost element at that point, or null outside the window.
        // `contains(null)` is false, so text that is scrolled away counts as unseen too.
        return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
      }),
    true,
  );

test('on a small phone each refusal is seen, and a late answer leaves alone what was opened meanwhile', async () => {
  const phone = await openFamilyPhone(backend, { viewport: { width: 360, height: 640 } });
  await makeAccount(backend, 'ines@example.com');
  await firstStart(phone);
  // The screen is small, so a message can exist in the page and still be out of sight or covered.
  // That is why `standsInSight` is asked here and not only whether the text is there.
  await enterPassword(phone, 'ines@example.com', 'wrong-one');
  await standsInSight(phone, 'Wrong email or password.');

  await phone.page.getByRole('link', { name: 'Create account' }).click();
  await press(phone, 'Create account');
  await press(phone, 'Accept and create account');
  await standsInSight(phone, 'An account with that email already exists.');

  const release = await holdAnswers(phone, '**/auth/v1/token*');
  await enterPassword(phone, 'ines@example.com');
  // Shows that the sign-in is under way before its screen is closed. Closing it earlier would test
  // nothing.
  await phone.page.locator('[aria-busy=true]').waitFor();
  await press(phone, 'Close');
  await phone.page.getByRole('button', { name: 'Diapers today' }).click();
  await field(phone, 'Notes').fill('After the bath');
  release();
  // The stored session is the sign that the late answer has been taken in. Only then does the
  // untouched note prove anything.
  await until(() => phone.page.evaluate((key) => localStorage.getItem(key) !== null, SESSION), true);
  await press(phone, 'Dirty');
  assert.equal(await field(phone, 'Notes').inputValue(), 'After the bath');
  await phone.close();
});

test('what is pressed while the server takes its time is done after that', async () => {
  const phone = await openFamilyPhone(backend);
  await makeAccount(backend, 'olga@example.com');
  await firstStart(phone);
  // Keeps the sign-in unfinished while the user moves on to the forgotten password and types
  // another address there. The late success must neither close that screen nor overwrite the
  // field.
  const letIn = await holdAnswers(phone, '**/auth/v1/token*');
  await enterPassword(phone, 'olga@example.com');
  await phone.page.getByRole('link', { name: 'I forgot my password' }).click();
  await phone.page.getByRole('button', { name: 'Send link' }).waitFor();
  const address = phone.page.getByRole('textbox', { name: 'Email' });
  await address.fill('olga.new@example.com');
  letIn();
  await until(() => phone.page.evaluate((key) => localStorage.getItem(key) !== null, SESSION), true);
  assert.equal(await address.inputValue(), 'olga.new@example.com');
  await press(phone, 'Close');
  await field(phone, 'Your name').fill('Olga');
  // Holds the new family's answer back while the deletion is pressed and confirmed. The account
  // has to be gone in the end, although the creation was still open when the deletion was asked
  // for.
  const release = await holdAnswers(phone, '**/rest/v1/families*');
  await press(phone, 'Create family');
  await press(phone, 'Delete my account');
  await press(phone, 'Delete account');
  release();
  await phone.page.waitForURL('**/auth');
  assert.equal((await backend.sql`select from auth.users where email = 'olga@example.com'`).length, 0);
  await phone.close();
});

test('two members are removed in a row before the server has answered, and no account is deleted while its user signs out', async () => {
  const phone = await ownerWithDiary('rita@example.com');
  const [family] = await backend.sql`select family_id as id from babies where id = ${phone.babyId}`;
  for (const name of ['leo', 'mar']) {
    const email = `${name}@example.com`;
    await makeAccount(backend, email);
    const [user] = await backend.sql`select id from auth.users where email = ${email}`;
    // The name has to be set, as the button that opens a member's options is found by it.
    await backend.sql`update profiles set display_name = ${name} where id = ${user!.id}`;
    await backend.sql`insert into family_members (family_id, user_id, role)
                      values (${family!.id}, ${user!.id}, 'caregiver')`;
  }
  await phone.visit('/family');
  // The pattern meets only requests that filter on the caregiver role, so the rest of the family
  // screen loads as usual.
  const release = await holdAnswers(phone, '**/rest/v1/family_members*role=eq.caregiver*');
  for (const name of ['leo', 'mar']) {
    await press(phone, `Options for ${name}`);
    await press(phone, 'Remove from the family');
    await press(phone, 'Remove');
    // The dialog is closed with its removal still unanswered, and the second removal starts before
    // the first has come back.
    await press(phone, 'Close');
    await phone.page.getByRole('dialog').waitFor({ state: 'detached' });
  }
  release();
  const members = () => backend.sql`select from family_members where family_id = ${family!.id}`;
  // Both removals must have reached the server, which leaves the owner alone in the family.
  await until(async () => (await members()).length, 1);

  const signOut = await holdAnswers(phone, '**/auth/v1/logout*');
  await press(phone, 'Sign out');
  // While the sign-out is unanswered the button has to be disabled, so that the two can't run at
  // once.
  await phone.page.getByRole('button', { name: 'Delete my account', disabled: true }).waitFor();
  signOut();
  await phone.page.waitForURL('**/auth');
  await phone.close();
});

test('Google signs in from a second window, and its name names the family', async () => {
  const phone = await openFamilyPhone(backend);
  await firstStart(phone);
  await phone.visit('/auth');
  await press(phone, 'Continue with Google');
  // The wait has to start before the press, or the window could open before anybody listens for
  // it.
  let opening = phone.page.waitForEvent('popup');
  await press(phone, 'Accept and create account');
  // Closing the window stands for a user who thinks better of it. The screen must stop being busy
  // and show no error.
  await (await opening).close();
  await phone.page.locator('[aria-busy=true]').waitFor({ state: 'detached' });
  assert.equal(await phone.page.getByRole('alert').count(), 0);

  opening = phone.page.waitForEvent('popup');
  // No acceptance is pressed this time, as it was given at the first attempt.
  await press(phone, 'Continue with Google');
  const google = await opening;
  await google.getByLabel('E-mail').fill('gala@example.com');
  await google.getByLabel('Name').fill('Gala Roig');
  await google.getByRole('button').click({ noWaitAfter: true });
  // The name field is left as it is, so the heading can only have the name from the Google
  // account.
  await press(phone, 'Create family');
  await phone.page.getByRole('heading', { name: 'Gala Roig’s family' }).waitFor();
  await phone.close();
});
