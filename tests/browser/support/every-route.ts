/** For the two tests that open every screen: in a browser, and on the phone's code. Both run from the project's root. */
import { globSync } from 'node:fs';

import type { EntryContent } from '@/data/entry/entry';
import type { PregnancyRecord } from '@/data/records/baby';

/** What a route needs to stay open. A name in its brackets goes into the path, every other into the query. */
const PARAMETERS: Record<string, Record<string, string>> = {
  '/celebrate': { kind: 'month', value: '6' },
  '/entry/pregnancy': { id: 'week-20' },
  '/food/[id]': { id: 'banana' },
  '/for/[baby]': { baby: 'nobody' },
  '/invitar/[code]': { code: 'ABC' },
  '/invite/[code]': { code: 'ABC' },
  '/photos': { entry: 'week-20' },
  '/pregnancy/setup': { new: '1' },
  '/share-photo': { entry: 'week-20' },
};

/** The entries that those parameters name. Both tests put them into the diary. */
export const NAMED_ENTRIES: readonly (EntryContent & { id: string })[] = [
  { id: 'week-20', kind: 'pregnancy', data: { type: 'belly', week: 20 } },
];

/** One grey pixel, whose name is its address. */
export const NAMED_PHOTO = {
  entryId: 'week-20',
  localName: 'data:image/gif;base64,R0lGODlhAQABAIAAAMLCwgAAACH5BAAAAAAALAAAAAABAAEAAAICRAEAOw==',
};

/** Of the born baby in both tests, so that the pregnancy's tools stay open. */
export function pastPregnancy(birth: Date): PregnancyRecord {
  return { dueDate: birth.toISOString().slice(0, 10), bornAt: birth.toISOString() };
}

/** They lead home whoever has a born baby. */
const HOMEWARD = [
  '/welcome',
  '/+not-found',
  '/for/[baby]',
  '/pregnancy/born',
  '/pregnancy/close',
  '/pregnancy/delete',
  '/pregnancy/movements',
];

/** They lead to signing in whoever hasn't. */
const FOR_MEMBERS = ['/family', '/auth-callback', '/invite/[code]', '/invitar/[code]'];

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
    endsAt: HOMEWARD.includes(route) ? '/' : FOR_MEMBERS.includes(route) ? '/auth' : path,
  };
}
