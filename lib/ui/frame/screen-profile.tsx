import { NavigationContext } from 'expo-router/react-navigation';
import { createContext, type ReactNode, use, useEffect, useState } from 'react';

import { ScreenBaby, useBaby, useData } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { useScreenFocus } from '@/platform/screen/screen-focus';

import { CloseMissing } from './close-missing';
import { useScreenFocused } from './use-screen-focused';

/** Runs a task that ends the screen's profile, or its stage, and then leaves in a way of its own. It tells whether it did. */
export type Leave = (task: () => Promise<boolean>) => Promise<void>;

interface Belonging {
  leave: Leave;
  belongTo(babyId: string): void;
  /** Whose the screen is over which this one came up. */
  beneath?: string;
}

const Context = createContext<Belonging>({
  leave: async (task) => void (await task()),
  belongTo: () => undefined,
});

/** Of the screen in front, if it is about a child. */
let front: { profile: string } | undefined;

/** Whose screen is in front: none when that is a tab, or about nobody. */
export function profileInFront(): string | undefined {
  return front?.profile;
}

interface ScreenProfileProps {
  /** The profile that the address names. Without one it is that of the screen beneath, or whom the tabs show. */
  named?: string;
  /** About no child. */
  anybody?: boolean;
  /** About a closed pregnancy, which the address names. */
  closed?: boolean;
  /** Makes no sense before the birth. */
  bornOnly?: boolean;
  children: ReactNode;
}

/**
 * Around every screen over the tabs: it belongs to one profile for as long as it is open, and closes with it. What opens
 * over it is for the same child. The tabs go on with whom the user has chosen, whatever was open meanwhile.
 */
export function ScreenProfile({
  named,
  anybody = false,
  closed = false,
  bornOnly = false,
  children,
}: ScreenProfileProps) {
  const { archivedBabies, babies, chosenBaby, loading } = useData();
  const { subscribe } = useScreenFocus();
  const focused = useScreenFocused();
  const navigation = use(NavigationContext);
  const [beneath] = useState(profileInFront);
  const [ownerId, belongTo] = useState(named ?? beneath);
  /** Whose the screen was, as it was: that is what it shows while it leaves. */
  const [left, setLeft] = useState<Baby | null>(null);
  if (!ownerId && chosenBaby && !anybody) belongTo(chosenBaby.id);

  const owner = (!anybody && (closed ? archivedBabies : babies).find(({ id }) => id === ownerId)) || null;
  const missing = !anybody && !left && !loading && (!owner || (bornOnly && isExpecting(owner.pregnancy)));

  const profile = focused && !closed ? owner?.id : undefined;
  useEffect(() => {
    if (!profile) return;
    const mine = { profile };
    front = mine;
    return () => {
      if (front === mine) front = undefined;
    };
  }, [profile]);

  const unnamed = profile !== chosenBaby?.id && profile !== named ? profile : undefined;
  // A browser that loads the page again, or goes forward to it, knows only the address.
  useEffect(() => {
    if (unnamed) navigation?.setParams({ baby: unnamed });
  }, [unnamed, navigation]);

  // A screen came up while this one was leaving.
  useEffect(
    () =>
      subscribe((inFront) => {
        if (inFront) setLeft(null);
      }),
    [subscribe],
  );

  const leave: Leave = async (task) => {
    setLeft(owner);
    const hasLeft = await task().catch((error: unknown) => {
      setLeft(null);
      throw error;
    });
    if (!hasLeft) setLeft(null);
  };

  if (missing) return <CloseMissing />;
  if (!anybody && !owner && !left) return null;
  return (
    <Context value={{ leave, belongTo, beneath }}>
      <ScreenBaby value={left ?? owner}>{children}</ScreenBaby>
    </Context>
  );
}

/** For a press that ends the profile or its stage. Its screen closes by itself then, and must not be closed once more. */
export function useLeave(): Leave {
  return use(Context).leave;
}

/**
 * Whose the screen is over which this one came up. The first time that a route is opened, its own code may come when
 * none is in front any more.
 */
export function useProfileBeneath(): string | undefined {
  return use(Context).beneath;
}

/**
 * For a screen that was opened by the `id` of something: it belongs to whose that is, whomever the tabs show. True
 * once it does.
 */
export function useBelongsTo(babyId: string | undefined): boolean {
  const { belongTo } = use(Context);
  const baby = useBaby();
  useEffect(() => {
    if (babyId) belongTo(babyId);
  }, [babyId, belongTo]);
  return !babyId || baby.id === babyId;
}
