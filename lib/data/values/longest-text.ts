/** For any text of a form that has no end of its own. The server refuses a longer one, and it would never be shared. */
export const LONGEST_TEXT = 20_000;
