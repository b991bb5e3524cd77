/**
 * Unlike `hidden`, `clip` makes no scroll container, so scripts can't scroll it either.
 */
export const CLIPPED = { overflow: 'clip' };
