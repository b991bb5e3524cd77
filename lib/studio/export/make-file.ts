import type { HostInstance } from 'react-native';

import { captureView } from '@/platform/capture/capture-view';

import type { Takeover } from '../frame/card-context';
import { JPEG_QUALITY, VIDEO_FPS, VIDEO_MS } from '../motion/timing';
import { EXPORT_WIDTH, type ExportChoice, exportSize, VIDEO_BITS } from './export-settings';
import { recordVideo } from './record-video';

/** For the card to lose its corners and guides. */
const IMAGE_SETTLES = 80;
/** A card's moving layers are made anew when the video's clock takes over. */
const VIDEO_SETTLES = 400;

/** What an export needs of the screen that shows the card. */
export interface Sitting {
  /** Already laid out for the file's width. */
  card: HostInstance;
  /** The card's height over its width. */
  ratio: number;
  /** Resolves once the card is on the screen that way. */
  draw(takeover: Takeover): Promise<void>;
  onProgress(fraction: number): void;
  cancelled(): boolean;
}

export interface MadeFile {
  uri: string;
  /** A video that this device could only make in a lower quality. */
  lowered: boolean;
}

export const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

export function makeFile(choice: ExportChoice, sitting: Sitting): Promise<MadeFile> {
  return choice.kind === 'video' ? makeVideo(choice, sitting) : makeImage(choice, sitting);
}

async function makeImage(choice: ExportChoice, { card, ratio }: Sitting): Promise<MadeFile> {
  const size = exportSize(choice, ratio);
  await pause(IMAGE_SETTLES);
  return { uri: await captureView(card, { format: 'jpg', quality: JPEG_QUALITY, ...size }), lowered: false };
}

function makeVideo(choice: ExportChoice, { ratio, draw, ...sitting }: Sitting): Promise<MadeFile> {
  let settled = false;
  return recordVideo({
    ...sitting,
    ...exportSize(choice, ratio),
    durationMs: VIDEO_MS,
    fps: VIDEO_FPS,
    bitsPerPixel: VIDEO_BITS[choice.quality],
    fallbackWidth: EXPORT_WIDTH.video.high,
    async seek(time, width) {
      await draw({ width, time });
      if (!settled) await pause(VIDEO_SETTLES);
      settled = true;
    },
  });
}
