import { roundToTenth } from '@/data/values/statistics';
import { MAX_BIT_RATE } from '@/platform/capture/video-encoder-types';

import { VIDEO_FPS } from '../motion/timing';

export const EXPORT_QUALITIES = ['normal', 'high', 'super'] as const;

export type ExportQuality = (typeof EXPORT_QUALITIES)[number];
export type ExportKind = 'image' | 'video';
export type ExportMode = 'save' | 'share';

export interface ExportChoice {
  kind: ExportKind;
  quality: ExportQuality;
}

/** In pixels. The height follows from the card's format. */
export const EXPORT_WIDTH: Record<ExportKind, Record<ExportQuality, number>> = {
  image: { normal: 1080, high: 1440, super: 2160 },
  video: { normal: 720, high: 1080, super: 1440 },
};

/** Bits for each pixel of each frame. */
export const VIDEO_BITS: Record<ExportQuality, number> = { normal: 0.12, high: 0.45, super: 0.45 };

const JPEG_BYTES_PER_PIXEL = 0.45;

export function exportSize({ kind, quality }: ExportChoice, ratio: number) {
  const width = EXPORT_WIDTH[kind][quality];
  return { width, height: Math.round(width * ratio) };
}

/** The size that the file is likely to have, in millions of bytes. */
export function approxMB(kind: ExportKind, quality: ExportQuality, ratio: number, seconds: number): number {
  const pixels = EXPORT_WIDTH[kind][quality] ** 2 * ratio;
  if (kind === 'image') return (pixels * JPEG_BYTES_PER_PIXEL) / 1_000_000;
  return (Math.min(pixels * VIDEO_FPS * VIDEO_BITS[quality], MAX_BIT_RATE) * seconds) / 8_000_000;
}

/** No more exact than an estimate is. */
export function roundMB(megabytes: number): number {
  return megabytes < 1 ? Math.max(0.1, roundToTenth(megabytes)) : Math.round(megabytes);
}
