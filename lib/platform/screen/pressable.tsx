import { type ComponentProps, useId } from 'react';
import { Pressable as PlainPressable } from 'react-native';

import { hearPress } from './double-press';

/** Whatever can be pressed: it isn't by a double press that was meant for what stood there before. */
export function Pressable({ onPress, ...pressable }: ComponentProps<typeof PlainPressable>) {
  const id = useId();
  return <PlainPressable {...pressable} onPress={onPress && ((event) => hearPress(id, event, onPress))} />;
}
