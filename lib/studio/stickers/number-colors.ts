import type { ActivityPalette } from '@/ui/theme/theme';

import { isLightBackdrop } from '../backdrops/backdrop-kinds';
import type { StickerArtProps } from './sticker-art';

/** The number is white, and has the card's colour on a backdrop on which that would be lost. */
export function numberColors(
  background: string,
  { depth, onMuted }: ActivityPalette,
): Pick<StickerArtProps, 'numberColor' | 'outline'> {
  return isLightBackdrop(background) ? { numberColor: depth, outline: onMuted } : { outline: depth };
}
