import type { Ref } from 'react';
import type { Animated } from 'react-native';

export interface WheelListHandle {
  scrollTo(offset: number, animated: boolean): void;
}

export interface WheelListProps {
  ref: Ref<WheelListHandle>;
  /** How many values there are; the list holds them in all copies. */
  count: number;
  /** Where the list stands when it is laid out. */
  startOffset: number;
  /** Follows the list as it scrolls. */
  offset: Animated.Value;
  onScroll: (offset: number) => void;
  /** The list has come to rest after a scroll. */
  onRest: (offset: number) => void;
  onPressRow: (row: number) => void;
}
