import { type CSSProperties, type UIEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';

import type { WheelListProps } from './wheel-list-types';
import { WheelNumber } from './wheel-number';
import { COPIES, ROW_HEIGHT, valueOfRow } from './wheel-rows';

/** The browser's own scroll snap brings the rows to rest. */
export function WheelList({ ref, count, startOffset, offset, onScroll, onRest, onPressRow }: WheelListProps) {
  const list = useRef<HTMLDivElement>(null);

  function scrollTo(top: number, animated: boolean) {
    list.current?.scrollTo({ top, behavior: animated ? 'smooth' : 'instant' });
    if (!animated) offset.setValue(top);
  }

  function scrolled(event: UIEvent<HTMLElement>) {
    const { scrollTop } = event.currentTarget;
    offset.setValue(scrollTop);
    onScroll(scrollTop);
  }

  useImperativeHandle(ref, () => ({ scrollTo }));
  useLayoutEffect(() => {
    list.current?.scrollTo({ top: startOffset, behavior: 'instant' });
    // Only where it starts; afterwards it is told where to go.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);

  return (
    <div
      ref={list}
      // The slider around it is what keys and screen readers turn.
      aria-hidden
      tabIndex={-1}
      onScroll={scrolled}
      // eslint-disable-next-line react/no-unknown-property -- the rule doesn't know it yet
      onScrollEnd={(event) => onRest(event.currentTarget.scrollTop)}
      style={LIST}
    >
      {Array.from({ length: COPIES * count }, (_, row) => (
        <div key={row} onClick={() => onPressRow(row)} style={ROW}>
          <WheelNumber value={valueOfRow(row, count)} faint />
        </div>
      ))}
    </div>
  );
}

const LIST: CSSProperties = {
  height: '100%',
  overflowY: 'scroll',
  overscrollBehavior: 'contain',
  scrollSnapType: 'y mandatory',
  scrollbarWidth: 'none',
  paddingBlock: ROW_HEIGHT,
  boxSizing: 'border-box',
  userSelect: 'none',
  outline: 'none',
};
const ROW: CSSProperties = { scrollSnapAlign: 'center', cursor: 'pointer' };
