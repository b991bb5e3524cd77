/** Browsers only: draws an element of the page onto a canvas, through a copy of it that is made into an SVG image. */
import type { HostInstance } from 'react-native';

import { photosShown } from './captured-image';

const PHOTO_QUALITY = 0.95;

const SIDES = ['top', 'right', 'bottom', 'left'];
const CORNERS = ['top-left', 'top-right', 'bottom-right', 'bottom-left'];

/** Only these reach the copy: the browser's several hundred would take most of the time. */
const STYLES = [
  ...['display', 'position', 'z-index', 'box-sizing', 'width', 'height', 'min-width', 'min-height'],
  ...['overflow-x', 'overflow-y', 'opacity', 'visibility', 'transform', 'transform-origin'],
  ...['flex-direction', 'flex-wrap', 'flex-grow', 'flex-shrink', 'flex-basis', 'row-gap', 'column-gap'],
  ...['align-items', 'align-self', 'align-content', 'justify-content'],
  ...SIDES.flatMap((side) => [side, `margin-${side}`, `padding-${side}`]),
  ...SIDES.flatMap((side) => ['width', 'style', 'color'].map((part) => `border-${side}-${part}`)),
  ...CORNERS.map((corner) => `border-${corner}-radius`),
  ...['color', 'image', 'size', 'position', 'repeat'].map((part) => `background-${part}`),
  ...['box-shadow', 'filter', 'color', 'line-height', 'letter-spacing', 'overflow-wrap'],
  ...['font-family', 'font-size', 'font-weight', 'font-style', 'font-variant-numeric'],
  ...['text-align', 'text-transform', 'text-shadow', 'text-overflow', 'text-decoration-line'],
  ...['white-space', 'text-wrap-style', '-webkit-line-clamp', '-webkit-box-orient'],
  'scrollbar-width',
];

export interface Camera {
  /** The view as it is now. */
  shoot(): Promise<HTMLCanvasElement>;
  close(): void;
}

/** For any number of pictures of one view, in that many pixels. Fonts and photos are read once. */
export async function openCamera(view: HostInstance, width: number, height?: number): Promise<Camera> {
  const element: unknown = view;
  if (!(element instanceof HTMLElement)) throw new Error('The view to capture is not on the page');
  const [{ createContext, destroyContext, domToCanvas }] = await Promise.all([
    import('modern-screenshot'),
    photosShown(view),
  ]);

  // The library leaves a photo out when it can't get it, and tells nobody.
  let failure: unknown;
  const own = ownSize(element);
  const context = await createContext(element, {
    width,
    height: height ?? Math.round((width * own.height) / own.width),
    includeStyleProperties: STYLES,
    features: { copyScrollbar: false, removeAbnormalAttributes: false },
    ...shortCuts(),
    fetchFn: (url) =>
      shrunkPhoto(element, url, width).catch((error: unknown) => {
        failure = error;
        return 'data:,';
      }),
  });

  return {
    async shoot() {
      await photosShown(view);
      const size = ownSize(element);
      context.style = {
        width: `${size.width}px`,
        height: `${size.height}px`,
        transform: `scale(${context.width / size.width}, ${context.height / size.height})`,
        transformOrigin: '0 0',
      };
      const canvas = await domToCanvas(context);
      if (failure) throw failure;
      return canvas;
    },
    close: () => destroyContext(context),
  };
}

/** To the fraction, and whatever it is scaled by on the screen. */
function ownSize(element: HTMLElement): { width: number; height: number } {
  const style = getComputedStyle(element);
  const size = { width: parseFloat(style.width), height: parseFloat(style.height) };
  if (!(size.width > 0 && size.height > 0)) throw new Error('The view to capture is not laid out');
  return size;
}

/**
 * A photo is a background, with a hidden `img` beside it that isn't needed. And a drawing says all in its attributes:
 * its shapes are copied at once, without a look at their styles. Text in one needs that look, for its font.
 */
function shortCuts() {
  let drawing: SVGSVGElement | null = null;
  return {
    filter(node: Node): boolean {
      if (drawing) return false;
      if (node instanceof SVGSVGElement && !node.querySelector('text, image')) drawing = node;
      return !(node instanceof HTMLImageElement);
    },
    onCloneEachNode(copy: Node): void {
      for (const shape of drawing?.childNodes ?? []) copy.appendChild(shape.cloneNode(true));
      drawing = null;
    },
  };
}

/** A camera's photo has many times the pixels that a picture `width` wide can show of it. */
async function shrunkPhoto(element: HTMLElement, url: string, width: number): Promise<string> {
  const uses = [...element.querySelectorAll('img')].filter((image) => image.src === url);
  const photo = uses[0];
  if (!photo) throw new Error('A photo could not be read');

  const zoom = width / element.getBoundingClientRect().width;
  const sides = uses.map((use) => use.getBoundingClientRect()).flatMap((box) => [box.width, box.height]);
  // A photo that is still popping in will be larger.
  const needed = Math.max(width / 2, Math.max(...sides) * zoom);
  await photo.decode();
  const scale = Math.min(1, needed / Math.min(photo.naturalWidth, photo.naturalHeight));

  const canvas = document.createElement('canvas');
  canvas.width = Math.round(photo.naturalWidth * scale);
  canvas.height = Math.round(photo.naturalHeight * scale);
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('A photo could not be drawn');
  pen.imageSmoothingQuality = 'high';
  pen.drawImage(photo, 0, 0, canvas.width, canvas.height);
  // Not a JPEG: what is transparent shows the card's own ground.
  return canvas.toDataURL('image/webp', PHOTO_QUALITY);
}
