/*
 * Keeps the error views of a form together with its scroll offset, and scrolls to the topmost of
 * them when none is wholly visible. The set and the offset change without a render; the offset is
 * as fresh as the last `onScroll`.
 */
import { useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance, ViewInstance } from 'react-native';

export type ErrorGuide = ReturnType<typeof useErrorGuide>;

/** Leads to the first error of a form when none of them is in sight: a press on Save would seem to do nothing. */
export function useErrorGuide() {
  const scroller = useRef<ScrollViewInstance>(null);
  const offset = useRef(0);
  const [errors] = useState(() => new Set<ViewInstance>());

  function watchError(error: ViewInstance) {
    errors.add(error);
    return () => void errors.delete(error);
  }

  async function leadToError(among: readonly ViewInstance[] = [...errors]) {
    if (!scroller.current || among.length === 0) return;
    const window = await placeOf(scroller.current);
    const places = await Promise.all(among.map(placeOf));
    if (places.some(({ top, bottom }) => top >= window.top && bottom <= window.bottom)) return;
    const first = Math.min(...places.map(({ top }) => top));
    // Measured places are relative to the window, so the offset turns them into content positions:
    // offset 500, error at 50, scroller from 100 to 700 give 500 + 50 - 400 = 150, which centres
    // the error's top.
    scroller.current?.scrollTo({ y: offset.current + first - (window.top + window.bottom) / 2 });
  }

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    offset.current = nativeEvent.contentOffset.y;
  }

  return { scroller, onScroll, watchError, leadToError };
}

function placeOf(view: ViewInstance | ScrollViewInstance): Promise<{ top: number; bottom: number }> {
  return new Promise((resolve) =>
    view.measureInWindow((_x, y, _width, height) => resolve({ top: y, bottom: y + height })),
  );
}
