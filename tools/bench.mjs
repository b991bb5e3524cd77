/**
 * Runs the benchmarks of tools/bench/, one after the other, so that none slows another: `npm run bench`. With
 * names behind it, only those: `npm run bench -- diary home`. For those in its `browser/` the web app is built
 * first. It ends with the goals that were missed, and fails only if a benchmark did: a busy machine misses goals too.
 */
import { execFileSync, spawn } from 'node:child_process';
import { once } from 'node:events';
import { globSync } from 'node:fs';
import { basename } from 'node:path';
import { createInterface } from 'node:readline';

/** One that hangs must not hide those after it. */
const PATIENCE = 10 * 60_000;

const namesIn = (folder) => globSync(`${folder}/*.ts`).map((file) => basename(file, '.ts'));
const inBrowser = namesIn('tools/bench/browser');
const all = [...namesIn('tools/bench'), ...inBrowser].sort();
const names = process.argv.length > 2 ? process.argv.slice(2) : all;
const unknown = names.filter((name) => !all.includes(name));
if (unknown.length > 0) throw new Error(`No benchmark ${unknown.join(', ')}. There are: ${all.join(', ')}`);

const fileOf = (name) => `tools/bench/${inBrowser.includes(name) ? 'browser/' : ''}${name}.ts`;

const secondsSince = (start) => `${Math.round((performance.now() - start) / 1000)} s`;

/** Shows the benchmark's lines as they come, and gives them. */
async function run(name) {
  console.log(`\n── ${name}`);
  const started = performance.now();
  const child = spawn(process.execPath, ['--import', './tools/typescript.mjs', fileOf(name)], {
    stdio: ['ignore', 'pipe', 'inherit'],
    timeout: PATIENCE,
  });
  const lines = [];
  createInterface(child.stdout).on('line', (line) => {
    console.log(line);
    lines.push(line);
  });
  const [code] = await once(child, 'close');
  console.log(`${code === 0 ? 'took' : 'FAILED after'} ${secondsSince(started)}`);
  return { name, lines, failed: code !== 0 };
}

if (names.some((name) => inBrowser.includes(name))) {
  execFileSync('npm', ['run', 'build:web'], { stdio: ['ignore', 'ignore', 'inherit'] });
}

const results = [];
for (const name of names) results.push(await run(name));

const ending = (word) => results.flatMap(({ lines }) => lines.filter((line) => line.endsWith(` ${word}`)));
const missed = ending('MISSED');
console.log(`\n── ${ending('met').length} goals met and ${missed.length} missed, in ${secondsSince(0)}`);
for (const line of missed) console.log(line);
for (const { name } of results.filter(({ failed }) => failed)) {
  console.log(`${name} FAILED: some of its figures may be missing`);
  process.exitCode = 1;
}
