import type { Printer } from './printer-types';

/** A browser makes its PDFs in the print dialog, and names them after the page's title. */
export const printer: Printer = {
  print: (html) => printInFrame(html),
  sharePdf: (html, { name }) => printInFrame(html, name.replace(/\.pdf$/, '')),
};

/** It stays until the next one comes: `print()` may return before printing begins. */
let lastFrame: HTMLIFrameElement | undefined;

async function printInFrame(html: string, title?: string): Promise<void> {
  const frame = await loadFrame(html);
  lastFrame?.remove();
  lastFrame = frame;
  const page = frame.contentWindow;
  if (!page) throw new Error('The page to print could not be opened');
  if (title) page.document.title = title;

  // Some browsers take the title of the outer page.
  const ownTitle = document.title;
  document.title = page.document.title;
  try {
    page.print();
  } finally {
    document.title = ownTitle;
  }
}

function loadFrame(html: string): Promise<HTMLIFrameElement> {
  const frame = document.createElement('iframe');
  // No scripts. The same origin lets us call `print()`, and the dialog counts as a modal.
  frame.sandbox.add('allow-same-origin', 'allow-modals');
  frame.inert = true;
  // A frame that isn't displayed at all prints blank in some browsers.
  frame.style.cssText = 'position: fixed; top: 0; left: 0; width: 0; height: 0; border: 0';
  frame.srcdoc = html;
  return new Promise((resolve) => {
    frame.addEventListener('load', () => resolve(frame), { once: true });
    document.body.append(frame);
  });
}
