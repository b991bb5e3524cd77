/*
 * Waits for the photos in a view, then has the library draw it into a temporary file.
 */
import { captureRef } from 'react-native-view-shot';

import type { CaptureView } from './capture-view-types';
import { photosShown } from './captured-image';

export const captureView: CaptureView = async (view, { format, width, height, quality = 1 }) => {
  await photosShown(view);
  // A view of 300 by 400 at a `width` of 1080 becomes 1440 high.
  return captureRef(view, {
    format,
    quality,
    width,
    height: height ?? Math.round((width * view.offsetHeight) / view.offsetWidth),
    result: 'tmpfile',
  });
};
