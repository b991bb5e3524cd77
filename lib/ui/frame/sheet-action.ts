import { createContext, useContext, useLayoutEffect, useRef } from 'react';

export interface SheetAction {
  label: string;
  /** Awaited when it takes its time. */
  onPress: () => unknown;
}

/** Through which a form reaches the button at the bottom of its sheet. */
export const SheetActionContext = createContext<((action: SheetAction | null) => void) | null>(null);

/** Gives the button at the bottom of the sheet another label and task, for as long as the form is shown. */
export function useSheetAction(label: string, onPress: () => unknown): void {
  const setAction = useContext(SheetActionContext);
  const latest = useRef(onPress);

  useLayoutEffect(() => {
    latest.current = onPress;
  });

  // Before anything is drawn, so that the button doesn't push the form up a moment later.
  useLayoutEffect(() => {
    if (!setAction) return;
    setAction({ label, onPress: () => latest.current() });
    return () => setAction(null);
  }, [label, setAction]);
}
