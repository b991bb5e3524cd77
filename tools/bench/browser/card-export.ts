/**
 * A browser's capture of a card with a camera's photos, as a JPEG of 1080 × 1920. The baseline is a ready
 * picture's way to the same file: read, drawn onto a canvas and encoded. The card moves on during both.
 */
import { firstStart } from '../../../tests/browser/support/first-start.ts';
import {
  cameraPhoto,
  chooseExport,
  editMonthCard,
  putPhotoOnCard,
  saveExport,
} from '../../../tests/browser/support/month-card.ts';
import { openPhone, type Phone } from '../../../tests/browser/support/open-phone.ts';
import { seedPhotos } from '../../../tests/browser/support/seed-photos.ts';
import { press } from '../../../tests/browser/support/thumb.ts';
import { median, printHeads, printRatio } from '../support/measure.ts';

const ROUNDS = 5;
/** An export first waits for the sheet to slide out, and for the card to settle. */
const WAITS = 250 + 80;

declare global {
  interface Window {
    lastExport: { pressedAt: number; madeAt: number; file?: Blob };
  }
}

/** In the page: a file is made when it gets its address. */
function watchExports(): void {
  window.lastExport = { pressedAt: NaN, madeAt: NaN };
  document.addEventListener('click', () => (window.lastExport.pressedAt = performance.now()), true);
  const { createObjectURL } = URL;
  URL.createObjectURL = (file) => {
    Object.assign(window.lastExport, { file, madeAt: performance.now() });
    return createObjectURL(file);
  };
}

async function timeReadyPicture(): Promise<number> {
  const started = performance.now();
  const picture = await createImageBitmap(window.lastExport.file!);
  const { width, height } = picture;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')!.drawImage(picture, 0, 0);
  await new Promise((resolve) => canvas.toBlob(resolve, 'image/jpeg', 1));
  return performance.now() - started;
}

/** Exports the card that `open` leads to, again and again. */
async function timeCapture(operation: string, open: (phone: Phone) => Promise<void>): Promise<void> {
  const phone = await openPhone();
  const { page } = phone;
  await open(phone);
  await page.evaluate(watchExports);

  const captures: number[] = [];
  const baselines: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    await chooseExport(page, 'Normal');
    await saveExport(page);
    captures.push(
      (await page.evaluate(() => window.lastExport.madeAt - window.lastExport.pressedAt)) - WAITS,
    );
    baselines.push(await page.evaluate(timeReadyPicture));
  }
  await phone.close();
  printRatio(operation, median(captures), median(baselines), 3);
}

printHeads('ready');
await timeCapture('capturing the month card with a photo', async (phone) => {
  await editMonthCard(phone, {});
  await putPhotoOnCard(phone.page, await cameraPhoto(phone.page));
});
await timeCapture('capturing the photo card with three photos', async (phone) => {
  await firstStart(phone, {
    entries: [{ id: 'month', kind: 'firsts', data: { title: '', month: 1 }, startedAt: phone.now() }],
    preferences: { 'photos:shareLook': { format: 'story', layout: 'collage' } },
  });
  const photo = await cameraPhoto(phone.page);
  await seedPhotos(phone, 'month', [photo, photo, photo]);
  await phone.page.goto(`${phone.address}/share-photo?entry=month`);
  await press(phone.page, 'Done');
});
