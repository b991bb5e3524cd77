/*
 * Puts the home tab together from one read of the diary, which is handed down to the tiles, and a
 * clock that ticks by the minute. Until the diary is there, or while a first sync has brought
 * nothing yet, a placeholder stands in for the tiles. Logging starts from the dock or the sleep
 * tile and goes through `quickLog`; a sleep takes a detour over the picker, whose answer is what
 * gets saved. The height of the floating dock is measured and fed back into the padding of the
 * list and the place of the toasts.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { summarizeDay } from '@/data/entry/day-summary';
import { type BabyActivityKind, QUICK_LOG_KINDS } from '@/data/entry/entry';
import { isRunning } from '@/data/entry/timer-measures';
import type { Baby } from '@/data/records/baby';
import { addDays, startOfDay } from '@/data/time/dates';
import { formatAge } from '@/data/time/format-time';
import { DiscoverCard } from '@/guide/discover/discover-card';
import { TipCard } from '@/guide/tips/tip-card';
import { useUnshared } from '@/health/profile/use-unshared';
import { BatteryBanner } from '@/home/banners/battery-banner';
import { UpdateBanner } from '@/home/banners/update-banner';
import { useSettings } from '@/settings/settings';
import { ALWAYS_VISIBLE } from '@/settings/settings-fields';
import { useSync } from '@/sync/sync-context';
import { useCombinedDraft } from '@/tracking/feed/combined-draft';
import { SoundDock } from '@/tracking/sounds/sound-dock';
import { FloatingBar } from '@/ui/frame/floating-bar';
import { HomeHeader } from '@/ui/frame/home-header';
import { ReadOnlyBanner } from '@/ui/frame/read-only-banner';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { openScreen } from '@/ui/kit/open-screen';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { HomeDiaperTile } from './home-diaper-tile';
import { type HomeDiary, useHomeDiary } from './home-diary';
import { HomeFeedTile } from './home-feed-tile';
import { HomeForTodayList } from './home-for-today-list';
import { useHomeLogging } from './home-logging';
import { HomePlaceholder } from './home-placeholder';
import { QuickLogDock } from './home-quick-log-dock';
import { HomeSleepPicker, type SleepQuestion } from './home-sleep-picker';
import { HomeSleepTile } from './home-sleep-tile';
import { HomeStreakPill } from './home-streak-pill';
import { HomeTodayList } from './home-today-list';

/** The home tab of a baby: how it is, what is due, and the quickest ways to log. */
export function BabyHome({ baby }: { baby: Baby }) {
  const { minTouch, space } = useTheme();
  const { readOnly } = useData();
  const { initialSyncing } = useSync();
  const { homeHidden, visibleActivities } = useSettings();
  const { logWetDiaper, confirmSleep, logWaking } = useHomeLogging(baby);
  const unshared = useUnshared(baby);
  const now = useMinute();
  // As a number it compares equal the whole day and changes only at midnight, which moves the
  // queries on to the new day.
  const dayStart = startOfDay(new Date(now)).getTime();
  const diary = useHomeDiary(baby.id, dayStart, now);
  // Holds the moment of the tap and the last sleep as it was then, so neither moves while the
  // picker is open. Null closes it.
  const [question, setQuestion] = useState<SleepQuestion | null>(null);
  // A guess until the bar reports its real height: one touch target with `space.lg` above and
  // below.
  const [dockHeight, setDockHeight] = useState(minTouch + 2 * space.lg);
  // Set by the sleep tile when its tip comes or goes. It scrolls the tile into view and lifts it
  // over the tiles that follow.
  const [tipShows, setTipShows] = useState(false);
  const [sleepTop, setSleepTop] = useState(0);
  const scroll = useRef<ScrollViewInstance>(null);
  // The bar floats over the content, so toasts have to clear the tab bar, the gap and the bar
  // together.
  useToastObstacle(useTabBarHeight() + space.md + dockHeight);

  // The tip may be there before its place is measured.
  useEffect(() => {
    // Leaves a gap above the tile, but never scrolls to a negative place: 10 less a gap of 16
    // becomes 0. When the tip goes, the list stays where it is.
    if (tipShows) scroll.current?.scrollTo({ y: Math.max(0, sleepTop - space.md) });
  }, [tipShows, sleepTop, space.md]);

  // The first activity that can be hidden but isn't gets an extra place in the dock. Where there
  // is none, the dock keeps to `QUICK_LOG_KINDS`.
  const otherKind = visibleActivities.find((kind) => !ALWAYS_VISIBLE.includes(kind));
  // The diary of a new phone is still on its way: an empty one would look lost.
  const arriving = initialSyncing && diary && isEmpty(diary);
  // Made once for both branches below, so the dock shows under the placeholder too and sounds can
  // be reached before the diary is read.
  const soundDock = !homeHidden.includes('sounds') && <SoundDock />;

  // A diaper is logged at once as a wet one, a sleep asks first, and the other kinds open their
  // form. A tap on sleep before the diary is read does nothing, since the question needs the last
  // sleep.
  function quickLog(kind: BabyActivityKind) {
    if (kind === 'diaper') void logWetDiaper();
    else if (kind !== 'sleep') openEditor(kind);
    else if (diary) setQuestion({ at: new Date(), lastSleep: diary.lastSleep });
  }

  return (
    <TopSafeArea style={styles.fill}>
      <ScrollView
        ref={scroll}
        contentContainerStyle={{
          gap: space.md,
          padding: space.md,
          paddingBottom: dockHeight + 2 * space.md + space.lg,
        }}
      >
        <HomeHeader name={baby.name} detail={formatAge(baby.birthDate, new Date(now))} notice={unshared}>
          {!homeHidden.includes('streak') && <HomeStreakPill babyId={baby.id} dayStart={dayStart} />}
        </HomeHeader>
        {!diary || arriving ? (
          <HomePlaceholder underSleep={soundDock} />
        ) : (
          <>
            <UpdateBanner />
            <BatteryBanner />
            <View
              onLayout={(event) => setSleepTop(event.nativeEvent.layout.y)}
              style={tipShows ? styles.raised : styles.level}
            >
              <View style={styles.raised}>
                <HomeSleepTile
                  babyName={baby.name}
                  lastSleep={diary.lastSleep}
                  recentSleeps={diary.recentSleeps}
                  now={now}
                  readOnly={readOnly}
                  onToggle={() => quickLog('sleep')}
                  onWaking={(sleep) => void logWaking(sleep)}
                  onTip={setTipShows}
                />
              </View>
              {soundDock}
            </View>
            <OtherTiles baby={baby} diary={diary} now={now} dayStart={dayStart} />
          </>
        )}
      </ScrollView>
      <FloatingBar onHeight={setDockHeight}>
        {readOnly ? (
          <ReadOnlyBanner />
        ) : (
          <QuickLogDock
            kinds={otherKind ? [...QUICK_LOG_KINDS, otherKind] : QUICK_LOG_KINDS}
            onQuickLog={quickLog}
            onOpenDetails={openEditor}
            onAdd={() => openScreen('/entry')}
          />
        )}
      </FloatingBar>
      <HomeSleepPicker
        baby={baby}
        now={now}
        question={question}
        onCancel={() => setQuestion(null)}
        onAnswer={(at, running) => {
          // Closes the picker first; the saving runs on by itself and isn't waited for.
          setQuestion(null);
          void confirmSleep(at, running);
        }}
      />
    </TopSafeArea>
  );
}

/**
 * The parent renders these only once the diary is read, hence `diary` can't be undefined here.
 */
interface OtherTilesProps {
  baby: Baby;
  diary: HomeDiary;
  now: number;
  /**
   * Must be the day that `diary.today` was read for, as the sums are taken between this midnight
   * and the next.
   */
  dayStart: number;
}

/** Everything below the sleep. */
function OtherTiles({ baby, diary, now, dayStart }: OtherTilesProps) {
  const { readOnly } = useData();
  const { homeHidden } = useSettings();
  // Null both without a draft and with a draft whose timer isn't running.
  const sideTimer = useCombinedDraft(baby.id)?.timer ?? null;
  const midnight = new Date(dayStart);
  const summary = summarizeDay(diary.today, midnight, addDays(midnight, 1), now);
  // A side timer belongs to a feed that isn't saved yet, so `lastFeed` doesn't know of it and it
  // has to be asked for separately. Both the discover card and the tip card are told.
  const busy =
    sideTimer !== null || [diary.lastSleep, diary.lastFeed].some((last) => last && isRunning(last));
  const shared = { today: summary, now, readOnly };
  return (
    <>
      <HomeFeedTile babyName={baby.name} lastFeed={diary.lastFeed} sideTimer={sideTimer} {...shared} />
      <HomeDiaperTile lastDiaper={diary.lastDiaper} {...shared} />
      {!homeHidden.includes('forToday') && <HomeForTodayList baby={baby} now={now} today={diary.today} />}
      <DiscoverCard busy={busy} />
      {!homeHidden.includes('tips') && <TipCard busy={busy} />}
      {!homeHidden.includes('todayList') && <HomeTodayList entries={diary.today} now={now} />}
    </>
  );
}

/**
 * Looks at no diaper by itself: one of today is in `today`, an older one doesn't count.
 */
function isEmpty({ lastSleep, lastFeed, today }: HomeDiary): boolean {
  return !lastSleep && !lastFeed && today.length === 0;
}

/**
 * The kind becomes the last part of the path: `feed` opens `/entry/feed`. The dock also uses it
 * for details, so a diaper can get its form there instead of being logged at once.
 */
function openEditor(kind: BabyActivityKind): void {
  openScreen(`/entry/${kind}`);
}

/**
 * The tile inside is raised over the sound dock at all times, the block around both only while the
 * tip shows.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  raised: { zIndex: 1 },
  // Without a level of its own, a phone would lift the raised card inside over the tip of the feed as well.
  level: { zIndex: 0 },
});
