/**
 * Counts the modules that the Android build has read when a phone shows its first screen, the home of a baby with a diary.
 * The program runs on this machine.
 */
import { execFileSync } from 'node:child_process';
import { globSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

import { DATABASE_NAME } from '@/data/records/schema';

import { fullDiary } from './support/diaries';
import { printHeads, printLimit } from './support/measure';
import { modulesReadUntil } from './support/phone-program';

const GOAL = 700;

const folder = mkdtempSync(join(tmpdir(), 'bench-'));
process.on('exit', () => rmSync(folder, { recursive: true }));

execFileSync('expo', ['export', '--platform', 'android', '--no-bytecode', '--output-dir', folder], {
  env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
});
const [program = ''] = globSync(join(folder, '_expo/static/js/android/*.js'));
const { file, baby } = await fullDiary(DATABASE_NAME, 30);

printHeads();
printLimit(
  'modules before the phone’s first screen',
  await modulesReadUntil(baby.name, program, dirname(file)),
  GOAL,
  '',
);
process.exit();
