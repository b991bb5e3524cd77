/** Which photos a card shows, and how large. */
import type { SeriesItem } from '@/data/records/photo-series';
import type { Size } from '@/studio/frame/card-fit';

import { POLAROID_W } from '../polaroid/frames';
import { PHOTO_LAYOUTS, type PhotoLayout } from './photo-look';

/** A photo of month or week `n`. */
export interface Shot {
  file: string;
  n: number;
  at: Date;
}

export interface Shots {
  /** The one that the card is made for. */
  current: Shot;
  /** The files of the other photos of its entry. */
  others: readonly string[];
  series: readonly SeriesItem[];
}

function layoutsOf({ current, others, series }: Shots): Record<PhotoLayout, Shot[] | undefined> {
  const earlier = series.flatMap(({ n, at, cover }) =>
    cover && n < current.n ? { file: cover, n, at } : [],
  );
  const previous = earlier.pop();
  const [first] = earlier;
  const extras = others.slice(0, 2).map((file) => ({ ...current, file }));
  return {
    single: [current],
    previous: previous && [previous, current],
    first: first && [first, current],
    collage: extras.length > 0 ? [current, ...extras] : undefined,
  };
}

/** The `layouts` that there are photos for. In place of any other the card shows its one photo. */
export function cardPhotos(source: Shots, wanted: PhotoLayout) {
  const all = layoutsOf(source);
  return {
    layouts: PHOTO_LAYOUTS.filter((layout) => all[layout]),
    layout: all[wanted] ? wanted : 'single',
    shots: all[wanted] ?? [source.current],
  };
}

/** `share` of the card's width for each print, and the room of them all in widths of a print: with labels, and at the least. */
const ARRANGEMENTS = [
  { share: 0.78, high: 1.45, leastWide: 1, leastHigh: 1.25 },
  { share: 0.44, high: 1.35, leastWide: 2.1, leastHigh: 1.45 },
  { share: 0.5, high: 1.65, leastWide: 1.6, leastHigh: 1.45 },
] as const;

/** The prints' scale. At `size` 0.5 they fit beside what else is `taken` of the height, and at 1 they fill the card. */
export function photoScale(count: number, size: number, { width, height }: Size, taken: number): number {
  const { share, high, leastWide, leastHigh } = ARRANGEMENTS[count - 1] ?? ARRANGEMENTS[0];
  const fit = Math.max(0.6, Math.min(width * share, (height - taken) / high) / POLAROID_W);
  const largest = (0.96 * Math.min(width / leastWide, height / leastHigh)) / POLAROID_W;
  return size <= 0.5 ? fit * (0.5 + size) : fit + Math.max(0, largest - fit) * (2 * size - 1);
}
