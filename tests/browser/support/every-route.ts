/** For the two tests that open every screen: in a browser, and on the phone's code. Both run from the project's root. */
import { globSync } from 'node:fs';

import type { EntryContent } from '@/data/entry';

/** What a route needs to stay open. A name in its brackets goes into the path, every other into the query. */
const PARAMETERS: Record<string, Record<string, string>> = {
  '/food/[id]': { id: 'banana' },
  '/invitar/[code]': { code: 'ABC' },
  '/invite/[code]': { code: 'ABC' },
  '/photos': { entry: 'first-smile' },
};

/** The entries that those parameters name. Both tests put them into the diary. */
export const NAMED_ENTRIES: readonly (EntryContent & { id: string })[] = [
  { id: 'first-smile', kind: 'firsts', data: { title: 'First smile' } },
];

/** They lead home whoever has a diary. */
const HOMEWARD = ['/welcome', '/+not-found'];

export interface RouteVisit {
  address: string;
  /** Where a parent with a born baby is afterwards. */
  endsAt: string;
}

/** One for each screen in the folder, so that none can be forgotten. */
export function everyRoute(): RouteVisit[] {
  return globSync('**/*.tsx', { cwd: 'routes' })
    .filter((file) => !file.endsWith('_layout.tsx'))
    .map((file) => `/${file}`.replace('/(tabs)', '').replace(/(\/index)?\.tsx$/, '') || '/')
    .sort()
    .map(visitOf);
}

function visitOf(route: string): RouteVisit {
  const query = new URLSearchParams(PARAMETERS[route]);
  const path = route.replace(/\[(\w+)\]/g, (_, name: string) => {
    const value = query.get(name);
    if (!value) throw new Error(`${route} has no parameters in the table`);
    query.delete(name);
    return value;
  });
  return {
    address: query.size > 0 ? `${path}?${query}` : path,
    endsAt: HOMEWARD.includes(route) ? '/' : path,
  };
}
