/*
 * Saves month, record and birthday cards as images and videos and compares the files with what the
 * screen shows. Pictures are shrunk to the same small size inside the page by `smallPixels`, and
 * `difference` then judges them by their worst tile. A page loses that function when it reloads,
 * so `teachSmallPixels` has to run after the last reload and before anything is read. Decorations
 * are held still where two pictures are compared, since they would differ by their motion alone.
 */
import type * as VideoLibrary from 'mediabunny';
import assert from 'node:assert/strict';
import { join } from 'node:path';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { centreAtRest } from './support/at-rest.ts';
import { firstStart } from './support/first-start.ts';
import {
  cameraPhoto,
  chooseExport,
  editMonthCard,
  pressSave,
  putPhotoOnCard,
  saveExport,
} from './support/month-card.ts';
import { openPhone } from './support/open-phone.ts';
import { seedPhotoFiles } from './support/seed-photos.ts';
import { ago, DAY, seedPreferences } from './support/seed.ts';
import { press, sees } from './support/thumb.ts';

const VIDEO_LIBRARY = join(import.meta.dirname, '../../node_modules/mediabunny/dist/bundles/mediabunny.cjs');
const ALL_STILL = ['background', 'shape', 'face', 'burst', 'rain', 'balloons', 'sticker', 'bunting'];
/** Some minutes on a quiet machine. */
const RECORDING = 20 * 60_000;

/** Pictures are compared at this size, at which letters still show and their edges don't. */
const SMALL = { width: 160, height: 90 };
/**
 * Divides the small picture into 32 × 18 tiles, as 160 / 5 and 90 / 5 leave no rest.
 */
const TILE = 5;
/** How far the slanted line of a number reaches beyond its digits. */
const CORNER = 3;

type Box = Record<'x' | 'y' | 'width' | 'height', number>;

declare global {
  interface Window {
    Mediabunny: typeof VideoLibrary;
    smallPixels(picture: ImageBitmap | HTMLCanvasElement | OffscreenCanvas, box?: Box): number[];
  }
}

function teachSmallPixels(page: Page) {
  return page.evaluate(({ width, height }) => {
    window.smallPixels = (picture, box) => {
      const pen = new OffscreenCanvas(width, height).getContext('2d')!;
      pen.imageSmoothingQuality = 'high';
      // A screenshot has device pixels but its box is measured in CSS pixels. At a ratio of 2, a
      // screenshot 780 wide is drawn as 390, to which the box then applies. Without a box the
      // picture's own pixels count.
      const zoom = box ? devicePixelRatio : 1;
      const part = box ?? { x: 0, y: 0, width: picture.width, height: picture.height };
      // Stretches the chosen part over the whole canvas, and the shift in the next step moves its
      // corner to the origin. A box at x 20 that is 320 wide gets a scale of 0.5, and the picture
      // is drawn from -20.
      pen.scale(width / part.width, height / part.height);
      pen.drawImage(picture, -part.x, -part.y, picture.width / zoom, picture.height / zoom);
      // Four numbers for each pixel, row by row, 57,600 in all. `difference` relies on this order.
      return [...pen.getImageData(0, 0, width, height).data];
    };
  }, SMALL);
}

/** All of it, or the `box` of a screenshot, which itself can only be cut at whole pixels. */
function readImage(page: Page, file: Buffer, box?: Box) {
  // Only plain values can cross into the page, so the file travels as base64 text and becomes a
  // blob again there.
  return page.evaluate(
    async ([base64, box]) => {
      const picture = await createImageBitmap(await (await fetch(`data:;base64,${base64}`)).blob());
      return { size: [picture.width, picture.height], pixels: window.smallPixels(picture, box) };
    },
    [file.toString('base64'), box] as const,
  );
}

async function readVideo(page: Page, file: Buffer) {
  // The bundle puts itself on the window as `Mediabunny`, where the code in the page finds it.
  await page.addScriptTag({ path: VIDEO_LIBRARY });
  return page.evaluate(async (base64) => {
    const { BlobSource, CanvasSink, Input, MP4 } = window.Mediabunny;
    const source = new BlobSource(await (await fetch(`data:;base64,${base64}`)).blob());
    const input = new Input({ source, formats: [MP4] });
    const track = (await input.getPrimaryVideoTrack())!;
    const frameAt = async (frame: number) =>
      window.smallPixels((await new CanvasSink(track).getCanvas((frame + 0.5) / 30))!.canvas);
    return {
      facts: {
        tracks: (await input.getTracks()).length,
        codec: track.codec,
        size: [track.displayWidth, track.displayHeight],
        frames: (await track.computePacketStats()).packetCount,
        seconds: (await input.computeDuration()).toFixed(2),
      },
      first: await frameAt(0),
      second: await frameAt(1),
      last: await frameAt(360),
    };
  }, file.toString('base64'));
}

/** How far apart two pictures are in the tile where they differ most, from 0 to 255. */
function difference(a: number[], b: number[]): number {
  const tiles = new Map<string, number>();
  a.forEach((value, at) => {
    // Index 645 belongs to pixel 161, which is the second in the second row: x 1, y 1.
    const [x, y] = [Math.floor(at / 4) % SMALL.width, Math.floor(at / 4 / SMALL.width)];
    // On the screen the card's corners are round.
    const inCorner =
      Math.min(x, SMALL.width - 1 - x) < 3 * TILE && Math.min(y, SMALL.height - 1 - y) < 3 * TILE;
    const tile = `${Math.floor(x / TILE)} ${Math.floor(y / TILE)}`;
    // All channels go into the sum, but alpha adds nothing between opaque pictures.
    if (!inCorner) tiles.set(tile, (tiles.get(tile) ?? 0) + Math.abs(value - b[at]!));
  });
  // A tile has 25 pixels with three colours, so the sum is divided by 75. Black against white
  // gives 255. Taking the worst tile keeps a small wrong spot from vanishing in the average of the
  // whole card.
  return Math.max(...tiles.values()) / (3 * TILE ** 2);
}

test('a saved image is the card as it shows, also when a design has outlived its photo', async () => {
  const phone = await openPhone({ deviceScaleFactor: 2 });
  const { page } = phone;
  await editMonthCard(phone, { still: ALL_STILL });
  await putPhotoOnCard(page, await cameraPhoto(page));
  await chooseExport(page, 'Super HD');
  await press(page, 'Landscape (16:9)');
  await sees(page, '2160 × 1215 px');

  // The message is awaited together with the download, because it could be gone by the time the
  // file has been read.
  const [{ name, content }] = await Promise.all([saveExport(page), sees(page, 'Saved to your gallery')]);
  await teachSmallPixels(page);
  const saved = await readImage(page, content);
  await centreAtRest(page.getByTestId('card'));
  // Measured only once the card is at rest, as the box has to fit the screenshot that is taken
  // right after it.
  const box = await page.getByTestId('card').boundingBox();
  const shown = await readImage(page, await page.screenshot(), box!);
  assert.equal(name, 'zelto-baby.jpg');
  assert.deepEqual(saved.size, [2160, 1215]);
  const apart = difference(saved.pixels, shown.pixels);
  assert.ok(apart < 18, `The image is ${apart} away from the card`);

  // Empty and not missing: the browser would complain of the request.
  await seedPhotoFiles(phone, ['gone.jpg'], Buffer.alloc(0));
  const design = { id: 'd1', name: 'Leo’s', look: { photo: '/photos/gone.jpg' } };
  // The design still names the photo although its file is empty. The page has to reload to read
  // this preference, and the export must succeed all the same.
  await seedPreferences(phone, { 'celebrations:sharePresets': [design] });
  await page.reload();
  await press(page, 'Edit');
  await page.getByRole('radio', { name: design.name }).click();
  await press(page, 'Done');
  await chooseExport(page);
  await saveExport(page);
  await phone.close();
});

test('an image has the month’s whole figures right after a change, and the card keeps them', async () => {
  const phone = await openPhone();
  const { page } = phone;
  // Spread from 5 to 8.9 days ago, a tenth of a day apart.
  const diapers = Array.from({ length: 40 }, (_, index) => ({
    kind: 'diaper' as const,
    data: { wet: true, dirty: false },
    startedAt: ago(phone, (5 + index / 10) * DAY),
  }));
  // A square has no room for them.
  await editMonthCard(phone, { format: 'square' }, { birthDate: ago(phone, 185 * DAY), entries: diapers });
  // A handle keeps pointing to the list in the page, which fills up later. A plain `evaluate`
  // would bring back a copy that is still empty.
  const pictured = await page.evaluateHandle(() => {
    const badges: (string | null | undefined)[] = [];
    // Stands in front of the browser's own function to note the badge's text in each picture at
    // the moment it is turned into markup, and then lets the call go through unchanged.
    XMLSerializer.prototype.serializeToString = new Proxy(XMLSerializer.prototype.serializeToString, {
      apply(serialize, serializer, [picture]: [Element]) {
        badges.push(picture.querySelector('[aria-label="40 diapers"]')?.textContent);
        return serialize.call(serializer, picture);
      },
    });
    return badges;
  });

  await chooseExport(page);
  await press(page, 'Story (9:16)');
  await page.waitForTimeout(1000);
  await Promise.all([saveExport(page), sees(page, 'Saved to your gallery')]);
  const badge = page.getByTestId('card').getByRole('img', { name: '40 diapers' });
  assert.match(await badge.innerText(), /^40/);
  // One picture and not more, with the whole figure in it. There is no space because `textContent`
  // joins the number and its word directly.
  assert.deepEqual(await pictured.jsonValue(), ['40diapers']);
  await phone.close();
});

test('a card’s number stands whole between the face and the edge, also on a small phone', async () => {
  const phone = await openPhone({ viewport: { width: 360, height: 640 } });
  const { page } = phone;
  await firstStart(phone, { preferences: { 'celebrations:shareLook': { still: ALL_STILL } } });
  // The numbers differ in width, from one digit with its unit to four digits.
  for (const [address, number] of [
    ['kind=record&value=6', '6h'],
    ['kind=record&value=10.7', '10.7h'],
    ['kind=days&value=1000', '1000'],
  ] as const) {
    await phone.visit(`/celebrate?${address}`);
    await press(page, 'Edit', 'Done');
    await centreAtRest(page.getByTestId('card'));
    const [card, face, drawn] = await Promise.all(
      [
        page.getByTestId('card'),
        page.getByRole('group', { name: 'Move the face' }),
        page.getByTestId('card').getByText(number, { exact: true }),
      ].map(async (drawing) => (await drawing.boundingBox())!),
    );
    assert.ok(drawn!.x + drawn!.width < card!.x + card!.width + CORNER, `${number} leaves the card`);
    // The number may begin over the last fifth of the face's box. With a face at 20 that is 100
    // wide, it has to start right of 97.
    assert.ok(drawn!.x > face!.x + 0.8 * face!.width - CORNER, `${number} is behind the face`);
  }
  await phone.close();
});

test('a first birthday shows the parents what they wrote for themselves, and a file of it doesn’t', async () => {
  const phone = await openPhone();
  const { page } = phone;
  // What falls and rises does so by chance.
  const look = { still: ALL_STILL, rain: 'none', balloons: 'none' };
  const id = await firstStart(phone, { preferences: { 'celebrations:shareLook': look } });

  async function savedWith(answers: object) {
    // An empty object replaces the earlier answers, so the second round shows the same card
    // without them.
    await seedPreferences(phone, { [`capsule:${id}`]: answers });
    await phone.visit('/celebrate?kind=year&value=1');
    for (const answer of Object.values(answers)) await sees(page, answer);
    await press(page, 'Edit');
    await press(page, 'Done');
    await chooseExport(page);
    const { content } = await saveExport(page);
    await teachSmallPixels(page);
    return (await readImage(page, content)).pixels;
  }

  const answered = await savedWith({ 1: 'I was terrified', 2: 'Nobody knows', 3: 'Asleep at last' });
  // Both pictures are files made in the same way, so the limit can be much tighter than the 18
  // allowed between a file and the screen.
  assert.ok(difference(answered, await savedWith({})) < 5);
  await phone.close();
});

test('a cancelled video leaves nothing, and a whole one opens on the finished card', async () => {
  const phone = await openPhone();
  const { page } = phone;
  let downloads = 0;
  page.on('download', () => downloads++);
  await editMonthCard(phone, { format: 'wide' });

  await chooseExport(page, 'Video', 'Normal');
  await pressSave(page);
  // Waits for a value other than 0, so that the cancel hits a recording that is really running.
  await page.locator('[role=progressbar]:not([aria-valuenow="0"])').waitFor({ timeout: 60_000 });
  assert.equal(await page.getByRole('button', { name: 'Undo' }).count(), 0);
  await press(page, 'Cancel');
  await page.getByRole('button', { name: 'Undo' }).waitFor();
  // The dot stands for either kind of apostrophe. A cancelled recording counts neither as a
  // failure nor as a success.
  assert.equal(await page.getByText(/Couldn.t|Saved to/).count(), 0);

  await chooseExport(page);
  const { name, content } = await saveExport(page, RECORDING);
  // The library that reads the video objects to the app's copy of it.
  await page.reload();
  // Has to come after the reload, which would wipe the function from the window.
  await teachSmallPixels(page);
  const { facts, first, second, last } = await readVideo(page, content);
  // One download in total means that the cancelled recording gave no file.
  assert.deepEqual({ name, downloads }, { name: 'zelto-baby.mp4', downloads: 1 });
  // 361 frames at 30 a second last 12.03 seconds. A width of 720 would make the height 405, which
  // becomes the even 406.
  assert.deepEqual(facts, { tracks: 1, codec: 'avc', size: [720, 406], frames: 361, seconds: '12.03' });
  assert.ok(difference(first, last) < 10, 'The first frame is not the finished card');
  // The video opens with one frame of the finished card, and the animation starts from the second.
  // So the first has to resemble the last and differ clearly from its neighbour.
  assert.ok(difference(first, second) > 40, 'The second frame is not the beginning');
  await phone.close();
});

test('Back ends a recording and stays on the card, which can then be exported', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const downloads: string[] = [];
  page.on('download', (file) => downloads.push(file.suggestedFilename()));
  await firstStart(phone, { preferences: { 'celebrations:shareLook': { format: 'wide' } } });
  // Back must lead to another screen of the running app, not to another page.
  await page.evaluate(() => {
    // Puts the card's address on top of the home's in the history, and the reload then starts the
    // app there with the home still behind it.
    history.pushState(null, '', '/celebrate?kind=month&value=6');
    // The router writes the home's address again with each tab that it draws ahead.
    history.replaceState = () => undefined;
  });
  await page.reload();
  await press(page, 'Edit');
  await press(page, 'Done');

  await chooseExport(page, 'Video', 'Normal');
  await pressSave(page);
  await page.locator('[role=progressbar]:not([aria-valuenow="0"])').waitFor({ timeout: 60_000 });
  await page.evaluate(() => history.back());
  // That Edit can be pressed shows that Back has ended the recording without leaving the card.
  await press(page, 'Edit');
  await chooseExport(page, 'Image');
  assert.equal(await page.getByText(/Couldn.t|Saved to/).count(), 0);

  await saveExport(page);
  // Just the image: the recording that was broken off must not deliver a video later.
  assert.deepEqual(downloads, ['zelto-baby.jpg']);
  await phone.close();
});
