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

/** In the page. A flow is quicker than any thumb: two clicks are two presses there, and only a `dblclick` is a double one. */
export function partPresses(doublePress: number) {
  const pauses: (() => void)[] = [];
  window.setTimeout = new Proxy(setTimeout, {
    apply(set, _, [run, wait, ...values]) {
      if (wait === doublePress) pauses.push(run);
      return set(run, wait, ...values);
    },
  });
  addEventListener(
    'mousedown',
    ({ isTrusted, detail }) => {
      if (isTrusted && detail === 1) pauses.splice(0).forEach((end) => end());
    },
    { capture: true },
  );
}
