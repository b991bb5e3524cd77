import { createContext, useContext } from 'react';

/**
 * Whether the fields inside can only be read. Each field holds itself back, because an area that lets no touch
 * through still lets keyboards and screen readers in.
 */
export const FieldLock = createContext(false);

const DIMMED = { opacity: 0.45 };

export function useFieldLocked(): boolean {
  return useContext(FieldLock);
}

/** The look of a control that can't be changed here; nothing elsewhere. */
export function useFieldDim(): typeof DIMMED | undefined {
  return useFieldLocked() ? DIMMED : undefined;
}
