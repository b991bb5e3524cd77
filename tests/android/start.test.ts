/** No test has a phone. But its program runs here too, with stand-ins for what only Android has. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';

import { DATABASE_NAME } from '@/data/records/schema';
import { openDiary } from '@tests/open-diary';
import { buildPhoneProgram, modulesReadUntil } from '@tests/phone-program';

const folder = mkdtempSync(join(tmpdir(), 'phone-'));
after(() => rmSync(folder, { recursive: true }));
// Not in the test, whose time is for a program that never gets there: a new machine needs minutes to build it.
const program = buildPhoneProgram(join(folder, 'program'));

test('the program that a phone gets opens the home of its baby', { timeout: 60_000 }, async () => {
  const { baby } = await openDiary(join(folder, DATABASE_NAME));
  await modulesReadUntil(baby.name, program, folder);
});
