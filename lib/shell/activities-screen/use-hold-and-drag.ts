import { type PanGesture, type PanGestureConfig, usePanGesture } from 'react-native-gesture-handler';

const HOLD = 300;
/** A finger that moves further before the time is up scrolls the list. */
const STILL = 8;

interface HoldAndDrag {
  onTake: () => void;
  /** How far the finger is from where it took the thing. */
  onDrag: (offset: number) => void;
  /** Also when the touch is taken away. */
  onDrop: (offset: number) => void;
}

/** The touch that first holds something and then drags it up or down. */
export function useHoldAndDrag({ onTake, onDrag, onDrop }: HoldAndDrag): PanGesture {
  // Browsers are told here that a list scrolls until then: the gesture forgets what its detector says of it.
  const config: PanGestureConfig & { touchAction: string } = {
    activateAfterLongPress: HOLD,
    failOffsetY: [-STILL, STILL],
    touchAction: 'pan-y',
    disableReanimated: true,
    onActivate: onTake,
    onUpdate: ({ translationY }) => onDrag(translationY),
    onDeactivate: ({ translationY }) => onDrop(translationY),
  };
  return usePanGesture(config);
}
