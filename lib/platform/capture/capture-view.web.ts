/*
 * Takes a single picture of an element through the page camera and gives the file's temporary
 * address.
 */
import { temporaryAddress } from '../share/download';
import type { CaptureView } from './capture-view-types';
import { openCamera } from './page-camera';

const TYPES = { jpg: 'image/jpeg', png: 'image/png' };

export const captureView: CaptureView = async (view, { format, width, height, quality = 1 }) => {
  const camera = await openCamera(view, width, height);
  // The camera is closed even when the shot fails, or its context would be left behind.
  const canvas = await camera.shoot().finally(camera.close);
  // `toBlob` reports failure as null, not as an error; PNG ignores the quality.
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, TYPES[format], quality));
  if (!file) throw new Error('The image is too large for this browser');
  return temporaryAddress(file);
};
