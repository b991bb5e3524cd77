/**
 * Counts the modules that the Android build has read when a phone shows its first screen, the home of a baby with a diary,
 * beside those of an empty app in the same router. Both programs run on this machine.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

import { DATABASE_NAME } from '@/data/records/schema';
import { buildPhoneProgram, modulesReadUntil } from '@tests/phone-program';

import { fullDiary } from './support/diaries';
import { printHeads, printRatio } from './support/measure';

const GOAL = 1.6;

const folder = mkdtempSync(join(tmpdir(), 'bench-'));
process.on('exit', () => rmSync(folder, { recursive: true }));

const program = buildPhoneProgram(join(folder, 'app'));
const emptyApp = buildPhoneProgram(join(folder, 'empty-app'), 'tools/empty-app');
const { file, baby } = await fullDiary(DATABASE_NAME, 30);

printHeads('empty app');
printRatio(
  'modules before the phone’s first screen',
  await modulesReadUntil(baby.name, program, dirname(file)),
  await modulesReadUntil('Hello', emptyApp, folder),
  GOAL,
  String,
);
process.exit();
