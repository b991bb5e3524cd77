import { useEffect, useRef, useState } from 'react';

/** Long enough to see the answer marked. */
const PAUSE = 250;

/** The step on show, for questions that lead on by themselves once they are answered. */
export function useSteps() {
  const [index, setIndex] = useState(0);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);

  /** Not when the user has gone elsewhere meanwhile. */
  function leadOnFrom(answered: number) {
    clearTimeout(pause.current);
    pause.current = setTimeout(() => setIndex((shown) => (shown === answered ? shown + 1 : shown)), PAUSE);
  }

  return { index, setIndex, leadOnFrom };
}
