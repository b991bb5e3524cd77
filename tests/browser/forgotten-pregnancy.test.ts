/*
 * Runs two phones against one backend to check what a parent sees after a shared pregnancy is
 * closed. Ana starts a family and Pau joins it by her code, while his phone already holds a
 * pregnancy diary of his own. Pau's home is then followed through closing, undoing and signing out
 * and in. It must name neither pregnancy until he picks his own diary, and must keep to that
 * choice afterwards.
 */
import { after, test } from 'node:test';

import { createFamily, field, makeAccount, openFamilyPhone, press, signIn } from './support/family-phone.ts';
import { firstStart } from './support/first-start.ts';
import type { Phone } from './support/open-phone.ts';
import { DAY } from './support/seed.ts';
import { startBackend } from './support/start-backend.ts';
import { sees } from './support/thumb.ts';
import { until } from './support/until.ts';

const backend = await startBackend();
after(() => backend.stop());

test('after a loss the diary that the other parent had kept of it doesn’t go on, until they ask for it', async () => {
  const [ana, pau] = await Promise.all([
    openFamilyPhone(backend, { slowToasts: true }),
    openFamilyPhone(backend, { viewport: { width: 360, height: 640 } }),
  ]);
  await Promise.all([makeAccount(backend, 'ana@example.com'), makeAccount(backend, 'pau@example.com')]);
  const expects = (phone: Phone, name: string, days: number) => {
    const dueDate = new Date(phone.now().getTime() + days * DAY).toISOString().slice(0, 10);
    return firstStart(phone, { name, pregnancy: { dueDate } });
  };
  await Promise.all([expects(ana, 'Bean', 220), expects(pau, 'Pea', 224)]);

  await signIn(ana, 'ana@example.com');
  await createFamily(ana, 'Ana');
  await press(ana, 'Show a QR code');
  // The code is read off the screen as eight capitals or digits standing alone, then typed on the
  // other phone.
  const code = await ana.page.getByText(/^[A-Z\d]{8}$/).innerText();
  await signIn(pau, 'pau@example.com');
  await field(pau, 'Your name').fill('Pau');
  await field(pau, 'Invite code').fill(code);
  await press(pau, 'Join');
  await pau.page.getByRole('button', { name: 'Leave the family' }).waitFor();

  const home = (name: string) => pau.page.getByRole('heading', { name }).first().waitFor();
  // The button is awaited first because a blank page would also show none of these texts. Either
  // name or a week number would break the quiet.
  const isQuiet = async () => {
    await pau.page.getByRole('button', { name: 'Diaries on this phone' }).waitFor();
    await until(() => pau.page.getByText(/Bean|Pea|Week \d/).count(), 0);
  };
  // Two diaries while signed in, one after signing out: the family's leaves the phone and his own
  // stays. The counts tell when either step is done.
  const profiles = async () => (await pau.rows('SELECT id FROM babies')).length;
  const signOut = async () => {
    await pau.visit('/family');
    await press(pau, 'Sign out');
    await until(profiles, 1);
    await pau.visit('/');
  };
  const signInAgain = async () => {
    await signIn(pau, 'pau@example.com');
    await until(profiles, 2);
    await pau.visit('/');
  };
  await pau.visit('/');
  await home('Bean');

  await ana.visit('/pregnancy/close');
  await press(ana, 'Close the pregnancy');
  // Ana did the closing, yet Pau's phone must not fall back on Pea. Her Undo brings Bean back to
  // him.
  await isQuiet();
  await press(ana, 'Undo');
  await home('Bean');

  await pau.visit('/pregnancy/close');
  await press(pau, 'Close the pregnancy');
  await isQuiet();
  // The quiet has to outlast losing the shared diary and getting it back, for that is when Pea is
  // the only one left.
  await signOut();
  await isQuiet();
  await signInAgain();
  await isQuiet();

  await press(pau, 'Diaries on this phone');
  await pau.page.getByRole('radio', { name: /^Pea/ }).click();
  await home('Pea');
  await sees(pau.page, 'Only on this phone');
  // A choice he made himself must survive the same round.
  await signOut();
  await signInAgain();
  await home('Pea');
  await Promise.all([ana.close(), pau.close()]);
});
