/*
 * Plays out family sharing in a real browser, with two phones per test talking to one backend that
 * the whole run shares. Each test brings its phones to the family screen, lets one invite and the
 * other join, decline or leave, and then watches one phone's act arrive on the other. What the
 * screens say is checked against the entries stored on the phones or on the server. Accounts live
 * on in the shared backend, so each test takes names and addresses of its own.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import {
  activateAccount,
  askForAccount,
  createFamily,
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
import { storedEntries } from './support/stored.ts';
import { sees, titled } from './support/thumb.ts';
import { until } from './support/until.ts';

/**
 * Started once, before the tests are registered, and stopped after the last of them. Nothing is
 * wiped in between, so an address used twice would meet the account of an earlier test.
 */
const backend = await startBackend();
after(() => backend.stop());

/** From the empty form to the family screen, by way of the mailbox. */
async function signUp(phone: Phone, email: string) {
  // The button is pressed once too early on purpose: the app has to say that the account isn't
  // active yet, and let the sign-up go on once the mail has been answered.
  await askForAccount(phone, email);
  await press(phone, 'I’ve activated it');
  await sees(phone.page, 'Your account isn’t activated yet.');
  await activateAccount(phone, backend, email);
}

/** In the page: what comes now has come through the channel. */
function dropRegularPasses() {
  // A timer with a delay of exactly 30,000 ms is never set and its caller gets 0; any other goes
  // to the real setInterval, with window as its receiver, which the native function needs. The
  // function is sent to the page as text, so it can't use anything from this module.
  window.setInterval = new Proxy(setInterval, {
    apply: (target, _, args) => (args[1] === 30_000 ? 0 : Reflect.apply(target, window, args)),
  });
}

test('two parents keep one diary, from the first sign-up to a sleep that one starts and the other ends', async () => {
  const [ana, pau] = await Promise.all([openFamilyPhone(backend), openFamilyPhone(backend)]);
  await firstStart(ana);
  await logDiaperWithPhoto(ana);
  await ana.visit('/account');
  await press(ana, titled('Share with your family'));
  await signUp(ana, 'ana@example.com');
  await press(ana, 'Create family');
  await sees(ana.page, 'Add your name so your family knows');
  await createFamily(ana, 'Ana');
  await press(ana, 'Show a QR code');
  const code = await ana.page.getByText(/^[A-Z\d]{8}$/).innerText();

  // An init script runs only in documents loaded after it was added, so this comes before Pau's
  // first visit. It runs again with each later load of his page.
  await pau.page.addInitScript(dropRegularPasses);
  await pau.visit(`/invitar/${code.toLowerCase()}`);
  await signUp(pau, 'pau@example.com');
  await field(pau, 'Your name').fill('Pau');
  // The link carried the code in small letters, and the form must show it in capitals, as Ana saw
  // it. It must also have outlasted the sign-up in between.
  assert.equal(await field(pau, 'Invite code').inputValue(), code);
  await press(pau, 'Join');
  await ana.page.getByRole('button', { name: 'Options for Pau' }).waitFor();
  // The photo's record and its file are counted apart: the wait is over when no file is awaited
  // any longer and the one file is on his phone. Only then can the picture be opened below.
  await until(() => holdings(pau), { babies: 1, entries: 1, photos: 1, awaitedFiles: 0, files: 1 });
  await press(pau, 'Close');
  await seeDiaperWithPhoto(pau);
  await sees(pau.page, /^Ana$/);

  await ana.visit('/');
  await press(ana, 'Start sleep');
  await press(ana, 'Save');
  await ana.page.getByRole('button', { name: 'Woke up', exact: true }).waitFor();
  // Pau has this button only once Ana's running sleep has reached him, so the press waits for the
  // channel. Ana's wait for “Start sleep” below does the same for the way back, and lets the
  // stored rows be compared without a race.
  await press(pau, 'Woke up');
  await press(pau, 'Save');
  await ana.page.getByRole('button', { name: 'Start sleep' }).waitFor();
  assert.deepEqual(await storedEntries(ana, 'sleep'), await storedEntries(pau, 'sleep'));
  await Promise.all([ana.close(), pau.close()]);
});

test('a caregiver who is made view-only while offline loses the entry, and the diary when removed', async () => {
  const [eva, leo] = await Promise.all([openFamilyPhone(backend), openFamilyPhone(backend)]);
  await Promise.all([makeAccount(backend, 'eva@example.com'), makeAccount(backend, 'leo@example.com')]);
  await firstStart(eva);
  await signIn(eva, 'eva@example.com');
  await createFamily(eva, 'Eva');
  // The space in front and the capital are deliberate: the invitation must name the bare address
  // in small letters, which is also the one Leo signs in with.
  await field(eva, 'Their email').fill(' Leo@example.com');
  await press(eva, 'Invite');
  await sees(eva.page, 'Invitation for leo@example.com');

  await signIn(leo, 'leo@example.com');
  await sees(leo.page, 'Eva invites you to the “Eva’s family” family');
  await field(leo, 'Your name').fill('Leo');
  await press(leo, 'Accept');
  await sees(leo.page, 'You joined the family', { exact: true });
  // The baby has to be on his phone before the line goes down, or he would have nothing to log
  // for.
  await until(async () => (await holdings(leo)).babies, 1);
  leo.line.set('down');
  await leo.visit('/');
  await press(leo, 'Diaper');
  await sees(leo.page, 'Wet 1 · Dirty 0');

  // The code is put on show before the removal, so that there is one to be revoked when Leo goes.
  await press(eva, 'Show a QR code');
  await sees(eva.page, /^[A-Z\d]{8}$/);
  await press(eva, 'Options for Leo');
  await eva.page.getByRole('switch', { name: 'Can log' }).click();
  await sees(eva.page, /Caregiver\s· View only/);
  leo.line.set('up');
  // The phone finds its way back to the server in its own time, so this page's waits may now take
  // two minutes, those for the welcome screen included.
  leo.page.setDefaultTimeout(120_000);
  await sees(leo.page, 'View only: the family admin hasn’t allowed you to log');
  await sees(leo.page, /View only\s· Eva’s family/);
  await sees(leo.page, 'None yet today');
  // The entry is gone from the phone's storage too, not merely hidden from the list.
  assert.equal((await holdings(leo)).entries, 0);

  // Leo's options are still open from the switch above. The first press only brings up the
  // question, and the second answers it.
  await press(eva, 'Remove from the family');
  await press(eva, 'Remove');
  await sees(eva.page, 'Leo is no longer in the family');
  // The code that he may have seen on her phone.
  await sees(eva.page, 'Revoked or declined');
  await leo.page.waitForURL('**/welcome');
  // Nor does it come back with a start that can't ask the server.
  leo.line.set('down');
  await leo.visit('/');
  await leo.page.waitForURL('**/welcome');
  await Promise.all([eva.close(), leo.close()]);
});

/** On the family screen, with a baby that the server has. */
async function ownerOfFamily(name: string) {
  const phone = await openFamilyPhone(backend);
  const email = `${name.toLowerCase()}@example.com`;
  await makeAccount(backend, email);
  const babyId = await firstStart(phone);
  await signIn(phone, email);
  await createFamily(phone, name);
  return Object.assign(phone, { babyId });
}

test('who joins with a diary of their own logs for the family’s baby, and is told whose is whose', async () => {
  const [mia, roc] = await Promise.all([ownerOfFamily('Mia'), openFamilyPhone(backend)]);
  await press(mia, 'Show a QR code');
  const code = await mia.page.getByText(/^[A-Z\d]{8}$/).innerText();
  await makeAccount(backend, 'roc@example.com');
  // This gives Roc a baby of his own before he joins, which is why two are expected below.
  await firstStart(roc);
  await signIn(roc, 'roc@example.com');
  await field(roc, 'Your name').fill('Roc');
  await field(roc, 'Invite code').fill(code);
  await press(roc, 'Join');
  await sees(roc.page, 'You joined the family. Your own diary stays on this phone, in its own profile.');
  await until(async () => (await holdings(roc)).babies, 2);
  await press(roc, 'Close');
  await press(roc, 'Diaper');
  // Postgres allows a select without columns and still returns one empty row per match, so the
  // length is the count. The query asks for Mia's baby: an entry logged for Roc's own would leave
  // it at 0.
  await until(async () => (await backend.sql`select from entries where baby_id = ${mia.babyId}`).length, 1);

  await roc.visit('/babies');
  await roc.page.getByRole('radio', { name: 'Only on this phone' }).waitFor();
  // The family's baby is expected first and chosen. Both babies were made with the same defaults
  // and so share a name; only the ending of the label tells them apart.
  const [theirs, own] = await roc.page.getByRole('radio').all();
  assert.deepEqual(
    [await theirs?.getAttribute('aria-checked'), await own?.getAttribute('aria-label')],
    ['true', `${await theirs?.getAttribute('aria-label')}, Only on this phone`],
  );
  await roc.visit('/baby');
  await press(roc, 'Delete profile');
  // The question is left unanswered: what matters is that it warns of the whole family's loss.
  await sees(roc.page, 'Yes, delete for the whole family');

  // The owner's own go into the family by themselves.
  await mia.visit('/babies');
  await press(mia, 'Add baby');
  await field(mia, 'Name').fill('Nil');
  await press(mia, 'Save');
  await mia.page.getByRole('radio', { name: 'Nil' }).waitFor();
  // A count doesn't wait, so it comes after Nil is on the list; taken earlier, 0 would prove
  // nothing.
  assert.equal(await mia.page.getByText('Only on this phone').count(), 0);
  await Promise.all([mia.close(), roc.close()]);
});

test('an invitation can be declined and deleted, and a deleted code lets nobody in', async () => {
  const [ivo, uma] = await Promise.all([ownerOfFamily('Ivo'), openFamilyPhone(backend)]);
  await field(ivo, 'Their email').fill('uma@example.com');
  await press(ivo, 'Invite');
  await sees(ivo.page, 'Pending');

  await makeAccount(backend, 'uma@example.com');
  await signIn(uma, 'uma@example.com');
  await press(uma, 'Decline');
  await uma.page.getByText('Ivo invites you').waitFor({ state: 'detached' });

  // Sharing would open a sheet of the system, which the test can't read. The text is kept in the
  // page's session storage instead and checked for the link below.
  await ivo.page.evaluate(() => {
    navigator.share = async (shared) => sessionStorage.setItem('shared', shared?.text ?? '');
  });
  await press(ivo, 'Share a code');
  await sees(ivo.page, 'Revoked or declined');
  // The row reads like “Code ABCD2345”, and its last eight characters are the code.
  const code = (await ivo.page.getByText(/^Code [A-Z\d]{8}$/).innerText()).slice(-8);
  assert.match(await ivo.page.evaluate(() => sessionStorage.shared), new RegExp(`/invitar/${code}`));
  // The button is the first in the list each time, so the order counts: the code's row goes first,
  // then the one Uma declined. Waiting for a row to go keeps the next press from hitting it again.
  for (const row of [`Code ${code}`, 'uma@example.com']) {
    await ivo.page.getByRole('button', { name: 'Delete invitation' }).first().click();
    await ivo.page.getByText(row, { exact: true }).waitFor({ state: 'detached' });
  }

  await uma.page.setViewportSize({ width: 360, height: 640 });
  await field(uma, 'Invite code').fill(code);
  // The second press finds the refusal already there, and must bring it into view again. A message
  // scrolled off the top has a negative y, and one that isn't drawn counts as -1.
  for (let presses = 0; presses < 2; presses++) {
    await press(uma, 'Join');
    const refusal = uma.page.getByText('Add your name so your family knows who logged what.');
    await until(async () => ((await refusal.boundingBox())?.y ?? -1) > 0, true);
  }
  await field(uma, 'Your name').fill('Uma');
  await press(uma, 'Join');
  await uma.page.getByRole('alert').getByText(/code/).waitFor();

  uma.line.set('down');
  await press(uma, 'Create family');
  await sees(uma.page, 'Can’t reach the server.');
  const error = await uma.page.getByText('Can’t reach the server.').boundingBox();
  const button = await uma.page.getByRole('button', { name: 'Create family' }).boundingBox();
  // Compares the top edges: an error at 400 passes with the button at 450, but not at 520.
  assert.ok(error && button && Math.abs(button.y - error.y) < 100, 'the error stands by the button');
  await Promise.all([ivo.close(), uma.close()]);
});

test('a parent with two families logs for the one on show, and leaves it once the last entry is sent', async () => {
  const [noa, teo] = await Promise.all([ownerOfFamily('Noa'), ownerOfFamily('Teo')]);
  const onServer = async ({ babyId }: typeof noa) =>
    (await backend.sql`select from entries where baby_id = ${babyId}`).length;
  async function switchTo(family: string) {
    await teo.visit('/family');
    await teo.page.getByRole('button', { name: /^Family you’re viewing/ }).click();
    await teo.page.getByRole('radio', { name: family }).click();
    // The heading is the sign that the switch is done; a step taken sooner could still act on the
    // other family.
    await teo.page.getByRole('heading', { name: family }).waitFor();
  }

  await press(noa, 'Show a QR code');
  await teo.visit(`/invitar/${await noa.page.getByText(/^[A-Z\d]{8}$/).innerText()}`);
  await sees(teo.page, 'You’re invited to a family');
  const join = await teo.page.getByRole('button', { name: 'Join', exact: true }).boundingBox();
  // Adds the height to get the button's lower edge: 560 + 48 = 608 fits in 640, while 600 + 48
  // wouldn't.
  assert.ok(join && join.y + join.height < 640, 'the link leads to its code, on a small phone too');
  // The server lets him in, and he never hears of it.
  await teo.page.route('**/rpc/accept_family_invite', (route) => route.fetch().then(() => route.abort()));
  // The route carries the request out for real and only then aborts it, so the page sees a failed
  // call although he is a member by now. The family's heading must appear all the same.
  await press(teo, 'Join');
  await teo.page.getByRole('heading', { name: 'Noa’s family' }).waitFor();
  await teo.page.getByText('You’re invited to a family').waitFor({ state: 'detached' });
  await until(async () => (await holdings(teo)).babies, 2);

  await switchTo('Teo’s family');
  await press(teo, 'Close');
  await press(teo, 'Diaper');
  await until(() => onServer(teo), 1);

  await switchTo('Noa’s family');
  await press(teo, 'Close');
  // The diaper just logged for his own baby must not show up here.
  await sees(teo.page, 'None yet today');
  // The star at the end takes in the query string. With these requests aborted, the new entry is
  // on his screen but can't reach the server.
  const sending = `${teo.line.url}/rest/v1/entries*`;
  await teo.page.route(sending, (route) => route.abort());
  await press(teo, 'Diaper');
  await sees(teo.page, 'Wet 1 · Dirty 0');
  await teo.visit('/family');
  await sees(teo.page, 'Can’t reach the server.');
  // A locator is looked up anew at each use. At first there is one such button; once the sheet is
  // open, the last match is the one that confirms.
  const leave = teo.page.getByRole('button', { name: 'Leave the family' });
  await leave.click();
  await sees(teo.page, 'You will stop seeing');
  await leave.last().click();
  const question = teo.page.getByText('the family will never get them');
  await question.waitFor();
  await press(teo, 'Cancel');
  await question.waitFor({ state: 'detached' });
  // With the way free again, the same button sends the waiting entry before he leaves. Noa's baby
  // then has that one on the server, and Teo's still has its own.
  await teo.page.unroute(sending);
  await leave.last().click();
  await teo.page.getByRole('heading', { name: 'Teo’s family' }).waitFor();
  assert.deepEqual([await onServer(noa), await onServer(teo)], [1, 1]);
  await noa.page.getByRole('button', { name: 'Options for Teo' }).waitFor({ state: 'detached' });
  await Promise.all([noa.close(), teo.close()]);
});
