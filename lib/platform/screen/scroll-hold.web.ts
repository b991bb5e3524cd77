import { useEffect, useEffectEvent } from 'react';

/** Browsers ask this of a listener that was there before the finger touched the screen. */
export function useScrollHold(dragging: boolean): void {
  const hold = useEffectEvent((event: TouchEvent) => {
    if (dragging && event.cancelable) event.preventDefault();
  });

  useEffect(() => {
    const listener = (event: TouchEvent) => hold(event);
    document.addEventListener('touchmove', listener, { passive: false });
    return () => document.removeEventListener('touchmove', listener);
  }, []);
}
