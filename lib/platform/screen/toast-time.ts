/** How long a toast stays. The flows in `tests/browser/` read it too, and know a toast's timer by it. */
export const TOAST_TIME = 5000;
