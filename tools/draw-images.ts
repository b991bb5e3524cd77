/**
 * Makes the app's pictures out of the drawings in assets/art: `node --import ./tools/typescript.mjs
 * tools/draw-images.ts`. To be run, and its results committed, whenever a drawing changes.
 */
import { readdir, readFile } from 'node:fs/promises';
import { join, parse } from 'node:path';

import { chromium } from 'playwright-core';

import { APP_ICONS } from '../lib/platform/app/app-icons.ts';
import { findBrowser } from '../tests/browser/support/find-browser.ts';

const ROOT = join(import.meta.dirname, '..');
const ART = join(ROOT, 'assets/art');
const SKY = '#6B5BA0';

interface Picture {
  drawing: string;
  size: number;
  /** What is cut off each side, as a part of the drawing, which has the wide margins of a launcher icon. */
  cut?: number;
  background?: string;
  /** Of the corners, as a part of the picture. */
  radius?: number;
  /** How the drawing is coloured anew, in CSS. */
  filter?: string;
}

const drawings = new Map<string, string>();
for (const file of await readdir(ART)) {
  const svg = await readFile(join(ART, file), 'utf8');
  // All of them stand in one page, where what one takes from another is found by its id alone.
  drawings.set(parse(file).name, svg.replace(/href="[\w-]+\.svg#/g, 'href="#'));
}

const pictures: Record<string, Picture> = {
  'assets/splash-icon': { drawing: 'default', size: 1024 },
  'assets/splash-day': { drawing: 'day', size: 1024 },
  'assets/favicon': { drawing: 'day', size: 96, cut: 0.2, background: SKY, radius: 0.22 },
  // Only its shape counts: Android gives it a colour.
  'assets/notification-icon': { drawing: 'default', size: 96, cut: 0.2, filter: 'brightness(0) invert(1)' },
};
// A launcher shows the first picture on a background and cuts both to its own shape. Browsers, and phones before
// Android 8, show the second as it is.
for (const drawing of APP_ICONS) {
  pictures[`assets/app-icons/${drawing}`] = { drawing, size: 432 };
  pictures[`public/app-icons/${drawing}`] = { drawing, size: 144, cut: 1 / 6, background: SKY, radius: 0.22 };
}

const { executablePath } = await findBrowser();
const browser = await chromium.launch({ executablePath });
for (const [name, picture] of Object.entries(pictures)) {
  const { drawing, size, cut = 0, background = 'none', radius = 0, filter = 'none' } = picture;
  const page = await browser.newPage({ viewport: { width: size, height: size } });
  const whole = size / (1 - 2 * cut);
  await page.setContent(
    `<style>
       body { margin: 0; background: none; overflow: hidden }
       div { height: 100vh; overflow: hidden; background: ${background}; border-radius: ${size * radius}px }
       svg { display: block; width: ${whole}px; margin: ${-cut * whole}px; filter: ${filter} }
     </style>
     <div>${drawings.get(drawing)}</div>
     ${[...drawings.values()].join('')}`,
  );
  await page.screenshot({ path: join(ROOT, `${name}.png`), omitBackground: true });
  await page.close();
}
await browser.close();
