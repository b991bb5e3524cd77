/** Where everything on a photo card is at any instant. Nothing on it moves by itself, so a video can ask for any frame. */
import { easeOut, easeOutBack, INTRO_MS, progress, spring, sway } from '@/studio/motion/timing';
import type { Point } from '@/studio/movable/snapping';

/** `ms` drives the entrances, and `loop` the endless motions, which are at rest at 0. */
export interface Times {
  ms: number;
  loop: number;
}

/** What an image shows. */
export const AT_REST: Times = { ms: INTRO_MS + 1000, loop: 0 };

/** Parts of the card's width and height, and degrees. */
export const SCATTER_POINTS = [
  [0.06, 0.08, -20],
  [0.88, 0.05, 15],
  [0.3, 0.16, 35],
  [0.72, 0.22, -10],
  [0.12, 0.38, 25],
  [0.92, 0.42, -30],
  [0.04, 0.62, 10],
  [0.84, 0.66, 40],
  [0.22, 0.82, -15],
  [0.66, 0.88, 20],
  [0.46, 0.06, 5],
  [0.5, 0.94, -25],
] as const;

export function eased(ms: number, start: number, duration: number): number {
  return easeOut(progress(ms, start, duration));
}

/** It settles, and then breathes. */
export function backdropScale({ ms, loop }: Times): number {
  const breath = loop > 2400 ? 0.02 * (1 - Math.cos((2 * Math.PI * (loop - 2400)) / 7000)) : 0;
  return 1.06 - 0.06 * eased(ms, 0, 2400) + breath;
}

/** `y` is a part of the card's height. */
export function photoAnim({ ms, loop }: Times, index: number, angle: number, start: number) {
  const risen = spring(ms, start, 1.15, 0.36);
  const swing = 2.4 * sway(loop, 3900 + 500 * index, 1.3 * index, start + 1500);
  return {
    y: 0.7 * (1 - risen),
    scale: 0.92 + 0.08 * Math.min(1, risen),
    opacity: eased(ms, start, 200),
    angle: angle + (1 - risen) * (index % 2 === 1 ? 26 : -26) + swing,
    holdIn: eased(ms, start + 650, 420),
  };
}

/** From the `first` on they go down the card's two sides in turn, and begin again above its lower third. */
export function stickerSpot(first: Point, index: number): Point {
  if (index === 0) return first;
  const y = first.y + 0.16 * Math.floor((index + 1) / 2);
  return { x: index % 2 === 1 ? 1 - first.x : first.x, y: y > 0.66 ? 0.12 + ((y - 0.66) % 0.5) : y };
}

/** None before it pops in. It leans to its `side`, −1 or 1. */
export function stickerAnim({ ms, loop }: Times, index: number, side: number) {
  const popped = progress(ms, 1900, 520);
  if (popped === 0) return null;
  return {
    angle: side * (10 + 40 * (1 - popped)) + 7 * sway(loop, 3100, 0.5 + index, 2600),
    bob: 5 * sway(loop, 2400 + 300 * index, 0.3, 2600),
    scale: Math.max(0, easeOutBack(popped)) * (1 + 0.04 * sway(loop, 1900, 1.1, 2600)),
  };
}

/** In degrees: the jolt of the drop dies away, and a breeze remains. */
export function flagSwing({ ms, loop }: Times, flag: number): number {
  const since = Math.max(0, (ms - 120 - 40 * flag) / 1000);
  const jolt = 16 * Math.exp(-2.4 * since) * Math.sin(9 * since + 0.7 * flag) * Math.min(1, 6 * since);
  return jolt + (loop === 0 ? 0 : 2.5 * Math.sin(loop / 1100 + 0.8 * flag));
}

/** A piece for each of the scatter points. */
export function rainPieces({ ms, loop }: Times) {
  const raised = 0.7 * (1 - eased(ms, 700, 1500));
  const seconds = loop / 1000;
  return SCATTER_POINTS.map(([x, y, angle], index) => {
    const fallen = y - raised + seconds * (0.035 + 0.012 * (index % 4));
    return {
      x: x + 0.018 * Math.sin(1.3 * seconds + index),
      y: ((fallen + 1.1) % 1.1) - 0.05,
      angle: angle + seconds * (index % 2 === 1 ? 38 : -28),
      flutter: loop === 0 ? 1 : Math.cos(loop / 260 + index),
    };
  });
}
