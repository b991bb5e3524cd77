const RECENT = 5000;

let touchedAt = 0;

/** To be called for every touch of the screen, and for every click: a screen reader presses without a touch. */
export function noteTouch(): void {
  touchedAt = Date.now();
}

/** Once it was answered: what comes later needs a touch of its own. */
export function forgetTouch(): void {
  touchedAt = 0;
}

/** In so many milliseconds. */
export function touchedWithin(span: number): boolean {
  return Date.now() - touchedAt < span;
}

/** Whether what happens now may be the answer to a touch. */
export function wasJustTouched(): boolean {
  return touchedWithin(RECENT);
}
