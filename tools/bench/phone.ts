/**
 * Counts the modules that the Android build has read when a phone shows its first screen, the home of a baby with a diary.
 * The program runs on this machine.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

import { DATABASE_NAME } from '@/data/records/schema';
import { buildPhoneProgram, modulesReadUntil } from '@tests/phone-program';

import { fullDiary } from './support/diaries';
import { printHeads, printLimit } from './support/measure';

const GOAL = 700;

const folder = mkdtempSync(join(tmpdir(), 'bench-'));
process.on('exit', () => rmSync(folder, { recursive: true }));

const program = buildPhoneProgram(folder);
const { file, baby } = await fullDiary(DATABASE_NAME, 30);

printHeads();
printLimit(
  'modules before the phone’s first screen',
  await modulesReadUntil(baby.name, program, dirname(file)),
  GOAL,
  '',
);
process.exit();
