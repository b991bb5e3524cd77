/** Day notes are pulled without an overlap: a row that commits behind a cursor would be lost for good. */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';

import { saveDayNote } from '@/data/records/day-notes';
import { uuidFromKey } from '@/data/records/uuid-from-key';

import { startBackend } from '../browser/support/start-backend.ts';
import type { Device } from './support/device';
import { accept, inviteCode, join, newFamily, type User } from './support/family';

const backend = await startBackend();
const { sql } = backend;
after(() => backend.stop());

/** A transaction in the user's name, which stays open until it is told to commit. */
async function begin(user: User) {
  // A transaction belongs to one connection. From the pool, the next statement could land on
  // another.
  const connection = await sql.reserve();
  await connection`begin`;
  // Both settings hold for this transaction only, and make the database treat what follows as the
  // user's own request.
  await connection`select set_config('role', 'authenticated', true), set_config('request.jwt.claim.sub', ${user.id}, true)`;
  return {
    connection,
    async writeNote(babyId: string) {
      const id = uuidFromKey(`day-note:${babyId}:2025-06-01`);
      await connection`insert into day_notes (id, baby_id, day, text, created_at, updated_at)
                       values (${id}, ${babyId}, '2025-06-01', 'slow', now(), now())`;
    },
    // The connection goes back to the pool even when the commit fails.
    commit: () => connection`commit`.finally(() => connection.release()),
  };
}

/** Until the work is done, or stands waiting for its turn. */
async function doneOrWaiting(work: Promise<unknown>): Promise<void> {
  let done = false;
  void work.finally(() => (done = true));
  // The view covers the whole server, so any session that waits for a lock ends the loop.
  while (!done && (await sql`select from pg_locks where not granted`).length === 0) await sleep(10);
}

async function writeQuickly(device: Device, babyId: string): Promise<void> {
  await device.act(({ db }) => saveDayNote(db, babyId, '2025-06-02', 'quick'));
  await device.sync();
}

/** The reader pulls while the slow transaction is open, and again when all is done. */
async function assertBothArrive(
  reader: Device,
  quick: Promise<unknown>,
  slow: { commit(): Promise<unknown> },
) {
  // The quick writer may have to wait for the slow one, which commits further down. Awaiting it
  // here to the end could therefore wait forever.
  await doneOrWaiting(quick);
  // This pull is the dangerous one: if it took the quick row and moved the cursor, the slow row
  // could appear behind it.
  await reader.sync();
  await slow.commit();
  await quick;
  await reader.sync();
  assert.deepEqual(await reader.db.all('SELECT text FROM day_notes ORDER BY text'), [
    { text: 'quick' },
    { text: 'slow' },
  ]);
}

const twoFamilies = () => Promise.all([newFamily(backend), newFamily(backend)]);

test('a slow transaction is pulled after a quick one, also when the two only share a reader', async () => {
  const [first, second] = await twoFamilies();
  // From here on first.dad reads both families, and is all that connects the two writers.
  await join(first.dad, second.mom, second.familyId);
  const slow = await begin(second.mom);
  await slow.writeNote(second.babyId);
  await assertBothArrive(first.dad, writeQuickly(first.mom, first.babyId), slow);
});

test('a reader who joins while the transaction is open gets its row', async () => {
  const [first, second] = await twoFamilies();
  const code = await inviteCode(second.mom, second.familyId);
  const slow = await begin(second.mom);
  await slow.writeNote(second.babyId);
  // The quick writer starts only after the joining, which may itself have to wait for the open
  // transaction.
  const quick = accept(first.dad, code).then(() => writeQuickly(first.mom, first.babyId));
  await assertBothArrive(first.dad, quick, slow);
});

test('a writer who waited for somebody to join takes turns with their other family too', async () => {
  const [first, second] = await twoFamilies();
  const code = await inviteCode(second.mom, second.familyId);
  const joining = await begin(first.dad);
  // The membership is written but not committed, so second.mom's note, which is begun next, meets
  // a family that is just about to share a reader with another.
  await joining.connection`select accept_family_invite(${code})`;
  const slow = await begin(second.mom);
  const written = slow.writeNote(second.babyId);
  await doneOrWaiting(written);
  await joining.commit();
  await written;
  // The slow note is stored by now, but its transaction is open still. The quick writer of the
  // other family must reckon with it although the two families shared nobody when it began.
  await assertBothArrive(first.dad, writeQuickly(first.mom, first.babyId), slow);
});

test('families that share nobody don’t wait for each other', async () => {
  const [first, second] = await twoFamilies();
  const slow = await begin(second.mom);
  await slow.writeNote(second.babyId);
  // The slow transaction is committed only after the quick write has ended, so any waiting between
  // the two families would keep this line from finishing.
  await writeQuickly(first.mom, first.babyId).finally(slow.commit);
});
