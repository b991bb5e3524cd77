import { type Href, router, useLocalSearchParams } from 'expo-router';
import { findFocusedRoute, useNavigationState } from 'expo-router/react-navigation';
import { useEffect, useEffectEvent } from 'react';

import { useData } from '@/data/diary/data-context';
import { closeSheet } from '@/ui/frame/close-sheet';
import { useProfileBeneath } from '@/ui/frame/screen-profile';

/**
 * Where notifications and the home-screen widget lead: on to the screen `to`, with the profile that they name. What is
 * open for another child stays as it is.
 */
export default function ForBabyScreen() {
  const { baby = '', to = '' } = useLocalSearchParams<{ baby: string; to?: string }>();
  const { babies, loading, chooseBaby } = useData();
  const beneath = useProfileBeneath();
  const under = useNavigationState(({ routes, index }) => routes[index - 1]);

  const open = under?.state && findFocusedRoute(under.state);
  const { id, section }: { id?: string; section?: string } = open?.params ?? {};
  const forFood = section === 'food';
  /** Without an `id` it shows the timer that runs, and keeps the bottle that may be half filled. */
  const forMilk = open?.name === 'feed' && !id && !forFood;
  /** Another entry's form keeps its place, with what was typed. */
  const forAnother = !forMilk && (forFood || id !== /[?&]id=([^&]*)/.exec(to)?.[1]);

  const lead = useEffectEvent(() => {
    // About a profile that is gone there is nothing to see, and another one wasn't meant.
    if (!babies.some(({ id }) => id === baby)) return closeSheet();
    // The address may come from outside: one that begins with two slashes would lead out of the app.
    const screen = `/${to.replace(/^\/+/, '')}`;
    const named = `${screen}${screen.includes('?') ? '&' : '?'}baby=${baby}` as Href;
    if (screen === '/') {
      chooseBaby(baby);
      if (under?.name === '(tabs)') router.dismissTo('/');
      else router.replace('/');
    } else if (baby === beneath && !forAnother) {
      closeSheet();
      // The same form may be open already.
      if (!forMilk || !to.startsWith('entry/feed')) router.navigate(named);
    } else {
      router.replace(named);
    }
  });
  useEffect(() => {
    if (!loading) lead();
  }, [loading]);

  return null;
}
