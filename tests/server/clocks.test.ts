/** A token's end is told by the server's clock, and the phone's may say anything. */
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
  mom.network = ({ url }, send) => {
    if (url.includes('grant_type=refresh_token')) renewals++;
    return send();
  };
  const renewalsOfAPass = async () => {
    renewals = 0;
    await log(mom, babyId, 'sent');
    await mom.sync();
    return renewals;
  };
  mom.skew = 2 * HOUR;
  assert.deepEqual([await renewalsOfAPass(), await renewalsOfAPass()], [1, 0]);
  await signIn(mom, mom.email);
  assert.equal(await renewalsOfAPass(), 0);
  mom.client = await mom.act(async () => connect(backend.url, backend.key));
  assert.equal(await renewalsOfAPass(), 0);
  assert.deepEqual(await notesOf(mom), Array(4).fill('sent'));
});
