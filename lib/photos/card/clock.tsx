import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';

import { useCard } from '@/studio/frame/card-context';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';

import { AT_REST, type Times } from './timeline';

const SHORTEST_STEP = 30;

const TimesContext = createContext(AT_REST);

/** The card's times. The loop stands at 0 while the look holds that group still. */
export function useTimes(group?: string): Times {
  const { ms, loop } = useContext(TimesContext);
  const { still } = useCard().look;
  return { ms, loop: group && still?.includes(group) ? 0 : loop };
}

/**
 * Tells the time to what is inside, from 0 again with each `replay`. Only what asks for it is drawn again. An export
 * holds it; under a finger and on a hidden screen it rests, and afterwards goes on from the present.
 */
export function Clock({ replay, children }: { replay: number; children: ReactNode }) {
  const { takeover, handling } = useCard();
  const reduced = useReducedMotion();
  const ticking = useScreenFocused() && !reduced && !takeover;
  const began = useRef<{ replay: number; at: number }>(undefined);
  const [shown, setShown] = useState({ replay, ms: 0 });

  useEffect(() => {
    if (!ticking) return;
    let drawnAt = -Infinity;
    let frame = requestAnimationFrame(function tick(now) {
      frame = requestAnimationFrame(tick);
      if (began.current?.replay !== replay) began.current = { replay, at: now };
      if (handling.dragging.get() || now - drawnAt <= SHORTEST_STEP) return;
      drawnAt = now;
      setShown({ replay, ms: now - began.current.at });
    });
    return () => cancelAnimationFrame(frame);
  }, [ticking, replay, handling]);

  const running = shown.replay === replay ? shown.ms : 0;
  const time = takeover ? takeover.time : reduced ? null : running;
  return <TimesContext value={time === null ? AT_REST : { ms: time, loop: time }}>{children}</TimesContext>;
}
