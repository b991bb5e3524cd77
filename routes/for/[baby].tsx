import { type Href, router, useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

import { useData } from '@/data/diary/data-context';
import { closeSheet } from '@/ui/frame/close-sheet';
import { openScreen } from '@/ui/kit/open-screen';

/** Where reminders and the home-screen widget lead: on to the screen `to`, with the profile that they name. */
export default function ForBabyScreen() {
  const { baby = '', to = '' } = useLocalSearchParams<{ baby: string; to?: string }>();
  const { activeBaby, babies, loading, setActiveBabyId } = useData();

  const lead = useEffectEvent(() => {
    closeSheet();
    // About a profile that is gone there is nothing to see, and another one wasn't meant.
    if (!babies.some(({ id }) => id === baby)) return;
    setActiveBabyId(baby);
    // The address may come from outside: one that begins with two slashes would lead out of the app.
    const screen = `/${to.replace(/^\/+/, '')}` as Href;
    // The same form may still be open for another child, whose it stays: this one comes over it.
    if (baby !== activeBaby?.id && to.startsWith('entry/')) openScreen(screen);
    else router.navigate(screen);
  });
  useEffect(() => {
    if (!loading) lead();
  }, [loading]);

  return null;
}
