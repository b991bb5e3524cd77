/**
 * Makes the app's pictures out of the drawings in assets/art: `node --import ./tools/typescript.mjs
 * tools/draw-images.ts`. To be run, and its results committed, whenever a drawing changes.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../tests/browser/support/find-browser.ts';

const ASSETS = join(import.meta.dirname, '../assets');
const SKY = '#6B5BA0';

interface Picture {
  drawing: 'cloud' | 'moon';
  size: number;
  /** What is cut off each side, as a part of the drawing, which has the wide margins of a launcher icon. */
  cut?: number;
  background?: string;
  /** Of the corners, as a part of the picture. */
  radius?: number;
}

const PICTURES: Record<string, Picture> = {
  'splash-icon': { drawing: 'moon', size: 1024 },
  'app-icons/day-foreground': { drawing: 'cloud', size: 1024 },
  'app-icons/day': { drawing: 'cloud', size: 1024, cut: 1 / 6, background: SKY },
  favicon: { drawing: 'cloud', size: 96, cut: 0.2, background: SKY, radius: 0.22 },
};

const { executablePath, args } = await findBrowser();
const browser = await chromium.launch({ executablePath, args });
for (const [name, { drawing, size, cut = 0, background = 'none', radius = 0 }] of Object.entries(PICTURES)) {
  const page = await browser.newPage({ viewport: { width: size, height: size } });
  const whole = size / (1 - 2 * cut);
  const svg = await readFile(join(ASSETS, 'art', `${drawing}.svg`), 'utf8');
  await page.setContent(
    `<style>
       body { margin: 0; background: none }
       div { height: 100vh; overflow: hidden; background: ${background}; border-radius: ${size * radius}px }
       svg { display: block; width: ${whole}px; margin: ${-cut * whole}px }
     </style>
     <div>${svg}</div>`,
  );
  await page.screenshot({ path: join(ASSETS, `${name}.png`), omitBackground: true });
  await page.close();
}
await browser.close();
