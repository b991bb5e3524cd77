/**
 * In a browser, a changed name is taken as read out again.
 */
export const SPEAKS_CHANGES = true;
