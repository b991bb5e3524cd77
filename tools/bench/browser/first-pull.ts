/**
 * The built web app of a signed-in parent: its start while the server is silent, beside its start without a server,
 * and a quick log while a diary of three years arrives for the first time.
 */
import { firstStart } from '../../../tests/browser/support/first-start.ts';
import { openPhone } from '../../../tests/browser/support/open-phone.ts';
import { entriesPulled, familyWithDiary, start } from '../support/family-diary';
import { compare, printHeads } from '../support/measure';
import { printPresses, timePress } from '../support/quick-log';

const STARTS = 5;

const { backend, phone, known } = await familyWithDiary();
const { page } = phone;
const lonePhone = await openPhone({ now: new Date(), celebrated: true });
await firstStart(lonePhone, known);

await page.route(`${backend.url}/**`, () => undefined);
printHeads('no server');
await compare(
  'a start while the server is silent',
  STARTS,
  () => start(phone),
  () => start(lonePhone),
);
await lonePhone.close();
await page.goto('about:blank');
await page.unrouteAll({ behavior: 'ignoreErrors' });

let pulling = true;
void entriesPulled(phone).then(() => (pulling = false));
await Promise.all([page.waitForResponse(/\/entries\?.*order=/), start(phone)]);
const times: number[] = [];
while (pulling) {
  times.push(await timePress(page));
  // As long as a hand needs for the next thing.
  await page.waitForTimeout(500);
}
printPresses('during a first pull', times);

await phone.close();
await backend.stop();
process.exit();
