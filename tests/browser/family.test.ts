import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import {
  createFamily,
  field,
  holdings,
  logDiaperWithPhoto,
  makeAccount,
  openFamilyPhone,
  PASSWORD,
  press,
  seeDiaperWithPhoto,
  sees,
  signIn,
  until,
  visit,
} from './support/family-phone.ts';
import { firstStart } from './support/first-start.ts';
import type { Phone } from './support/open-phone.ts';
import { startBackend } from './support/start-backend.ts';
import { storedEntries } from './support/stored.ts';

const backend = await startBackend();
after(() => backend.stop());

/** From the empty form to the family screen, by way of the mailbox. */
async function signUp(phone: Phone, email: string) {
  await field(phone, 'Email').fill(email);
  await field(phone, 'Password').fill(PASSWORD);
  await press(phone, 'Create account');
  await press(phone, 'Accept and create account');
  await sees(phone, /Resend in \d+\ss/);
  await press(phone, 'I’ve activated it');
  await sees(phone, 'Your account isn’t activated yet.');
  await backend.follow((await backend.nextMail(email)).link);
  await press(phone, 'I’ve activated it');
}

/** In the page: what comes now has come through the channel. */
function dropRegularPasses() {
  window.setInterval = new Proxy(setInterval, {
    apply: (target, _, args) => (args[1] === 30_000 ? 0 : Reflect.apply(target, window, args)),
  });
}

test('two parents keep one diary, from the first sign-up to a sleep that one starts and the other ends', async () => {
  const [ana, pau] = await Promise.all([openFamilyPhone(backend), openFamilyPhone(backend)]);
  await firstStart(ana);
  await logDiaperWithPhoto(ana);
  await visit(ana, '/account');
  await press(ana, 'Share with your family');
  await signUp(ana, 'ana@example.com');
  await press(ana, 'Create family');
  await sees(ana, 'Add your name so your family knows');
  await createFamily(ana, 'Ana');
  await press(ana, 'Show a QR code');
  const code = await ana.page.getByText(/^[A-Z\d]{8}$/).innerText();

  await pau.page.addInitScript(dropRegularPasses);
  await visit(pau, `/invitar/${code.toLowerCase()}`);
  await signUp(pau, 'pau@example.com');
  await field(pau, 'Your name').fill('Pau');
  assert.equal(await field(pau, 'Invite code').inputValue(), code);
  await press(pau, 'Join');
  await ana.page.getByRole('button', { name: 'Options for Pau' }).waitFor();
  await until(() => holdings(pau), { babies: 1, entries: 1, photos: 1, awaitedFiles: 0, files: 1 });
  await press(pau, 'Close');
  await seeDiaperWithPhoto(pau);
  await sees(pau, /^Ana$/);

  await visit(ana, '/');
  await press(ana, 'Start sleep');
  await press(ana, 'Save');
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
  await field(eva, 'Their email').fill(' Leo@example.com');
  await press(eva, 'Invite');
  await sees(eva, 'Invitation for leo@example.com');

  await signIn(leo, 'leo@example.com');
  await sees(leo, 'Eva invites you to the “Eva’s family” family');
  await field(leo, 'Your name').fill('Leo');
  await press(leo, 'Accept');
  await until(async () => (await holdings(leo)).babies, 1);
  leo.line.set('down');
  await visit(leo, '/');
  await press(leo, 'Diaper');
  await sees(leo, 'Wet 1 · Dirty 0');

  await press(eva, 'Options for Leo');
  await eva.page.getByRole('switch', { name: 'Can log' }).click();
  await sees(eva, /Caregiver\s· View only/);
  leo.line.set('up');
  leo.page.setDefaultTimeout(60_000);
  await sees(leo, 'View only: the family admin hasn’t allowed you to log');
  await sees(leo, /View only\s· Eva’s family/);
  await sees(leo, 'None yet today');
  assert.equal((await holdings(leo)).entries, 0);

  await press(eva, 'Remove from the family');
  await press(eva, 'Remove');
  await sees(eva, 'Leo is no longer in the family');
  await leo.page.waitForURL('**/welcome');
  // Nor does it come back with a start that can't ask the server.
  leo.line.set('down');
  await visit(leo, '/');
  await leo.page.waitForURL('**/welcome');
  await Promise.all([eva.close(), leo.close()]);
});
