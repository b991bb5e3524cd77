/** Drawing a screen ahead waits whenever the user does something. */
export const PRELOAD_ASIDE = true;
