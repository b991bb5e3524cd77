import { takeBackButton } from './back-button';
import { takeReaderTo } from './reader-focus.web';

/** What has had the focus, the latest first, as far as it is still on the page. */
let trail: HTMLElement[] = [];

function remember(element: unknown): void {
  if (!(element instanceof HTMLElement)) return;
  trail = [element, ...trail.filter((other) => other !== element && other.isConnected)];
}

remember(document.activeElement);
document.addEventListener('focusin', ({ target }) => remember(target));

/**
 * For a screen that has come up over others: takes keyboards and screen readers to its title, and closes it by the Escape
 * key. Gives the way back to where they were.
 */
export function enterModal(close: () => void): () => void {
  const handBack = takeBackButton(close);
  if (!document.activeElement?.matches('input, textarea')) focusTitle();
  return () => {
    handBack();
    // By then the screen below can take the focus, or the next one has it.
    setTimeout(() => {
      if (document.activeElement === document.body) trail.some(takesFocus);
    });
  };
}

function focusTitle(): void {
  const titles = [...document.querySelectorAll('h1')];
  titles.reverse().some((title) => {
    takeReaderTo(title);
    return document.activeElement === title;
  });
}

/** Gives whether the element took the focus: one that is hidden doesn't. */
function takesFocus(element: HTMLElement): boolean {
  element.focus({ preventScroll: true });
  return document.activeElement === element;
}
