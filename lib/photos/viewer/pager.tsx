/*
 * Keeps the parent's `page` and a horizontal scroll view in step, in both directions. A swipe is
 * reported through `follow` and `onPage`; a press comes in through `turnTo`, which reports the
 * page at once and then scrolls there. `bound` stops the two from fighting, since scroll events on
 * the way to a pressed page would otherwise report the pages in between. The scroll view is
 * mounted only after a layout has given a width, which the offsets depend on.
 */
import { type ComponentRef, type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type NativeScrollEvent, ScrollView, StyleSheet, View } from 'react-native';

import { times } from '@/studio/drawings/lists';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';

export interface PagerHandle {
  turnTo(page: number): void;
}

interface PagerProps {
  ref: Ref<PagerHandle>;
  count: number;
  page: number;
  onPage: (page: number) => void;
  renderPage: (page: number) => ReactNode;
}

/** Pages side by side, of which only the one that is shown and its neighbours are drawn. */
export function Pager({ ref, count, page, onPage, renderPage }: PagerProps) {
  const reduced = useReducedMotion();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  /** Where a press is taking it: the pages that pass on the way don't count. */
  const bound = useRef<number | null>(null);

  function scrollTo(wanted: number, animated: boolean) {
    scroller.current?.scrollTo({ x: wanted * width, animated });
  }

  useImperativeHandle(ref, () => ({
    turnTo(wanted) {
      // A turn to the page already shown would set a target without any scrolling to reach it.
      if (wanted === page) return;
      // Set before the scrolling starts, so that its first events already find the target.
      bound.current = wanted;
      onPage(wanted);
      scrollTo(wanted, !reduced);
    },
  }));

  function follow({ nativeEvent }: { nativeEvent: NativeScrollEvent }) {
    // The nearer page wins: at a width of 400 an offset of 190 gives page 0, and 210 gives page 1.
    const reached = Math.round(nativeEvent.contentOffset.x / width);
    // Arrival clears the target, and the next line then reports that page. On the way from 0 to 3,
    // pages 1 and 2 match neither test and go unreported.
    if (reached === bound.current) bound.current = null;
    if (bound.current === null) onPage(reached);
  }

  // Undrawn pages keep a wrapper of full size, so page `n` stays at `n * width`. A change in
  // content size, the first one included, jumps to the current page without animation; this is how
  // it opens on a later page and holds its place when the width changes.
  return (
    <View
      // A browser lays out a screen that is covered at no size.
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setSize(layout)}
      style={styles.pager}
    >
      {width > 0 && (
        <ScrollView
          ref={scroller}
          tabIndex={0}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={100}
          onScroll={follow}
          onMomentumScrollEnd={follow}
          onTouchStart={() => {
            // A finger takes over from the press. With the target kept, a swipe that ends on
            // another page would not be reported.
            bound.current = null;
          }}
          onContentSizeChange={() => scrollTo(page, false)}
          style={StyleSheet.absoluteFill}
        >
          {times(count, (index) => (
            <View key={index} aria-hidden={index !== page} style={{ width, height }}>
              {Math.abs(index - page) <= 1 && renderPage(index)}
            </View>
          ))}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pager: { flex: 1, minHeight: 200 },
});
