import { LayoutAnimation } from 'react-native';

export const SHARE_FORMATS = ['tall', 'story', 'portrait', 'square', 'wide'] as const;

export type ShareFormat = (typeof SHARE_FORMATS)[number];

/** A card's height over its width. */
export const FORMAT_RATIO: Record<ShareFormat, number> = {
  tall: 20 / 9,
  story: 16 / 9,
  portrait: 1.25,
  square: 1,
  wide: 0.5625,
};

const SWATCH = 34;

/** The size of a small box of that shape, for a menu. */
export function formatSwatch(format: ShareFormat): { width: number; height: number } {
  const ratio = FORMAT_RATIO[format];
  return ratio >= 1
    ? { width: Math.round(SWATCH / ratio), height: SWATCH }
    : { width: SWATCH, height: Math.round(SWATCH * ratio) };
}

/** To be called right before a format is set. A browser changes at once. */
export function animateFormat(): void {
  LayoutAnimation.configureNext(LayoutAnimation.create(300, 'easeInEaseOut', 'opacity'));
}
