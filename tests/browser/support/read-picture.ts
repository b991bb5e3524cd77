import type { Locator, Page } from 'playwright-core';

/** Each fills one channel of a pixel, in this order. */
export const COLORS = ['red', 'lime', 'blue'];

/** Its size, and which of the `COLORS` it has at each of these parts of its width, so far down. */
export async function readPicture(page: Page, picture: Buffer | Locator, spots: number[], down = 0.5) {
  const address = Buffer.isBuffer(picture)
    ? `data:;base64,${picture.toString('base64')}`
    : await picture.locator('img').getAttribute('src');
  return page.evaluate(
    async ([address, spots, down, names]) => {
      const image = await createImageBitmap(await (await fetch(address!)).blob());
      const { width, height } = image;
      const pen = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
      pen.drawImage(image, 0, 0);
      const colors = spots.map((x) => {
        const pixel = [...pen.getImageData(x * width, down * height, 1, 1).data].slice(0, 3);
        const pure = (channel: number) =>
          pixel.every((value, at) => (at === channel ? value > 240 : value < 15));
        return names.find((_, channel) => pure(channel));
      });
      return { size: [width, height], colors };
    },
    [address, spots, down, COLORS] as const,
  );
}
