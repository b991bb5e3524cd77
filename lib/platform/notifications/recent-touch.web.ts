/**
 * Notes presses by their event time, which runs on the same clock as `performance.now()`. Until
 * the first one, -Infinity makes the time since then endless, so that no span is long enough.
 */
let touchedAt = -Infinity;

document.addEventListener('pointerdown', ({ timeStamp }) => (touchedAt = timeStamp), { capture: true });

/** The browser notes touches by itself. */
export const noteTouch = undefined;
export const forgetTouch = undefined;

export function touchedWithin(span: number): boolean {
  return performance.now() - touchedAt < span;
}

export function wasJustTouched(): boolean {
  return navigator.userActivation?.isActive ?? true;
}
