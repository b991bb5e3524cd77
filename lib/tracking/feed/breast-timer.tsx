/*
 * Shows the stopwatches of both sides of a running feed, a button under each, and the start, which
 * can be changed. The drawn feed decides what is shown and what a press means. Presses and new
 * starts go through change, which reads the stored feed within the write and applies the operation
 * to that one. A start is validated before it is written, and a feed that was forgotten is handed
 * to the caller instead of being changed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { type BreastFeed, wasForgotten } from '@/data/entry/end-timer';
import { BREAST_SIDES, type BreastSide } from '@/data/entry/entry';
import { breastTotals } from '@/data/entry/timer-measures';
import { validateTimes } from '@/data/entry/validate-entry';
import type { Baby } from '@/data/records/baby';
import { getEntry } from '@/data/records/entries';
import { formatStopwatch } from '@/data/time/format-time';
import { EntryTimeField } from '@/editor/entry-time-field';
import { isRunningFeed, pauseBreastFeed, setBreastFeedStart, timeBreastSide } from '@/editor/timers';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import type { Database } from '@/platform/database/database-types';
import { FieldGroup } from '@/ui/form/field-group';
import { AppText } from '@/ui/kit/app-text';
import { TickingText } from '@/ui/kit/ticking-text';
import { useTheme } from '@/ui/theme/theme-context';

import { BreastSideButton } from './breast-side-button';

interface BreastTimerProps {
  baby: Baby;
  feed: BreastFeed;
  /** What is wrong with its start. */
  error?: TextKey | null;
  /** In place of a press, once more was counted than can be typed. */
  onForgotten: () => void;
}

/** A running feed: one side is timed, or none during a pause. */
export function BreastTimer({ baby, feed, error = null, onForgotten }: BreastTimerProps) {
  const { t } = useTranslation();
  const { write } = useData();
  const { space } = useTheme();
  // A start that fails the check isn't written, so its message is held here while the field goes
  // on showing feed.startedAt.
  const [startError, setStartError] = useState<TextKey | null>(null);

  /** Of the feed as it is stored: a second press comes before the first one is drawn. */
  function change(operation: (db: Database, stored: BreastFeed) => Promise<void>) {
    return write(async (db) => {
      const stored = await getEntry(db, feed.id, 'feed');
      // If the entry is no longer a running feed by now, the operation is skipped and nothing is
      // reported.
      if (isRunningFeed(stored)) await operation(db, stored);
    });
  }

  function changeStart(start: Date) {
    // The feed still runs, so the present moment serves as its end.
    const error = validateTimes({ kind: 'feed', start, end: new Date(), birthDate: baby.birthDate });
    setStartError(error);
    // The check has set or cleared the message by now; the write isn't waited for.
    if (!error) void change((db, stored) => setBreastFeedStart(db, stored, start));
  }

  function press(side: BreastSide, timed: boolean) {
    // Comes before both pausing and starting, so that a press leaves the times of a forgotten feed
    // as they are.
    if (wasForgotten(feed, new Date())) onForgotten();
    else
      void change((db, stored) => (timed ? pauseBreastFeed(db, stored) : timeBreastSide(db, stored, side)));
  }

  return (
    <FieldGroup>
      <View style={[styles.sides, { gap: space.md }]}>
        {BREAST_SIDES.map((side) => {
          // During a pause there is no running side, so this is false for both and both buttons
          // offer to start. While the left one is timed, a press on the right goes straight to
          // timeBreastSide, without a pause in between.
          const timed = feed.data.running?.side === side;
          return (
            <View key={side} style={[styles.side, { gap: space.xs }]}>
              <AppText variant="bodyBold" muted={!timed}>
                {t(`feed.${side}`)}
              </AppText>
              <TickingText
                variant="display"
                muted={!timed}
                oneLine
                minimumFontScale={0.5}
                textAt={(now) => formatStopwatch(breastTotals(feed.data, now)[side])}
              />
              <BreastSideButton side={side} timed={timed} onPress={() => press(side, timed)} />
            </View>
          );
        })}
      </View>
      <EntryTimeField
        label={t('common.start')}
        baby={baby}
        value={feed.startedAt}
        onChange={changeStart}
        error={startError ?? error}
      />
    </FieldGroup>
  );
}

/**
 * Equal shares of the row keep both columns in place while the digits of a stopwatch change.
 */
const styles = StyleSheet.create({
  sides: { flexDirection: 'row' },
  side: { flex: 1, alignItems: 'center' },
});
