/**
 * Photographs the gallery in both styles, light and dark, on a small and a large phone, and on the small one with large
 * text too. Fails when the console complains, a text is missing or something reaches over the edge of the screen.
 */
import { mkdir, rm } from 'node:fs/promises';
import { join } from 'node:path';

import { chromium, type Page } from 'playwright-core';

import health from '../../lib/i18n/ca/health.json' with { type: 'json' };
import tracking from '../../lib/i18n/ca/tracking.json' with { type: 'json' };
import ui from '../../lib/i18n/ca/ui.json' with { type: 'json' };
import { findBrowser } from '../../tests/browser/support/find-browser.ts';
import { serveApp } from '../../tests/browser/support/serve-app.ts';
import { PATIENCE } from '../../tests/browser/support/until.ts';

const DIST = join(import.meta.dirname, '../../dist');
const PICTURES = join(DIST, 'kit-pictures');

/** What is pressed on a page, one after the other, with a picture of each. */
const PRESSES: Record<string, string[]> = {
  fields: [health.health.addSymptom],
  times: [ui.common.start, ui.picker.chooseMonth],
  choices: [tracking.feed.formulaBrand],
  modal: [ui.common.help],
  toasts: ['Message', 'Undo', 'Edit and Undo'],
};

const SMALL = { width: 360, height: 780 };
const LARGE = { width: 412, height: 915 };

interface Look {
  style: 'nursery' | 'ondel';
  size: typeof SMALL;
  textScale: number;
}

const LOOKS: Look[] = (['nursery', 'ondel'] as const).flatMap((style) => [
  { style, size: SMALL, textScale: 1 },
  { style, size: LARGE, textScale: 1 },
  { style, size: SMALL, textScale: 1.5 },
]);

const faults = new Set<string>();
const server = await serveApp(join(DIST, 'kit'));
const { executablePath } = await findBrowser();
const launch = () => chromium.launch({ executablePath });
// On a busy machine a browser may die before it has begun.
const browser = await launch().catch(launch);
await rm(PICTURES, { recursive: true, force: true });
await mkdir(PICTURES, { recursive: true });
await Promise.all(LOOKS.map((look) => photographAll(look).catch((error) => faults.add(String(error)))));
await browser.close();
server.close();
if (faults.size > 0) throw new Error([...faults].join('\n'));

async function photographAll(look: Look) {
  const page = await browser.newPage({
    viewport: look.size,
    isMobile: true,
    hasTouch: true,
    locale: 'ca-ES',
    // What never stands still could never be photographed.
    reducedMotion: 'reduce',
  });
  page.setDefaultTimeout(PATIENCE);
  page.on('pageerror', (error) => faults.add(error.message));
  page.on('console', (message) => {
    if (message.type() === 'error') faults.add(message.text());
  });
  await page.addInitScript((style) => {
    localStorage.setItem('pref:theme.style', JSON.stringify(style));
    localStorage.setItem('pref:theme.mode', JSON.stringify('system'));
  }, look.style);

  // The clock stands still but for what `settle` gives it: nothing moves, and no toast goes, while it is photographed.
  await page.clock.install({ time: new Date(2026, 2, 14, 10) });
  await page.goto(`${server.address}/?text=${look.textScale}`);
  await page.getByRole('button', { name: 'text', exact: true }).waitFor();
  await page.clock.pauseAt(new Date(2026, 2, 14, 10, 30));

  // A row with a value has that in its name too.
  const press = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}(,|$)`) }).click();
  const names = await page.locator('#pages').getByRole('button').allInnerTexts();
  for (const name of Object.keys(PRESSES)) if (!names.includes(name)) faults.add(`no page ${name}`);
  for (const name of names) {
    await press(name);
    await page.locator(`#${name}`).waitFor();
    await settle(page);
    await growToContent(page, look.size);
    await photograph(page, name, look);
    await page.setViewportSize(look.size);
    for (const label of PRESSES[name] ?? []) {
      await press(label);
      await photograph(page, `${name}, ${label}`, look);
    }
    await page.goBack();
  }
}

/** Lets time pass until nothing changes any more. */
async function settle(page: Page) {
  let before = await page.content();
  for (let round = 0; round < 10; round++) {
    await page.clock.runFor(300);
    const after = await page.content();
    if (after === before) return;
    before = after;
  }
}

/** Makes the phone as high as the page, so that nothing has to scroll. */
async function growToContent(page: Page, { width, height }: Look['size']) {
  const hidden = await page.evaluate(() => {
    const scrollers = [...document.querySelectorAll('div')].filter(
      (element) => getComputedStyle(element).overflowY === 'auto',
    );
    return Math.max(0, ...scrollers.map((element) => element.scrollHeight - element.clientHeight));
  });
  await page.setViewportSize({ width, height: height + hidden });
}

async function photograph(page: Page, name: string, { style, size, textScale }: Look) {
  const look = `${style} ${size.width}${textScale > 1 ? ' large text' : ''}`;
  for (const colorScheme of ['light', 'dark'] as const) {
    await page.emulateMedia({ colorScheme });
    await settle(page);
    await page.screenshot({ path: join(PICTURES, `${name} ${look} ${colorScheme}.png`) });
  }
  for (const fault of await page.evaluate(findFaults)) faults.add(`${name}, ${look}: ${fault}`);
}

/** In the page: texts that the tables lack, and what reaches over the edge. */
function findFaults(): string[] {
  const texts = [...document.querySelectorAll('[dir=auto]')].map((element) => element.textContent ?? '');
  const keys = texts.filter((text) => /^[a-z]\w*(\.\w+)+$/i.test(text));
  const tooWide = [...document.querySelectorAll('html, div')].filter(
    (element) =>
      element.scrollWidth > element.clientWidth + 1 &&
      (element === document.documentElement || getComputedStyle(element).overflowY === 'auto'),
  );
  return [
    ...keys.map((key) => `no text for ${key}`),
    ...tooWide.map(({ scrollWidth }) => `reaches over the edge, to ${scrollWidth}`),
  ];
}
