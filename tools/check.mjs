/**
 * Everything that has to hold: `npm test`. With names behind it, only those steps:
 * `npm test -- types unit`.
 */
import { spawn } from 'node:child_process';
import { join } from 'node:path';

const STEPS = {
  types: [
    // Lists the routes for the compiler, which then finds every link that leads nowhere.
    ['expo', 'customize', 'tsconfig.json'],
    ['tsc', '--noEmit'],
  ],
  lint: [
    ['eslint', '.', '--max-warnings', '0', '--cache', '--cache-location', 'node_modules/.cache/eslint/'],
  ],
  format: [['prettier', '--check', '.', '--log-level', 'warn']],
  unit: [['jest', '--maxWorkers', '50%']],
  server: [
    ['node', '--import', './tools/typescript.mjs', '--test', '--test-force-exit', 'tests/server/*.test.ts'],
  ],
  phone: [
    [
      'node',
      '--import',
      './tools/typescript.mjs',
      '--test',
      '--test-force-exit',
      'tests/android/start.test.ts',
    ],
  ],
  browser: [
    ['expo', 'export', '--platform', 'web', '--output-dir', 'dist/web'],
    ['node', '--test', '--test-force-exit', '--test-concurrency', '4', 'tests/browser/*.test.ts'],
  ],
  kit: [
    ['env', 'GALLERY=1', 'expo', 'export', '--platform', 'web', '--output-dir', 'dist/kit'],
    ['node', '--import', './tools/typescript.mjs', 'tools/kit/shots.ts'],
  ],
};

/** The steps of a round run side by side. The flows wait for a screen only so long, and get the machine to themselves. */
const ROUNDS = [['types', 'lint', 'format', 'unit', 'server', 'kit', 'phone'], ['browser']];

const root = join(import.meta.dirname, '..');
const env = {
  ...process.env,
  PATH: `${join(root, 'node_modules/.bin')}:${process.env.PATH}`,
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
};

function run([command, ...args]) {
  return new Promise((resolve) => {
    const child = spawn(command, args, { cwd: root, env, stdio: ['ignore', 'pipe', 'pipe'] });
    const output = [];
    child.stdout.on('data', (chunk) => output.push(chunk));
    child.stderr.on('data', (chunk) => output.push(chunk));
    child.on('error', (error) => output.push(Buffer.from(String(error))));
    child.on('close', (code) => resolve({ passed: code === 0, output: Buffer.concat(output).toString() }));
  });
}

async function runStep(name) {
  const started = Date.now();
  for (const command of STEPS[name]) {
    const { passed, output } = await run(command);
    if (!passed) {
      console.log(`\n✗ ${name}: ${command.join(' ')}\n${output}`);
      return false;
    }
    if (command[0] === 'jest' || command.includes('--test')) console.log(output.trimEnd());
  }
  console.log(`✓ ${name} (${Math.round((Date.now() - started) / 1000)} s)`);
  return true;
}

// Before several steps look for it, and would all unpack it at the same time.
await run(['node', 'tests/browser/support/unpack-browser.ts']);

const chosen = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(STEPS);
const unknown = chosen.find((name) => !(name in STEPS));
if (unknown) throw new Error(`There is no step "${unknown}"`);

const results = [];
for (const round of ROUNDS) {
  results.push(...(await Promise.all(round.filter((name) => chosen.includes(name)).map(runStep))));
}
const failed = results.filter((passed) => !passed).length;
console.log(`\n${results.length - failed} passed, ${failed} failed`);
process.exitCode = failed > 0 ? 1 : 0;
