/** No test has a phone. But its program runs here too, with stand-ins for what only Android has. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';

import { DATABASE_NAME } from '@/data/records/schema';
import { openDiary } from '@tests/open-diary';
import { buildPhoneProgram, modulesReadUntil } from '@tests/phone-program';

test('the program that a phone gets opens the home of its baby', { timeout: 120_000 }, async (context) => {
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  context.after(() => rmSync(folder, { recursive: true }));
  const { baby } = await openDiary(join(folder, DATABASE_NAME));
  const program = buildPhoneProgram(join(folder, 'program'));
  await modulesReadUntil(baby.name, program, folder);
});
