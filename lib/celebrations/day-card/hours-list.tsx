/*
 * Lists a day's entries as a timeline: the time on the left, an icon on a rail, and the
 * description on the right. The entries are drawn in the order they arrive, so the sorting has to
 * be done beforehand. Translator and formatters come from hooks here, not from the card's props.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { describeEntry } from '@/data/entry/describe-entry';
import { formatClock } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { entryIconName } from '@/ui/kit/entry-icon-name';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import type { Day } from './day';

/** The width of a clock time, and of one with AM or PM. */
const CLOCK = { short: 44, long: 72 };

/**
 * `now` comes from the day and not from the clock, so a running entry reads the same here as in
 * the totals.
 */
export function HoursList({ day: { entries, start, now }, notes }: { day: Day; notes: boolean }) {
  const { t } = useTranslation();
  const { formatters } = useSettings();
  const { colors, space } = useTheme();
  const { fontScale } = useWindowDimensions();
  // The day's start serves as a sample of the clock's style: "00:00" has five characters and gets
  // 44, "12:00 AM" is longer and gets 72. Scaling with the user's font keeps the column wide
  // enough, so 44 becomes 66 at a scale of 1.5.
  const clockWidth = fontScale * (formatClock(start).length > '00:00'.length ? CLOCK.long : CLOCK.short);

  // Comes after the hooks, which React needs to run in the same order on every render.
  if (entries.length === 0) {
    return (
      <AppText muted style={styles.empty}>
        {t('dayCard.empty')}
      </AppText>
    );
  }
  // The thread joins a bubble to the next, so the last entry has none. It stretches to the height
  // of the row, which includes the padding under the texts; spacing the rows with a gap instead
  // would break the line.
  return (
    <View>
      {entries.map((entry, index) => (
        <View key={entry.id} style={[styles.line, { gap: space.sm }]}>
          <AppText variant="caption" muted oneLine style={[styles.clock, { width: clockWidth }]}>
            {formatClock(entry.startedAt)}
          </AppText>
          <View style={styles.rail}>
            <IconBubble name={entryIconName(entry)} palette={colors.activity[entry.kind]} size="sm" />
            {index < entries.length - 1 && (
              <View style={[styles.thread, { minHeight: space.sm, backgroundColor: colors.border }]} />
            )}
          </View>
          <View style={[styles.texts, { paddingBottom: space.md }]}>
            <AppText variant="label">{describeEntry(entry, t, formatters, now)}</AppText>
            {notes && entry.note && <AppText variant="caption" muted>{`“${entry.note}”`}</AppText>}
          </View>
        </View>
      ))}
    </View>
  );
}

/** Brings a line of text level with the middle of its bubble. */
const LEVEL = 7;

/**
 * `clock` and `texts` are both lowered by `LEVEL`, so the time and the description stay on one
 * line with each other. `thread` can grow because a row stretches its children, the rail among
 * them, to the tallest.
 */
const styles = StyleSheet.create({
  empty: { textAlign: 'center' },
  line: { flexDirection: 'row' },
  clock: { alignSelf: 'flex-start', marginTop: LEVEL, textAlign: 'right' },
  rail: { alignItems: 'center' },
  thread: { flex: 1, width: 2 },
  texts: { flex: 1, paddingTop: LEVEL },
});
