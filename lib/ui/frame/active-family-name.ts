import { createContext } from 'react';

/** The name of the family whose diary is shown; none until it is known. Family sharing provides it. */
export const ActiveFamilyName = createContext<string | null>(null);
