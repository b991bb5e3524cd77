/**
 * Times the start of the web app in dist/web beside an empty one, made of the same packages: from the address to the
 * first screen that takes a touch.
 */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { firstStart } from '../../../tests/browser/support/first-start.ts';
import { openPhone, type Phone } from '../../../tests/browser/support/open-phone.ts';
import { median, printHeads, printLimit, printRatio } from '../support/measure.ts';

const ROOT = join(import.meta.dirname, '../../..');
const ROUNDS = 15;
const GOAL = { ratio: 1.5, kilobytes: 2400 };
/** This machine's processor, and one that is as slow as that of an older phone. */
const PROCESSORS = { 'until the first touch': 1, 'until the first touch, at a quarter of the CPU': 4 };

const temporary = mkdtempSync(join(tmpdir(), 'bench-'));
process.on('exit', () => rmSync(temporary, { recursive: true, force: true }));

declare global {
  interface Window {
    touchableAt?: number;
  }
}

/** In the page, before the app: looks in every frame whether a touch would reach the first button or tab. */
function watchForTouch(): void {
  const target = document.querySelector('#root [role=button], #root [role=tab]');
  const box = target?.getBoundingClientRect();
  const hit = box && document.elementFromPoint(box.x + box.width / 2, box.y + box.height / 2);
  if (hit && target?.contains(hit)) window.touchableAt = performance.now();
  else requestAnimationFrame(watchForTouch);
}

interface App {
  folder: string;
  phone: Phone;
}

function buildEmptyApp(): string {
  const folder = join(temporary, 'empty-app');
  execFileSync(
    join(ROOT, 'node_modules/.bin/expo'),
    ['export', '--platform', 'web', '--output-dir', folder],
    {
      cwd: join(ROOT, 'tools/empty-app'),
      env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    },
  );
  return folder;
}

async function open(folder: string): Promise<App> {
  return { folder, phone: await openPhone({ app: folder }) };
}

async function start({ folder, phone }: App, slower: number) {
  const context = phone.page.context();
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Network.setCacheDisabled', { cacheDisabled: true });
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slower });
  await page.addInitScript(`(${watchForTouch.toString()})()`);
  await page.goto(phone.address, { waitUntil: 'commit' });
  await page.waitForFunction(() => window.touchableAt);
  const { time, files } = await page.evaluate(() => ({
    time: window.touchableAt ?? NaN,
    files: performance
      .getEntriesByType('resource')
      .filter((entry) => entry.startTime <= (window.touchableAt ?? Infinity))
      .map((entry) => new URL(entry.name).pathname),
  }));
  await page.close();
  const scripts = files.filter((file) => file.endsWith('.js'));
  return { time, bytes: scripts.reduce((sum, file) => sum + statSync(join(folder, file)).size, 0) };
}

const app = await open(join(ROOT, 'dist/web'));
const empty = await open(buildEmptyApp());
await firstStart(app.phone);
// Only one page at a time can have the diary.
for (const { phone } of [app, empty]) await phone.page.goto('about:blank');

printHeads('empty app');
for (const [name, slower] of Object.entries(PROCESSORS)) {
  const times = { app: [] as number[], empty: [] as number[] };
  // In turns, so that whatever else the machine does slows both.
  for (let round = 0; round < ROUNDS; round++) {
    times.app.push((await start(app, slower)).time);
    times.empty.push((await start(empty, slower)).time);
  }
  printRatio(name, median(times.app), median(times.empty), GOAL.ratio);
}
printLimit('JavaScript until the first touch', (await start(app, 1)).bytes / 1000, GOAL.kilobytes, 'kB');
for (const { phone } of [app, empty]) await phone.close();
