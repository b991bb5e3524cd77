export function clamp01(x: number): number {
  return Math.min(1, Math.max(0, x));
}

export function sinInOut(t: number): number {
  return (1 - Math.cos(Math.PI * t)) / 2;
}

export function cubicOut(t: number): number {
  return 1 - (1 - t) ** 3;
}

export function quadOut(t: number): number {
  return 1 - (1 - t) ** 2;
}

/** Rests at 0 for `pause`, rises to 1 during one `period` and falls back during the next, again and again. */
export function pingPong(t: number, period: number, pause = 0): number {
  const phase = t % (pause + 2 * period);
  if (phase < pause) return 0;
  const u = (phase - pause) / period;
  return sinInOut(u < 1 ? u : 2 - u);
}
