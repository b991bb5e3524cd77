/**
 * In the page, before the app. A finger's press stays with what it began on; a mouse's is lost when that has moved
 * before the button is up again. Playwright waits for two frames without a move, which on a busy machine happens
 * in the middle of a slide.
 */
export function holdPresses() {
  addEventListener(
    'pointerdown',
    ({ isTrusted, pointerId, target }) => {
      if (isTrusted && target instanceof Element) target.setPointerCapture(pointerId);
    },
    { capture: true },
  );
}
