import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';

import { ErrorWatcher } from './error-text';

/**
 * For the view that tells `what`: the form leads there when that changes and lies out of sight, as behind the bar or the
 * keyboard. What stood there when the form was opened is no news.
 */
export function useLeadHere(what: unknown) {
  const watcher = useContext(ErrorWatcher);
  const view = useRef<ViewInstance>(null);
  const [opened] = useState(what);

  const leadHere = useEffectEvent(() => {
    if (what !== opened && view.current) void watcher?.leadToError([view.current]);
  });
  useEffect(() => leadHere(), [what]);

  return view;
}
