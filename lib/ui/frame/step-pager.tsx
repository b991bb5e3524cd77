import {
  Children,
  type ComponentRef,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
} from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

import { useReducedMotion } from '../kit/use-reduced-motion';

const REPORT_EVERY = 64;
/** The longest that a scroll of its own takes. */
const OWN_SCROLL = 600;

interface StepPagerProps {
  index: number;
  /** More than half of another page is seen. */
  onIndex: (index: number) => void;
  pageWidth: number;
  /** One a page. */
  children: ReactNode[];
  style?: StyleProp<ViewStyle>;
}

/**
 * Pages side by side, turned by swipes and by `index`. What the pager passes on its own way to a page is not taken
 * for a swipe; a real one always counts.
 */
export function StepPager({ index, onIndex, pageWidth, children, style }: StepPagerProps) {
  const reducedMotion = useReducedMotion();
  const view = useRef<ComponentRef<typeof ScrollView>>(null);
  const offset = useRef(0);
  /** The page that the pager and its caller agree on. */
  const page = useRef<number | null>(null);
  const ownScroll = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Its last move led away from that page. */
  const straying = useRef(false);

  function report() {
    const seen = Math.round(offset.current / pageWidth);
    if (seen === page.current || seen < 0 || seen >= children.length) return;
    page.current = seen;
    onIndex(seen);
  }

  function scroll(to: number) {
    const distance = (from: number) => Math.abs(from - (page.current ?? 0) * pageWidth);
    if (to !== offset.current) straying.current = distance(to) > distance(offset.current);
    offset.current = to;
    if (distance(to) < 1) endOwnScroll();
    if (!ownScroll.current) report();
  }

  function endOwnScroll() {
    clearTimeout(ownScroll.current);
    ownScroll.current = undefined;
  }

  const turn = useEffectEvent((animated: boolean) => {
    // Of the way that this one interrupts the pager may have heard nothing yet. What is left of it is no swipe.
    const interrupts = ownScroll.current !== undefined;
    endOwnScroll();
    page.current = index;
    straying.current = false;
    const target = index * pageWidth;
    if (target === offset.current && !interrupts) return;
    // Whatever came between, in the end both agree again. A busy phone that is still on its way has not swiped.
    ownScroll.current = setTimeout(() => {
      ownScroll.current = undefined;
      if (straying.current && !interrupts) report();
      else view.current?.scrollTo({ x: target, animated: false });
    }, OWN_SCROLL);
    view.current?.scrollTo({ x: target, animated });
  });
  const follow = useEffectEvent(() => {
    if (index !== page.current) turn(!reducedMotion);
  });

  useLayoutEffect(() => turn(false), [pageWidth]);
  useEffect(() => follow(), [index]);
  useEffect(() => () => clearTimeout(ownScroll.current), []);

  return (
    <ScrollView
      ref={view}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={REPORT_EVERY}
      onScroll={(event) => scroll(event.nativeEvent.contentOffset.x)}
      onScrollBeginDrag={endOwnScroll}
      style={style}
    >
      {Children.map(children, (child, position) => (
        <View aria-hidden={position !== index} style={{ width: pageWidth }}>
          {child}
        </View>
      ))}
    </ScrollView>
  );
}
