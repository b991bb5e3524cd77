/*
 * Makes a video by capturing each frame into a JPG file and handing that file's address to the
 * native module. The writer itself holds no state: the module does, so `startVideo` comes first,
 * and all writers share one encoder and one output path.
 */
import { requireOptionalNativeModule } from 'expo';
import { File, Paths } from 'expo-file-system';
import { releaseCapture } from 'react-native-view-shot';

import { captureView } from './capture-view';
import type { VideoEncoder } from './video-encoder-types';

interface VideoExport {
  start(path: string, width: number, height: number, fps: number, bitsPerPixel: number): Promise<void>;
  appendFrame(uri: string): Promise<void>;
  finish(): Promise<string>;
  cancel(): Promise<void>;
}

/** The app's own, from modules/video-export. */
const encoder = requireOptionalNativeModule<VideoExport>('VideoExport');

export const { videoSupported, startVideo }: VideoEncoder = {
  videoSupported: async () => encoder !== null,

  async startVideo(width, height, fps, bitsPerPixel) {
    if (!encoder) throw new Error('video');
    const path = new File(Paths.cache, 'zelto-baby.mp4').uri.replace(/^file:\/\//, '');
    await encoder.start(path, width, height, fps, bitsPerPixel);
    return {
      async add(view) {
        const frame = await captureView(view, { format: 'jpg', width, height });
        // Released only once the append has settled; a failed append still rejects `add`.
        await encoder.appendFrame(frame).finally(() => releaseCapture(frame));
      },
      finish: () => encoder.finish(),
      cancel: () => encoder.cancel(),
    };
  },
};
