/**
 * Runs the benchmarks of tools/bench/, one after the other, so that none slows another: `npm run bench`. With
 * names behind it, only those: `npm run bench -- diary home`.
 */
import { execFileSync } from 'node:child_process';
import { globSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';

const chosen = process.argv.slice(2);
const files = globSync('tools/bench/*.ts')
  .filter((file) => chosen.length === 0 || chosen.includes(basename(file, '.ts')))
  .sort();
const run = (command, ...args) => execFileSync(command, args, { stdio: 'inherit' });

if (files.some((file) => readFileSync(file, 'utf8').includes('tests/browser/')))
  run('npm', 'run', 'build:web');
for (const file of files) {
  console.log(`\n── ${basename(file, '.ts')}`);
  run('node', '--import', './tools/typescript.mjs', file);
}
