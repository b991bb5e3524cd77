/** Times the way of a sleep from one phone's Save to the other's screen: the built web app, twice, on the local server. */
import {
  createFamily,
  holdings,
  makeAccount,
  openFamilyPhone,
  press,
  signIn,
} from '../../../tests/browser/support/family-phone.ts';
import { firstStart } from '../../../tests/browser/support/first-start.ts';
import { startBackend } from '../../../tests/browser/support/start-backend.ts';
import { until } from '../../../tests/browser/support/until.ts';
import { median, printHeads, printRatio, timeOf } from '../support/measure';
import { serverAside } from '../support/server-aside.ts';

const ROUNDS = 5;
/** The app's own: after a change on the one phone, and after the server's word of it on the other. */
const WAITS = 2000 + 800;
const GOAL = 3000;
/** Until the passes that the last change brought are over. */
const PAUSE = 4000;

const backend = await startBackend(serverAside);
const [phone, tablet] = [await openFamilyPhone(backend), await openFamilyPhone(backend)];
await makeAccount(backend, 'ana@example.com');
await firstStart(phone);
await signIn(phone, 'ana@example.com');
await createFamily(phone, 'Ana');
await signIn(tablet, 'ana@example.com');
await until(async () => (await holdings(tablet)).babies, 1);
for (const device of [phone, tablet]) await device.visit('/');

const times: number[] = [];
for (let round = 0; round < ROUNDS; round++) {
  const [pressed, expected] = round % 2 ? ['Woke up', 'Start sleep'] : ['Start sleep', 'Woke up'];
  await phone.page.waitForTimeout(PAUSE);
  await press(phone, pressed);
  await press(phone, 'Save');
  const shown = (name: string) => document.querySelector(`[aria-label="${name}"]`);
  times.push(await timeOf(() => tablet.page.waitForFunction(shown, expected)));
}
printHeads('its waits');
printRatio('a sleep until the other phone shows it', median(times), WAITS, GOAL / WAITS);

await Promise.all([phone.close(), tablet.close()]);
await backend.stop();
