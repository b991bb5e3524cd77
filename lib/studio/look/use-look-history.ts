import { useEffect, useEffectEvent, useState } from 'react';

import { type History, redone, stepped, undone } from './history';

export interface LookHistory<Look> {
  look: Look;
  /** `change` gets the look that is current then: a photo may be picked long after it was asked for. */
  set(change: (look: Look) => Look, key?: string): void;
  canUndo: boolean;
  canRedo: boolean;
  undo(): void;
  redo(): void;
}

/** A look through its changes, for as long as the screen lives. `apply` hears of each, undone or redone ones too. */
export function useLookHistory<Look>(first: Look, apply: (look: Look) => void): LookHistory<Look> {
  const [{ look, past, future }, setHistory] = useState<History<Look>>({ look: first, past: [], future: [] });
  const touched = past.length + future.length > 0;

  const onChange = useEffectEvent(apply);
  useEffect(() => {
    if (touched) onChange(look);
  }, [touched, look]);

  return {
    look,
    set: (change, key) => setHistory((history) => stepped(history, change(history.look), key)),
    canUndo: past.length > 0,
    canRedo: future.length > 0,
    undo: () => setHistory(undone),
    redo: () => setHistory(redone),
  };
}
