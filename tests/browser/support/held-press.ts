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

/**
 * In the page. A flow is quicker than any thumb: two clicks are two presses there, and only a `dblclick` is a double one.
 * So the next press ends the pause of the one before, which then no longer waits.
 */
export function partPresses(doublePress: number) {
  const pauses = new Map<unknown, () => void>();
  window.setTimeout = new Proxy(setTimeout, {
    apply(set, _, [run, wait, ...values]) {
      if (wait !== doublePress) return set(run, wait, ...values);
      const end = () => {
        clearTimeout(pause);
        pauses.delete(pause);
        run();
      };
      const pause = set(end, wait);
      pauses.set(pause, end);
      return pause;
    },
  });
  addEventListener(
    'mousedown',
    ({ isTrusted, detail }) => {
      if (isTrusted && detail === 1) [...pauses.values()].forEach((end) => end());
    },
    { capture: true },
  );
}
