/*
 * Checks that planted rows, overly deep records and overly large requests don't keep a family's
 * diary from syncing. Each test makes a family of its own on the one shared backend, brings in the
 * trouble through a client, plain SQL or an altered network, and then compares what devices or
 * tables hold after a sync. The first test reads all day notes and entries of the server without
 * asking whose they are, so it has to run before the others write theirs.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { after, test } from 'node:test';

import { createBaby } from '@/data/records/babies';
import { saveDayNote } from '@/data/records/day-notes';
import { importEntries } from '@/data/records/entries';
import { uuidFromKey } from '@/data/records/uuid-from-key';

import { startBackend } from '../browser/support/start-backend.ts';
import { log, newFamily, notesOf } from './support/family';

const backend = await startBackend();
after(() => backend.stop());

test('a removed member can’t use up the ids that follow from a baby’s', async () => {
  const { sql } = backend;
  const { mom, dad: removed, babyId, familyId } = await newFamily(backend);
  // Only the membership goes: the device stays signed in and still knows the baby's id, from which
  // the ids below can be worked out.
  await sql`delete from family_members where user_id = ${removed.id}`;

  const day = '2025-06-02';
  const noteId = uuidFromKey(`day-note:${babyId}:${day}`);
  const measuresId = uuidFromKey(`birth-measures:${babyId}`);
  const twinId = uuidFromKey(`sibling:${babyId}:2`);
  const twinMeasuresId = uuidFromKey(`birth-measures:${twinId}`);
  // The answers to these inserts aren't looked at, so a refusal doesn't end the test. What counts
  // is what the tables hold at the end.
  await removed.act(async ({ client }) => {
    const family = await client.from('families').insert({ name: 'Trap' }).select('id').single();
    // The year 9999 is later than any time mom's phone writes, so these rows would win wherever
    // the later change counts.
    const [created_at, updated_at] = [new Date().toISOString(), '9999-01-01'];
    const baby = { family_id: family.data?.id, name: 'Trap', birth_date: created_at, created_at, updated_at };
    const baby_id = randomUUID();
    await client.from('babies').insert({ ...baby, id: baby_id });
    await client.from('babies').insert({ ...baby, id: twinId });
    await client.from('day_notes').insert({ id: noteId, baby_id, day, text: 'Trap', created_at, updated_at });
    for (const id of [measuresId, twinMeasuresId]) {
      const entry = { id, baby_id, kind: 'growth', started_at: created_at, created_at, updated_at };
      await client.from('entries').insert(entry);
    }
  });

  // Mom's phone now writes records under the same four ids, and knows nothing of the others until
  // it syncs.
  await mom.act(async ({ db }) => {
    const [startedAt, endedAt] = [new Date(), new Date()];
    const measures = { kind: 'growth', data: { weightG: 3200 }, startedAt, endedAt } as const;
    await saveDayNote(db, babyId, day, 'First smile');
    await createBaby(db, { id: twinId, familyId, name: 'Leo', sex: null, birthDate: startedAt });
    await importEntries(db, babyId, [{ ...measures, id: measuresId, note: 'Vera’s measures' }]);
    await importEntries(db, twinId, [{ ...measures, id: twinMeasuresId, note: 'Leo’s measures' }]);
  });
  await mom.sync();
  assert.deepEqual(await notesOf(mom), ['Leo’s measures', 'Vera’s measures']);
  // The whole of both tables is compared, so a leftover "Trap" among the notes would show up as an
  // extra row.
  assert.deepEqual(
    [
      ...(await sql`select id, text as what from day_notes union all select id, note from entries
                    union all select id, name from babies where id = ${twinId} order by what`),
    ],
    [
      { id: noteId, what: 'First smile' },
      { id: twinId, what: 'Leo' },
      { id: twinMeasuresId, what: 'Leo’s measures' },
      { id: measuresId, what: 'Vera’s measures' },
    ],
  );
});

test('a record that is nested thousands deep is refused, and from an older server it stops no phone', async () => {
  const { sql } = backend;
  const { mom, dad, babyId, familyId } = await newFamily(backend);
  // Put together as text: 5000 opening braces, a 1 and as many closing ones.
  const deep = '{"a":'.repeat(5000) + '1' + '}'.repeat(5000);
  const id = await log(mom, babyId, 'deep');
  await log(mom, babyId, 'another');
  await mom.sync();

  const times = { created_at: '2025-01-01', updated_at: '9999-01-01' };
  const rows = {
    entries: { id, baby_id: babyId, kind: 'sleep', started_at: '2025-01-01', data: 'DEEP' },
    babies: { id: babyId, family_id: familyId, name: 'Vera', birth_date: '2025-01-01', medical: 'DEEP' },
    meal_plans: { id, baby_id: babyId, day: '2025-01-01', meal: 'lunch', foods: 'DEEP' },
  };
  for (const [table, row] of Object.entries(rows)) {
    const columns = { ...row, ...times };
    // The quoted "DEEP" is swapped for the nested text after `stringify`, so the column receives
    // an object and not a string. Columns that a row leaves out become null here, not the table's
    // default.
    const insert = sql.unsafe(
      `insert into ${table} select * from jsonb_populate_record(null::${table}, $1::jsonb)`,
      [JSON.stringify(columns).replace('"DEEP"', deep)],
    );
    // The entry and the baby exist already, so the name of the rule is matched to tell this
    // refusal from one for a duplicate key.
    await assert.rejects(insert, /_is_flat/, table);
  }

  // Plays the older server: entries logged with empty data reach dad's phone with the nested
  // record in its place, while status and headers stay as they were.
  dad.network = async (_, send) => {
    const answer = await send();
    const text = await answer.text();
    return new Response(text && text.replaceAll('"data":{}', `"data":${deep}`), answer);
  };
  await dad.sync();
  assert.deepEqual(await notesOf(dad), ['another', 'deep']);
});

test('what one request may ask has an end, and a family’s longest records arrive all the same', async () => {
  const { sql } = backend;
  const { mom, babyId } = await newFamily(backend);
  // A new procedure would be unknown to the client's service.
  await sql`create or replace function am_i_tester() returns boolean language sql
            as $$ select current_setting('statement_timeout') = '8s' $$`;
  // Asked through mom's client, so that the timeout is the one that holds for an app's requests
  // and not for the test's own connection.
  const { data: hasAnEnd } = await mom.act(({ client }) => client.rpc('am_i_tester'));
  assert.ok(hasAnEnd);

  const isRefused = async (length: number) => {
    const headers = JSON.stringify({ 'content-length': String(length) });
    const asked = sql.begin(async (tx) => {
      // The `true` keeps the setting to this transaction, so it doesn't leak into later queries on
      // the same connection.
      await tx`select set_config('request.headers', ${headers}, true)`;
      await tx`select check_request()`;
    });
    return asked.then(
      () => false,
      ({ code }) => code === 'PT413',
    );
  };
  // Ten million bytes still pass, and one more is refused.
  assert.deepEqual([await isRefused(10_000_000), await isRefused(10_000_001)], [false, true]);

  const statuses = new Set<number>();
  mom.network = async (_, send) => {
    const answer = await send();
    statuses.add(answer.status);
    return answer;
  };
  const startedAt = new Date();
  // As JSON, a time takes 24 characters, two quotes and a comma: 7000 of them make about 189,000
  // bytes, and sixty such entries about 11.3 million, more than one request may carry.
  const wakings = Array<string>(7000).fill(startedAt.toISOString());
  const longest = { kind: 'sleep', data: { wakings }, startedAt, endedAt: startedAt, note: null } as const;
  const entries = Array.from({ length: 60 }, () => ({ ...longest, id: randomUUID() }));
  await mom.act(({ db }) => importEntries(db, babyId, entries));
  await mom.sync();
  const [sent] = await sql`select count(*)::integer from entries where baby_id = ${babyId}`;
  // Both are needed: a 413 proves that the limit was met on the way, and the count that all sixty
  // arrived nonetheless.
  assert.deepEqual([statuses.has(413), sent?.count], [true, 60]);
});
