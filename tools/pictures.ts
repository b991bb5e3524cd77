/** Makes the README's pictures from the built web app: `npm run pictures`. */
import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

import type { Page } from 'playwright-core';

import { firstStart } from '../tests/browser/support/first-start.ts';
import { openPhone } from '../tests/browser/support/open-phone.ts';
import type { SeedBaby } from '../tests/browser/support/seed.ts';
import { sees } from '../tests/browser/support/thumb.ts';
import { diaryAt, onLastDay, VERA } from './pictures-diary.ts';

const FOLDER = join(import.meta.dirname, '../docs/pictures');
/** In milliseconds: for the splash to fade, and the last small things to arrive. */
const SETTLING = 3000;

interface Picture {
  path: string;
  /** Pressed there. */
  tab?: string;
  /** A text that comes with the last of the diary that the screen reads. */
  shows: string | RegExp;
  now?: Date;
  /** In place of Vera and her diary. */
  profile?: SeedBaby;
}

const AFTERNOON = onLastDay(14.4);
const NIGHT = onLastDay(22.7);
const BEAN = { name: 'Bean', pregnancy: { dueDate: '2027-01-03', consentAt: AFTERNOON.toISOString() } };
/** These would only peep out from behind the dock. */
const PREFERENCES = { 'home.hidden': ['todayList', 'tips'] };

const PICTURES: Record<string, Picture> = {
  pregnancy: { path: '/', shows: 'days to go', profile: BEAN },
  home: { path: '/', shows: 'Woke up' },
  trends: { path: '/history', tab: 'Trends', shows: 'Total sleep', now: NIGHT },
  growth: { path: '/growth', shows: 'Last measurement' },
  food: { path: '/food', shows: 'To try now' },
  'month-day': { path: '/celebrate?kind=month&value=7', shows: 'The month in numbers' },
};

await mkdir(FOLDER, { recursive: true });
for (const [name, picture] of Object.entries(PICTURES)) {
  await writeFile(join(FOLDER, `${name}.webp`), await photograph(picture));
}

async function photograph({ path, tab, shows, now = AFTERNOON, profile }: Picture): Promise<Buffer> {
  // With less motion nothing is caught half way.
  const phone = await openPhone({ now, locale: 'en-GB', deviceScaleFactor: 2, reducedMotion: 'reduce' });
  const { page } = phone;
  await firstStart(phone, { ...(profile ?? { ...VERA, entries: diaryAt(now) }), preferences: PREFERENCES });
  await phone.visit(path);
  if (tab) await page.getByRole('tab', { name: tab }).click();
  await sees(page, shows);
  await phone.setNow(now);
  await page.waitForTimeout(SETTLING);
  const file = await withRoundCorners(page, await page.screenshot());
  await phone.close();
  return file;
}

/** As a WebP, which the browser encodes. A thin edge sets it off from a page of the same colour. */
async function withRoundCorners(page: Page, screenshot: Buffer): Promise<Buffer> {
  const address = await page.evaluate(async (base64) => {
    const picture = await createImageBitmap(await (await fetch(`data:;base64,${base64}`)).blob());
    const { width, height } = picture;
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const pen = Object.assign(canvas.getContext('2d')!, { lineWidth: 6, strokeStyle: '#8885' });
    pen.roundRect(0, 0, width, height, 48);
    pen.clip();
    pen.drawImage(picture, 0, 0);
    pen.stroke();
    return canvas.toDataURL('image/webp', 0.9);
  }, screenshot.toString('base64'));
  return Buffer.from(address.slice(address.indexOf(',') + 1), 'base64');
}
