import { useState } from 'react';

import { foldName } from './fold-name';
import { filterNames, type NameSex } from './name-filter';
import type { SheetFilters } from './name-filter-sheet';
import { NAMES } from './names-catalog';

const PAGE = 60;

export interface Browsing {
  choice: NameSex | 'mine';
  search: string;
  letter: string;
  filters: SheetFilters;
}

/** What the user is looking for, and the names that fit. Apart from the votes, so that a heart searches nothing again. */
export function useBrowsing(firstChoice: NameSex) {
  const [browsing, setBrowsing] = useState<Browsing>({
    choice: firstChoice,
    search: '',
    letter: 'A',
    filters: {},
  });
  const [shown, setShown] = useState(PAGE);
  const { choice, search, letter, filters } = browsing;
  const found =
    choice === 'mine' ? [] : filterNames(NAMES, { ...filters, sex: choice, letter, query: search });

  return {
    ...browsing,
    searching: foldName(search) !== '',
    found,
    shown,
    browse(change: Partial<Browsing>) {
      setBrowsing((before) => ({ ...before, ...change }));
      setShown(PAGE);
    },
    showMore: () => setShown((before) => before + PAGE),
  };
}
