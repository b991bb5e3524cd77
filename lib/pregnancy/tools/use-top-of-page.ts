import { useEffect } from 'react';

import { type ErrorGuide, useErrorGuide } from '@/ui/frame/use-error-guide';

/** The `guide` of a screen that goes back to its top with each new page: from the foot of a long one, a short one would seem empty. */
export function useTopOfPage(page: number | string): ErrorGuide {
  const guide = useErrorGuide();
  const { scroller } = guide;
  useEffect(() => void scroller.current?.scrollTo({ y: 0 }), [scroller, page]);
  return guide;
}
