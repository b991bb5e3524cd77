/** Takes the screen reader to a text that has just come up. The keyboard goes on from there. */
export function takeReaderTo(view: unknown): void {
  if (!(view instanceof HTMLElement)) return;
  view.tabIndex = -1;
  view.style.outline = 'none';
  view.focus({ preventScroll: true });
}
