import { useEffect } from 'react';

import { useBaby } from '@/data/diary/data-context';
import { useLaterQuery } from '@/data/diary/live-query';
import { dueDateOf, gestationalAge, isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { countEntries } from '@/data/records/entries';
import { useMinute } from '@/ui/kit/use-minute';
import { isNight } from '@/ui/theme/night';
import { useThemeContext } from '@/ui/theme/theme-context';

import { monthsOld } from '../months-old';
import { markDone, markShown, useDiscoverStore } from './discover-store';
import { DiscoverTip } from './discover-tip';
import { MIN_ENTRIES, stepToSuggest } from './step-to-suggest';

/** Now and then, a feature that wasn't tried yet. It keeps quiet at night, and while the parent is `busy`. */
export function DiscoverCard({ busy }: { busy: boolean }) {
  const baby = useBaby();
  const { nightHours } = useThemeContext();
  const record = useDiscoverStore();
  const entries = useLaterQuery((db) => countEntries(db, baby.id, MIN_ENTRIES), [baby.id]);
  const now = useMinute();

  const date = new Date(now);
  const suggestion =
    record && entries !== undefined
      ? stepToSuggest({
          ...record,
          entries,
          ageMonths: monthsOld(baby, date),
          pregnancyWeeks: weeksPregnant(baby, date),
          now,
          busy: busy || isNight(date, nightHours),
        })
      : null;

  // Also by the clock: an app that slept through the days between wakes up with the same step, in a new turn.
  const stepId = suggestion?.step.id;
  useEffect(() => {
    if (stepId) void markShown(stepId, now);
  }, [stepId, now]);

  return suggestion && <DiscoverTip {...suggestion} onDismiss={() => void markDone(suggestion.step.id)} />;
}

function weeksPregnant({ pregnancy }: Baby, now: Date): number | null {
  return pregnancy && isExpecting(pregnancy) ? gestationalAge(dueDateOf(pregnancy), now).weeks : null;
}
