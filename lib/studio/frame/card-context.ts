import { createContext, useContext } from 'react';

import type { Signal } from '@/platform/runtime/signal';
import type { Place, StudioLook } from '../look/look';

/** An export has the stage: the card takes no touches, and shows no corners and no guides. */
export interface Takeover {
  /** In pixels of the file. The view to capture is laid out that wide, and looks on the screen as before. */
  width: number;
  /** The instant of a video's frame; none for an image. */
  time: number | null;
}

/** What changes under a finger. As signals, so that a drag draws nothing of the card or its host again. */
export interface Handling {
  /** The id of the element that was touched last. */
  selected: Signal<string | null>;
  dragging: Signal<boolean>;
  /** The ids of the layers that are drawn now, from the back. */
  layers: Signal<readonly string[]>;
}

/** What a card knows of the frame that it stands in. */
export interface Card {
  /** As it is laid out. */
  width: number;
  height: number;
  /** How much it is shrunk on the screen. */
  scale: number;
  /** Otherwise it fills the screen, to be looked at. */
  editing: boolean;
  takeover: Takeover | null;
  look: StudioLook;
  handling: Handling;
  onPlace(id: string, place: Place): void;
  openMenu(id: string): void;
}

export const CardContext = createContext<Card | null>(null);

export function useCard(): Card {
  const card = useContext(CardContext);
  if (!card) throw new Error('A card must stand inside of a <StudioFrame>');
  return card;
}
