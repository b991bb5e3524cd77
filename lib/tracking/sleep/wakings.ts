import { MINUTE } from '@/data/time/dates';
import { clamp } from '@/data/values/statistics';

export function inOrder(wakings: readonly Date[]): Date[] {
  return [...wakings].sort((a, b) => a.getTime() - b.getTime());
}

export function isOutside(waking: Date, start: Date, end: Date): boolean {
  return waking < start || waking > end;
}

export function wakingsOutside(wakings: readonly Date[], start: Date, end: Date): boolean {
  return wakings.some((waking) => isOutside(waking, start, end));
}

/** A first guess at a waking that was forgotten: the middle of the longest stretch without one. */
export function likelyWaking(wakings: readonly Date[], start: Date, end: Date): Date {
  const times = [start, ...wakings, end].map((time) => time.getTime());
  const stretches = times.slice(1).map((to, index) => ({ to, length: to - times[index]! }));
  const longest = stretches.reduce((best, stretch) => (stretch.length > best.length ? stretch : best));
  const middle = Math.round((longest.to - longest.length / 2) / MINUTE) * MINUTE;
  // A sleep shorter than a minute may have no full one in it.
  return new Date(clamp(middle, start.getTime(), end.getTime()));
}
