import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';

import { ErrorWatcher } from './error-text';

/**
 * For the view that tells `what`: the form leads there when that changes and lies out of sight, as behind the bar or the
 * keyboard. What stood there before, as when the form was opened, is no news.
 */
export function useLeadHere(what: unknown, before = what) {
  const watcher = useContext(ErrorWatcher);
  const view = useRef<ViewInstance>(null);
  const [known] = useState(before);

  const leadHere = useEffectEvent(() => {
    if (what !== known && view.current) void watcher?.leadToError([view.current]);
  });
  useEffect(() => leadHere(), [what]);

  return view;
}
