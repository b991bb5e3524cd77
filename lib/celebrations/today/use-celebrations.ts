import { useEffect, useEffectEvent } from 'react';

import { useBaby, useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { onForeground } from '@/platform/app/on-foreground';
import { takeTurns } from '@/platform/runtime/take-turns';
import { useScreenFocus } from '@/platform/screen/screen-focus';
import { useSync } from '@/sync/sync-context';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';
import { openScreen } from '@/ui/kit/open-screen';
import { isNight } from '@/ui/theme/night';
import { useThemeContext } from '@/ui/theme/theme-context';

import { setIconOfTheDay } from './icon-of-the-day';
import { lookAtSeen } from './seen';

/** Who only passes through the home is left in peace. */
const DELAY = 800;

/** So that the icon is that of the latest check. */
const inTurn = takeTurns();

/**
 * For the home: a moment after it comes to the front, it opens the day's first celebration that wasn't seen yet. Who comes
 * back to the app, perhaps on another day, comes to the home again.
 */
export function useCelebrations(): void {
  const baby = useBaby();
  const { db } = useData();
  const { nightHours } = useThemeContext();
  const { language } = useTranslation();
  const { isFocused } = useScreenFocus();
  const { newsHeard } = useSync();
  const focused = useScreenFocused();
  // Every write brings the profiles anew, and is no reason to count the diary again.
  const grounds = JSON.stringify([baby.id, baby.birthDate, baby.gestationWeeks, baby.pregnancy, nightHours]);

  // Another phone may have told of a loss since this one was last open.
  const hearNews = useEffectEvent(newsHeard);
  const check = useEffectEvent(async (isWanted: () => boolean) => {
    if (!isWanted()) return;
    // With all that it counts: more than a start should wait for.
    const { checkToday } = await import('./check-today');
    const now = new Date();
    const look = { now, lang: language, night: isNight(now, nightHours), seen: lookAtSeen };
    const { celebration, icon } = await checkToday(db.background, baby, look);
    setIconOfTheDay(icon);
    if (!celebration || !isWanted() || !isFocused()) return;
    openScreen({ pathname: '/celebrate', params: { ...celebration, baby: baby.id } });
  });

  useEffect(() => {
    if (!focused) return;
    let wanted = true;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const look = () => {
      timer = undefined;
      // One that fails is made up for at the next return.
      hearNews()
        .then(() => inTurn(() => check(() => wanted)))
        .catch(() => undefined);
    };
    const arrive = () => {
      timer ??= setTimeout(look, DELAY);
    };
    arrive();
    const returns = onForeground(arrive);
    return () => {
      wanted = false;
      clearTimeout(timer);
      returns.remove();
    };
  }, [focused, db, grounds]);
}
