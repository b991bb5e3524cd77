import type { HostInstance } from 'react-native';

import { startVideo } from '@/platform/capture/video-encoder';

export interface Recording {
  card: HostInstance;
  width: number;
  /** May be odd, or have a fraction. */
  height: number;
  durationMs: number;
  fps: number;
  bitsPerPixel: number;
  /** For a device that can't encode the `width`. */
  fallbackWidth?: number;
  /** Draws the card at that time, laid out for a file of that width, and resolves once it is on the screen. */
  seek(time: number, width: number): Promise<void>;
  /** With the share of the frames that are done. */
  onProgress(fraction: number): void;
  cancelled(): boolean;
}

/** Draws the card frame by frame into a video. `lowered` says that it has the fallback width. */
export async function recordVideo(recording: Recording): Promise<{ uri: string; lowered: boolean }> {
  const { card, durationMs, fps, seek, onProgress, cancelled } = recording;
  const { writer, width } = await openWriter(recording);
  const times = frameTimes(durationMs, fps);
  const stopIfCancelled = () => {
    if (cancelled()) throw new Error('cancelled');
  };

  try {
    for (const [index, time] of times.entries()) {
      stopIfCancelled();
      await seek(time, width);
      await writer.add(card);
      onProgress((index + 1) / times.length);
    }
    stopIfCancelled();
    return { uri: await writer.finish(), lowered: width !== recording.width };
  } catch (error) {
    writer.cancel().catch(() => undefined);
    throw error;
  }
}

async function openWriter({ width, height, fps, bitsPerPixel, fallbackWidth }: Recording) {
  const open = async (at: number) => {
    const evenHeight = 2 * Math.round((height * at) / width / 2);
    return { writer: await startVideo(at, evenHeight, fps, bitsPerPixel), width: at };
  };
  try {
    return await open(width);
  } catch (refusal) {
    if (fallbackWidth === undefined || fallbackWidth >= width) throw refusal;
    return open(fallbackWidth);
  }
}

/** The last frame also comes first: galleries and chats show a video by its first one. */
function frameTimes(durationMs: number, fps: number): number[] {
  const count = Math.round((durationMs / 1000) * fps);
  const frames = Array.from({ length: count }, (_, frame) => frame);
  return [count - 1, ...frames].map((frame) => (frame * 1000) / fps);
}
