import { limited } from '@/studio/look/look';

/** What is no number is the first page, and what is out of range the nearest. */
export function nearestPage(wanted: string | number | undefined, count: number): number {
  return limited(Math.round(Number(wanted)) || 0, 0, Math.max(0, count - 1));
}
