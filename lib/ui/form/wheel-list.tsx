/*
 * Scrolls several copies of the values natively and tells the wheel where the list is, when it has
 * stopped and which row was pressed. The scroll position goes two ways: into the animated
 * `offset`, and as a plain number to `onScroll`. A rest is reported either at the end of a fling
 * or, if none follows the release, after a short delay; both ways share one timer.
 */
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, type ScrollEvent, type ScrollViewInstance, StyleSheet, View } from 'react-native';

import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { Pressable } from '@/platform/screen/pressable';

import type { WheelListProps } from './wheel-list-types';
import { WheelNumber } from './wheel-number';
import { COPIES, ROW_HEIGHT, valueOfRow } from './wheel-rows';

/** How long a released list may take to start a fling before it counts as at rest. */
const SETTLE_DELAY = 60;

const offsetOf = (event: ScrollEvent) => event.nativeEvent.contentOffset.y;

export function WheelList({ ref, count, startOffset, offset, onScroll, onRest, onPressRow }: WheelListProps) {
  const list = useRef<ScrollViewInstance>(null);
  // Only the first one: a new one would move the list under the finger.
  const [contentOffset] = useState({ x: 0, y: startOffset });
  // The pending report of a rest; at most one is waiting at a time.
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);

  const scrollTo = (y: number, animated: boolean) => list.current?.scrollTo({ y, animated });
  useImperativeHandle(ref, () => ({ scrollTo }));
  // Without this, a list that is taken away just after a release would still report a rest.
  useEffect(() => () => clearTimeout(settling.current), []);

  // A new drag or a fling that starts within the delay means that the release was no rest.
  function keepMoving() {
    clearTimeout(settling.current);
  }

  // A release without a fling brings no momentum event, so the offset of the release itself is
  // reported after the delay.
  function restSoon(event: ScrollEvent) {
    const released = offsetOf(event);
    clearTimeout(settling.current);
    settling.current = setTimeout(() => onRest(released), SETTLE_DELAY);
  }

  function rest(event: ScrollEvent) {
    clearTimeout(settling.current);
    onRest(offsetOf(event));
  }

  return (
    <Animated.ScrollView
      ref={list}
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      importantForAccessibility="no-hide-descendants"
      showsVerticalScrollIndicator={false}
      snapToInterval={ROW_HEIGHT}
      decelerationRate="fast"
      scrollEventThrottle={16}
      contentOffset={contentOffset}
      contentContainerStyle={styles.content}
      onLayout={() => scrollTo(startOffset, false)}
      onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
        useNativeDriver: NATIVE_DRIVER,
        listener: (event: ScrollEvent) => onScroll(offsetOf(event)),
      })}
      onScrollBeginDrag={keepMoving}
      onScrollEndDrag={restSoon}
      onMomentumScrollBegin={keepMoving}
      onMomentumScrollEnd={rest}
    >
      {/* One touch area for all rows: hundreds would hold up the sheet. */}
      <Pressable onPress={({ nativeEvent }) => onPressRow(Math.floor(nativeEvent.locationY / ROW_HEIGHT))}>
        <View style={styles.rows}>
          {Array.from({ length: COPIES * count }, (_, row) => (
            <WheelNumber key={row} value={valueOfRow(row, count)} faint />
          ))}
        </View>
      </Pressable>
    </Animated.ScrollView>
  );
}

/**
 * The padding of one row puts row 0 into the band at offset 0, and so row 71 at 71 × 48 = 3408.
 * The rows take no touches, so a press is measured from the top of the whole touch area: 3420 / 48
 * = 71.25 is row 71.
 */
const styles = StyleSheet.create({
  content: { paddingVertical: ROW_HEIGHT },
  rows: { pointerEvents: 'none' },
});
