/**
 * The built web app of a signed-in parent: its start while the server is silent, beside its start without a server,
 * and a quick log while a diary of three years arrives for the first time.
 */
import { addDays, startOfDay } from '@/data/dates';
import { importEntries } from '@/data/entries';
import { SESSION_KEY } from '@/sync/client/backend-client';

import { firstStart } from '../../tests/browser/support/first-start.ts';
import { openPhone, type Phone } from '../../tests/browser/support/open-phone.ts';
import { startBackend } from '../../tests/browser/support/start-backend.ts';
import { newFamily } from '../../tests/server/support/family';
import { sampleDiary } from '../sample-diary';
import { THREE_YEARS } from './support/diaries';
import { compare, printHeads } from './support/measure';
import { printPresses, timePress } from './support/quick-log';

const STARTS = 7;

const backend = await startBackend();
const { mom, dad, babyId, familyId } = await newFamily(backend);
const { entries } = sampleDiary(addDays(startOfDay(new Date()), -THREE_YEARS - 1), THREE_YEARS);
await importEntries(mom.db, babyId, entries);
await mom.sync();

// A device that knows the baby and none of its past, as when its cursors were cleared.
const phone = await openPhone({ backend });
const lonePhone = await openPhone({ now: new Date(), celebrated: true });
const known: Parameters<typeof firstStart>[1] = {
  id: babyId,
  entries: [{ kind: 'sleep', data: {}, startedAt: new Date() }],
};
await firstStart(lonePhone, known);
await firstStart(phone, {
  ...known,
  preferences: { 'data.scope': { familyId, readOnly: false, signedIn: true } },
});
await phone.exec(`UPDATE babies SET family_id = '${familyId}', dirty = 0`);
await phone.page.evaluate(({ key, session }) => localStorage.setItem(key, session), {
  key: SESSION_KEY,
  session: dad.storage.get(SESSION_KEY) ?? '',
});

async function start({ page, address }: Phone): Promise<void> {
  await page.goto(address);
  await page.getByRole('button', { name: /^Diapers today/ }).waitFor();
}

const silenced = `${backend.url}/**`;
await phone.page.route(silenced, () => undefined);
printHeads('no server');
await compare(
  'start while the server is silent',
  STARTS,
  () => start(phone),
  () => start(lonePhone),
);
await lonePhone.close();
await phone.page.goto('about:blank');
await phone.page.unrouteAll({ behavior: 'ignoreErrors' });

let pulling = true;
const begun = phone.page.waitForResponse((response) => /\/entries\?.*order=/.test(response.url()));
phone.page.on('request', (request) => (pulling &&= !request.url().includes('/foods')));
await start(phone);
await begun;
const times: number[] = [];
while (pulling) {
  times.push(await timePress(phone.page));
  // As long as a hand needs for the next thing.
  await phone.page.waitForTimeout(500);
}
printPresses(`${times.length} quick logs during a first pull`, times);

await phone.close();
await backend.stop();
process.exit();
