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

/** How far large text may enlarge a title before its longest word is wider than the room. */
export function titleScale(title: string, room: number, size: number): number {
  const longest = Math.max(1, ...title.split(' ').map(({ length }) => length));
  return Math.max(1, room / (longest * LETTER * size));
}
