import { StyleSheet, View, type ViewProps } from 'react-native';

import { CLIPPED } from '@/platform/screen/clipped';

export interface Room {
  width: number;
  height: number;
}

interface CoverProps extends Pick<ViewProps, 'children' | 'onLayout' | 'style'> {
  /** What is drawn on it takes touches; the room between never does. */
  touchable?: boolean;
}

/** A layer of decoration that fills its parent and cuts off what leaves it. */
export function Cover({ touchable = false, style, ...view }: CoverProps) {
  return (
    <View
      aria-hidden
      {...view}
      style={[styles.cover, touchable ? styles.holey : styles.untouchable, style]}
    />
  );
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, ...CLIPPED },
  untouchable: { pointerEvents: 'none' },
  holey: { pointerEvents: 'box-none' },
});
