/** The phone's text scale at which a long word no longer fits into a tile. */
export const LARGE_TEXT = 1.3;
