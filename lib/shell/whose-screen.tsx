import type { ReactElement } from 'react';

import { ScreenProfile } from '@/ui/frame/screen-profile';

/** Folders: each of their screens belongs to a profile of its own. */
const GROUPS = ['(tabs)', 'entry', 'food', 'pregnancy'];

/** About no child. Everything else that opens over the tabs belongs to one. */
const ABOUT_NOBODY = [
  'welcome',
  'auth',
  'auth-callback',
  'email-code',
  'forgot-password',
  'reset-password',
  'family',
  'invite/[code]',
  'invitar/[code]',
  'babies',
  'for/[baby]',
  'reminders',
  'sounds',
  'privacy',
  'terms',
  'preview',
  '+not-found',
];

/** With `new` in their address they add a profile. */
const ADDS_ONE = ['baby', 'pregnancy/setup'];

/** With an `id` in its address it is about a closed pregnancy. */
const DELETES_CLOSED = 'pregnancy/delete';

/** Makes no sense before the birth. */
const BORN_ONLY =
  /^(celebrations|checkups|milestones|monthly|album|teeth|brushing|growth|stash|food|firsts|play|activities|day-card)\b/;

interface LaidOut {
  route: { name: string; params?: object };
  children: ReactElement;
}

/** For a stack's `screenLayout`. Screens of a folder are named without it. */
export function whoseScreen(folder = '') {
  return function WhoseScreen({ route, children }: LaidOut) {
    if (!folder && GROUPS.includes(route.name)) return children;
    const path = folder + route.name;
    const params: Record<string, string | undefined> = { ...route.params };
    const closed = path === DELETES_CLOSED ? params.id : undefined;
    return (
      <ScreenProfile
        named={closed ?? params.baby}
        closed={Boolean(closed)}
        anybody={ABOUT_NOBODY.includes(path) || (ADDS_ONE.includes(path) && Boolean(params.new))}
        bornOnly={BORN_ONLY.test(path)}
      >
        {children}
      </ScreenProfile>
    );
  };
}
