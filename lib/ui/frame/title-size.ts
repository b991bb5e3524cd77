import type { Theme } from '../theme/theme';

/** What an average letter takes of the font size. */
const LETTER = 0.56;

/** The largest size at which a title fits into the room on one line; a long one wraps at the smallest. */
export function titleSize(
  title: string,
  room: number,
  { title: smallest, display }: Theme['fontSize'],
): number {
  const fitting = Math.floor(room / (title.length * LETTER));
  return Math.max(smallest, Math.min(display, fitting));
}
