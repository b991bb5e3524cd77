import type { HostInstance } from 'react-native';

/** One silent H.264 video in the making. Each call is awaited before the next. */
interface VideoWriter {
  /** Captures the view, as it is now, as the next frame. */
  add(view: HostInstance): Promise<void>;
  /** Gives the address of the MP4 file. */
  finish(): Promise<string>;
  /** Leaves nothing behind, also after a failure. */
  cancel(): Promise<void>;
}

export interface VideoEncoder {
  videoSupported(): Promise<boolean>;
  /** The height is even. Fails when the device can't encode that size. */
  startVideo(width: number, height: number, fps: number, bitsPerPixel: number): Promise<VideoWriter>;
}

/** In bits a second. The phone's module keeps to it too. */
export const MAX_BIT_RATE = 60_000_000;
