/**
 * A browser draws it in one go: the router repeats what happens while a screen waits to be drawn ahead, and the second
 * step back in the browser's history would lead out of the app.
 */
export const PRELOAD_ASIDE = false;
