/** Motion as plain functions of a time in milliseconds, so that a card can be drawn for any frame of a video. */
import { clamp01 } from '@/ui/kit/easings';

export { clamp01, cubicOut as easeOut } from '@/ui/kit/easings';

export const VIDEO_MS = 12_000;
export const VIDEO_FPS = 30;
export const JPEG_QUALITY = 1;
/** How long the photo card takes to build itself up. */
export const INTRO_MS = 2600;
/** The time at which a card shows what is to stand still: every entrance is long over. */
export const STILL_MS = 7000;

/** How far `t` has come through a step, from 0 to 1. */
export function progress(t: number, start: number, duration: number): number {
  return clamp01((t - start) / duration);
}

export function easeInOut(x: number): number {
  return x < 0.5 ? 4 * x ** 3 : 1 - (2 - 2 * x) ** 3 / 2;
}

/** Overshoots by a tenth before it ends at 1. */
export function easeOutBack(x: number): number {
  return 1 + 2.7 * (x - 1) ** 3 + 1.7 * (x - 1) ** 2;
}

/** A spring let go at `start`: from 0 past 1, and settling there. `frequency` is in hertz, `damping` below 1. */
export function spring(t: number, start: number, frequency = 1.6, damping = 0.32): number {
  const seconds = (t - start) / 1000;
  if (seconds <= 0) return 0;
  const natural = 2 * Math.PI * frequency;
  const damped = natural * Math.sqrt(1 - damping ** 2);
  const decay = damping * natural;
  const swing = Math.cos(damped * seconds) + (decay / damped) * Math.sin(damped * seconds);
  return 1 - Math.exp(-decay * seconds) * swing;
}

/** An endless swing between −1 and 1 that begins at `start` and takes `ramp` to reach its full width. */
export function sway(t: number, period: number, phase = 0, start = 0, ramp = 900): number {
  return Math.sin((2 * Math.PI * t) / period + phase) * easeInOut(progress(t, start, ramp));
}
