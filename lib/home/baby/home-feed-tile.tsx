/*
 * Draws the home tile for feeds and, over it, the tip for a first feed. The last feed, a running
 * side timer, the summary of the day and the reminder setting are joined into one state, which
 * `feedTexts` turns into props for the tile.
 */
import { View } from 'react-native';

import type { DaySummary } from '@/data/entry/day-summary';
import type { Entry } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import type { SideTimer } from '@/tracking/feed/combined-draft';

import { openScreen } from '@/ui/kit/open-screen';
import { feedTexts } from './home-feed-texts';
import { FirstSleepTip } from './home-first-sleep-tip';
import { HomeTile } from './home-tile';

interface HomeFeedTileProps {
  babyName: string;
  lastFeed: Entry<'feed'> | null;
  sideTimer: SideTimer | null;
  today: DaySummary;
  now: number;
  readOnly: boolean;
}

/** The running or the last feed. It opens the form of a feed, where a running one goes on. */
export function HomeFeedTile({ babyName, lastFeed, sideTimer, today, now, readOnly }: HomeFeedTileProps) {
  const { t } = useTranslation();
  const { formatters, feedReminderHours } = useSettings();
  // The reminder hours come from the settings, the rest from the parent; `now` goes to `feedTexts`
  // apart from them.
  const state = { lastFeed, sideTimer, today, reminderHours: feedReminderHours };
  // `sleeping` means "already logged" to the tip, so here it is true once there is a last feed.
  // Without a press handler and a tip, a read-only home has no way from here to the form.
  return (
    <View>
      <HomeTile
        kind="feed"
        {...feedTexts(state, now, t, formatters)}
        onPress={readOnly ? undefined : () => openScreen('/entry/feed')}
      />
      {!readOnly && <FirstSleepTip above at="feed" name={babyName} sleeping={lastFeed !== null} />}
    </View>
  );
}
