import { useRef } from 'react';
import { type PanGesture, usePanGesture } from 'react-native-gesture-handler';

import { closeSheet } from './close-sheet';

const CLAIMED_AFTER = 12;
const CLOSES_AFTER = 80;
/** How much further down than aside the finger has to go. */
const STEEPNESS = 2;

/**
 * The downward swipe that closes a screen, for a `GestureDetector` around its header. The screen doesn't follow the
 * finger: only where it is let go counts.
 */
export function useSwipeToClose(onClose: () => void = closeSheet): PanGesture {
  const start = useRef({ x: 0, y: 0 });
  return usePanGesture({
    activeOffsetY: CLAIMED_AFTER,
    disableReanimated: true,
    onBegin: ({ absoluteX: x, absoluteY: y }) => {
      start.current = { x, y };
    },
    onDeactivate: ({ absoluteX: x, absoluteY: y, canceled }) => {
      const down = y - start.current.y;
      const aside = Math.abs(x - start.current.x);
      if (!canceled && down > CLOSES_AFTER && down > STEEPNESS * aside) onClose();
    },
  });
}
