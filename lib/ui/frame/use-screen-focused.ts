import { useEffect, useState } from 'react';

import { useScreenFocus } from '@/platform/screen/screen-focus';

/** Whether the screen is the one in front. Known once it is drawn: while it is, the router may be ahead of it. */
export function useScreenFocused(): boolean {
  const { subscribe, isFocused } = useScreenFocus();
  const [focused, setFocused] = useState(false);

  useEffect(() => {
    const follow = (now: boolean) => setFocused(now);
    follow(isFocused());
    return subscribe(follow);
  }, [subscribe, isFocused]);

  return focused;
}
