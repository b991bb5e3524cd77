/** A token's end is told by the server's clock, and the phone's may say anything. The server's may be set back too. */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { HOUR } from '@/data/time/dates';
import { connect } from '@/sync/client/connect';

import { startBackend } from '../browser/support/start-backend.ts';
import { log, newFamily, notesOf, signIn } from './support/family';

const backend = await startBackend();
after(() => backend.stop());

test('a clock two hours ahead costs one renewal of the token, and none after a sign-in or a restart', async () => {
  const { mom, babyId } = await newFamily(backend);
  let renewals = 0;
  // Counts the requests that renew a token and lets every request through.
  mom.network = ({ url }, send) => {
    if (url.includes('grant_type=refresh_token')) renewals++;
    return send();
  };
  // Each pass logs an entry first, so that the run has something to send, and counts from zero.
  const renewalsOfAPass = async () => {
    renewals = 0;
    await log(mom, babyId, 'sent');
    await mom.sync();
    return renewals;
  };
  mom.skew = 2 * HOUR;
  // By the phone's clock a fresh token has long run out, which costs the first pass a renewal. The
  // second must have learnt from it.
  assert.deepEqual([await renewalsOfAPass(), await renewalsOfAPass()], [1, 0]);
  await signIn(mom, mom.email);
  assert.equal(await renewalsOfAPass(), 0);
  // A new client over the same stored session is what a restart of the app amounts to.
  mom.client = await mom.act(async () => connect(backend.url, backend.key));
  assert.equal(await renewalsOfAPass(), 0);
  assert.deepEqual(await notesOf(mom), Array(4).fill('sent'));
});

test('what is logged after the server’s clock was set back still reaches the other phone', async (t) => {
  const { sql } = backend;
  const { mom, dad, babyId } = await newFamily(backend);
  await log(mom, babyId, 'before');
  await mom.sync();
  await dad.sync();
  // Registered before the function is altered, so that the real clock comes back even if the test
  // fails halfway.
  t.after(() => sql`alter function private.stamp set search_path = ''`);
  // The stamping function now finds this clock, a minute behind, before the real one. Postgres
  // searches pg_catalog first unless the path names it, so it has to be listed after the other
  // schema.
  await sql.unsafe(`
    create schema late;
    grant usage on schema late to authenticated;
    create function late.clock_timestamp() returns timestamptz language sql
    as $$ select pg_catalog.clock_timestamp() - interval '1 minute' $$;
    alter function private.stamp set search_path = late, pg_catalog`);
  for (const note of ['late', 'later']) {
    await log(mom, babyId, note);
    await mom.sync();
    await dad.sync();
  }
  assert.deepEqual(await notesOf(dad), ['before', 'late', 'later']);
});
